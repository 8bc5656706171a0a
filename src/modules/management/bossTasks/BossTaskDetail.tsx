/*
 * Draws one fixed sample three times with the same card: first as the instruction by its writer,
 * then twice as a follow-up by the person it was copied to. There is no state and no request, so
 * the page looks the same each time.
 */
import type { ReactNode } from 'react';
import { Card } from '@/components/Card';
import { Face } from '@/components/Face';
import { PhotoStrip } from '@/components/form/PhotoStrip';
import { Page } from '@/components/Page';
import { Status } from '@/components/Status';
import { SampleNote, sample } from './sample';

/**
 * Read once when the module loads and shared by the cards.
 */
const { writer, text, pictures, copyTo, time } = sample;

/**
 * Only the name, the badge and what follows the photos differ between cards; time, text and
 * pictures come from the sample. The strip gets no `onChange`, as nothing is edited here.
 */
const Written = ({ who, state, children }: { who: string; state?: ReactNode; children?: ReactNode }) => (
  <Card>
    <div className="mb-2 flex flex-wrap items-center gap-x-3">
      <Face name={who} />
      <span className="min-w-0 flex-1 basis-[7em]">
        <span className="type-15 block font-semibold">{who}</span>
        <span className="type-13 block text-mute">{time}</span>
      </span>
      {state}
    </div>
    <p className="type-15 mb-3">{text}</p>
    <PhotoStrip photos={pictures} />
    {children}
  </Card>
);

/** One instruction with what was done about it: a sample. */
export default function BossTaskDetail() {
  return (
    <Page>
      <SampleNote>这里是示例内容，还没有接入真实的批示</SampleNote>
      <Written who={writer} state={<Status tone="refused">最高优先</Status>}>
        <p className="type-13 mt-3 text-soft">抄送 {copyTo}</p>
      </Written>
      <h2 className="type-15 px-1 pt-2 font-semibold">跟进</h2>
      <Written who={copyTo} />
      <Written who={copyTo} />
    </Page>
  );
}
