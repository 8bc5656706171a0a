/*
 * Draws a list of instructions from one fixed sample, under a note that says so. Two cards show
 * the same record, and a press on either opens BossTaskDetail without saying which card it was.
 * The header leads to ReplyBossTask and the footer to WriteBossTask; no data is loaded here or
 * passed along on these ways.
 */
import { Card } from '@/components/Card';
import { Face } from '@/components/Face';
import { PhotoStrip } from '@/components/form/PhotoStrip';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { Status } from '@/components/Status';
import { wholeDays } from '@/components/wholeDays';
import { push } from '@/navigation/NavigationService';
import { useHeader } from '@/navigation/useScreen';
import { SampleNote, sample } from './sample';

/** Written instructions to staff: a sample of them. */
export default function BossTaskList() {
  useHeader({ title: '任务交办', right: { label: '跟进', onPress: () => push('ReplyBossTask') } });
  // The sample is a constant of its module, so the list has no loading, empty or failed state. The
  // words about new progress are not part of it: they are fixed in the markup below.
  const { writer, text, pictures, copyTo, time } = sample;
  return (
    <Page footer={<NorBtn text="写批示" opens={() => push('WriteBossTask')} />}>
      <SampleNote>这里是示例内容，还没有接入真实的批示</SampleNote>
      {[1, 2].map((row) => (
        <Card key={row}>
          <button type="button" onClick={() => push('BossTaskDetail')} className="flex w-full gap-3 text-left">
            <Face name={writer} />
            <span className="min-w-0 flex-1">
              <span className="flex flex-wrap items-center justify-between gap-x-2">
                <span className="type-15 font-semibold">{writer}</span>
                <Status tone="waiting">有1个新进展</Status>
              </span>
              <span className="type-15 mt-1 block">{text}</span>
              <span className="type-13 mt-1 flex flex-wrap justify-between gap-x-2 text-mute">
                <span>抄送 {copyTo}等</span>
                {wholeDays(`最高优先 · ${time}`)}
              </span>
            </span>
          </button>
          <div className="mt-3">
            <PhotoStrip photos={pictures} />
          </div>
        </Card>
      ))}
    </Page>
  );
}
