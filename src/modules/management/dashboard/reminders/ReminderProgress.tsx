/*
 * Draws the state of a reminder batch that its caller has loaded: a heading with the summary, then
 * one card for each module with its percentage and its people. The batch passes through
 * mapModulesToGroups first, and its groups feed both the cards and progressOf. While there are no
 * groups, be it for loading, failure or an empty answer, Missing takes their place.
 */
import { Check, CircleCheck, Clock3, X } from 'lucide-react';
import { Card } from '@/components/Card';
import { ShareBar } from '@/components/charts/ShareBar';
import { Face } from '@/components/Face';
import { IconKey } from '@/components/IconKey';
import { Missing } from '@/components/Missing';
import type { useLoad } from '@/components/useLoad';
import { push } from '@/navigation/NavigationService';
import { MoreRow } from '../../parts/MoreRow';
import { getBatchSummary, mapModulesToGroups, progressOf, type ReminderBatch, type ReminderGroup } from './reminder';

interface ReminderProgressProps {
  /**
   * The whole loading state and not just the batch, because Missing needs it when there is nothing
   * to draw.
   */
  reminder: ReturnType<typeof useLoad<ReminderBatch | undefined>>;
  /** Where it stands in place of something else: gives the place back. */
  onClose?: () => void;
}

/** How far the latest reminder has come: for each part of the company, who has read it. */
export const ReminderProgress = ({ reminder, onClose }: ReminderProgressProps) => {
  const batch = reminder.data;
  const groups = mapModulesToGroups(batch?.modules);
  // A batch without modules gets no summary, so the heading never claims that reminders were sent
  // above an empty page.
  const summary = batch && groups.length > 0 && getBatchSummary(batch);
  // The key 'sent' also covers batches that are being generated, are waiting or have failed; all
  // of these show the clock. The check mark is kept for those that somebody has read.
  const Sign = summary && summary.key === 'sent' ? Clock3 : CircleCheck;
  // The heading card also appears without a summary when onClose is given, so that the place can
  // be given back even while nothing is loaded.
  return (
    <>
      {(summary || onClose) && (
        <Card className="flex items-center gap-3 py-3 pr-1 pl-4">
          {summary && (
            <Sign aria-hidden className={`box-24 flex-none ${summary.key === 'sent' ? 'text-link' : 'text-good'}`} />
          )}
          <div role="status" className="min-w-0 flex-1">
            <h2 className="type-17 font-semibold">{summary ? summary.title : '催办进度'}</h2>
            {summary && <p className="type-13 text-soft">{summary.subtitle}</p>}
          </div>
          {onClose && <IconKey small icon={X} label="关闭催办进度" onPress={onClose} className="text-soft" />}
        </Card>
      )}
      {groups.map((group) => (
        <ProgressCard
          key={group.id}
          group={group}
          onOpen={
            batch?.batchId
              ? () => push('ReminderDetailListPage', { batchId: batch.batchId, module: group.id, title: group.title })
              : undefined
          }
        />
      ))}
      {!groups.length && <Missing of={reminder} place="page" empty="暂无催办记录" />}
    </>
  );
};

/**
 * Defined below its user, which works because it is looked up only at rendering, when the module
 * has been read to its end.
 */
const ProgressCard = ({ group, onOpen }: { group: ReminderGroup; onOpen?: () => void }) => {
  const { title, total, read, users } = group;
  const { percent, state } = progressOf(group);
  // The bar changes its meaning with the first reader. With 4 reminders sent of 4 and none read it
  // is full, in the colour for reached; once one is read it drops to 25 per cent and turns green.
  const colour = read ? 'text-good' : 'text-sales';
  return (
    <Card className="px-4 pt-3 pb-1">
      <div className="flex flex-wrap items-baseline gap-x-2">
        <h3 className="type-17 font-semibold">{title}</h3>
        <span className="type-13 flex-1 basis-[7em] text-soft">{state}</span>
        <b className={`type-17 font-semibold ${read ? 'text-good' : ''}`}>{percent}%</b>
      </div>
      <ShareBar shares={[{ label: state, value: percent, colour }]} whole={100} className="my-2 h-2" />
      <div className="type-13 flex flex-wrap items-center gap-x-3 gap-y-2 py-2 text-soft">
        相关负责人：
        {users.length ? (
          <ul className="flex flex-wrap gap-x-3 gap-y-2">
            {users.map((user) => (
              <li key={user.id} className="flex items-center gap-1.5">
                <Face name={user.name} url={user.avatar} size={24} />
                {user.name}
                {user.read && <Check role="img" aria-label="已读" className="box-16 text-good" strokeWidth={3} />}
              </li>
            ))}
          </ul>
        ) : (
          '暂无'
        )}
      </div>
      {onOpen && (
        <MoreRow onPress={onOpen} spoken={`查看${title}催办明细`}>
          查看 {total} 条催办明细
        </MoreRow>
      )}
    </Card>
  );
};
