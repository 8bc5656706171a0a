/*
 * Draws the follow-up history of the one relation that the caller hands over in the screen's
 * params. The records are asked of the CRM by the relation's id and type, and timelineOf turns
 * them, or the caller's own plans if there is no answer, into a title, two figures and a list of
 * entries. Records and plans fill different fields of an entry, so each row reads the record's
 * field first and falls back to the plan's.
 */
import { quiet } from '@/api/Request';
import { Card } from '@/components/Card';
import { Face } from '@/components/Face';
import { Missing } from '@/components/Missing';
import { Page } from '@/components/Page';
import { Status, type Tone } from '@/components/Status';
import { useLoad } from '@/components/useLoad';
import { CrmApi } from '@/modules/crm/public';
import { useScreen } from '@/navigation/useScreen';
import { momentWords } from '@/utils/momentWords';
import { Overview } from '../../parts/FigureCard';
import { type Entry, timelineOf } from './followRecords';

/** What was talked about with a customer; where the CRM doesn't answer, what was planned. */
export default function CustomerFollowRecordPage() {
  const { customer = {} } = useScreen<'CustomerFollowRecordPage'>().params;
  const { relationId, relationType = 0, title, owner } = customer;
  const loaded = useLoad(
    async (): Promise<Entry[] | undefined> =>
      relationId ? CrmApi.androidGetPlanRecordPage({ relationId, relationType }, quiet) : undefined,
    { deps: [relationId, relationType] },
  );
  // Without a relationId nothing is asked, so there is nothing to wait for and the plans show at
  // once. Data that is already there stays in view while loading goes on.
  const waits = !!relationId && loaded.loading && !loaded.data;
  // The empty list matters: undefined would make timelineOf take the plans, and they would flash
  // up under their own title until the records came. An answer of no records is an answer too, so
  // it leads to the empty text and not to the plans.
  const timeline = timelineOf(customer, waits ? [] : loaded.data);
  return (
    <Page>
      <Overview
        title={title || '--'}
        note={`负责人：${owner || '--'}`}
        figures={[
          ['跟进次数', timeline.count],
          ['上门拜访', timeline.visits],
        ]}
      />
      <Card title={timeline.title}>
        {waits ? (
          <Missing of={loaded} place="card" />
        ) : timeline.entries.length ? (
          <ol>
            {timeline.entries.map((record, place) => (
              <RecordItem key={place} record={record} last={place === timeline.entries.length - 1} />
            ))}
          </ol>
        ) : (
          <p className="type-15 text-soft">暂无跟进记录</p>
        )}
      </Card>
    </Page>
  );
}

/** The first word that a way's name holds gives its colour. */
const wayColours: [string, Tone][] = [
  ['拜访', 'running'],
  ['电话', 'waiting'],
  ['微信', 'done'],
];

/**
 * A way that holds none of the words in wayColours gets the tone 'withdrawn': '上门拜访' holds '拜访'
 * and is 'running', while a plan's '跟进计划' holds none of them.
 */
const RecordItem = ({ record, last }: { record: Entry; last: boolean }) => {
  const name = record.operName || record.owner || '--';
  const way = record.recentlyFollowWayName || record.way || '跟进';
  // The first ten characters are the day, so '2027-03-09 09:30:00' is told as '2027-03-09' without
  // its time. For a plan, its end takes the place of the next follow-up.
  const next = momentWords((record.nextFollowTime || record.planEndTime)?.slice(0, 10));
  const files = record.files?.length ?? 0;
  return (
    <li className={`relative ml-1.5 border-l-2 pl-4 ${last ? 'border-transparent' : 'border-line pb-5'}`}>
      <span aria-hidden className="absolute top-2 -left-[7px] size-3 rounded-full bg-select" />
      <p className="type-15 flex flex-wrap items-center gap-x-2 gap-y-1">
        <Face name={name === '--' ? '?' : name} size={24} />
        <span className="font-semibold">{name}</span>
        <Status tone={wayColours.find(([word]) => way.includes(word))?.[1] ?? 'withdrawn'}>{way}</Status>
        <span className="type-13 ml-auto text-mute">
          {momentWords(record.reporterDateName || record.planStartTime) || '--'}
        </span>
      </p>
      <p className="type-15 mt-1.5 break-words whitespace-pre-line">
        {record.followResult || record.content || '暂无跟进内容'}
      </p>
      {(files > 0 || next) && (
        <p className="type-13 mt-1 flex flex-wrap gap-x-3 text-soft">
          {files > 0 && <span>{`附件 ${files} 个`}</span>}
          {next && <span>{`下次跟进：${next}`}</span>}
        </p>
      )}
    </li>
  );
};
