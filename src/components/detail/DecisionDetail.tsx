import { type ReactNode, useRef, useState } from 'react';
import type { EventName } from '@/events/bus';
import { useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { Card } from '../Card';
import { askText } from '../overlay/dialogs';
import { type DetailAction, RecordDetail, wasDone } from './RecordDetail';

/** One way to decide: agreeing, refusing, returning, handing it to somebody else. */
export interface Decision<Data> extends Pick<DetailAction<Data>, 'text' | 'look' | 'when'> {
  /** Asks for the opinion first, in a window with this title. */
  asks?: string;
  /** Sends it; an empty answer means that nothing was decided: the user hears it, and the screen stays. */
  send: (data: Data, opinion: string) => Promise<unknown>;
}

interface DecisionDetailProps<Data> {
  /** Answers nothing when there is nothing for this approver. */
  load: () => Promise<Data | null | undefined>;
  /** Says so and closes the screen; without it the screen stays empty. */
  notMine?: string;
  children: (data: Data) => ReactNode;
  decisions: Decision<Data>[];
  /** Agreeing sends the opinion too, so it can be written on the page. */
  withOpinion?: boolean;
  /** Emitted after a decision, before the screen closes. */
  decided: EventName;
}

/** A record that waits for an approver's word. What they have written stays until it is sent. */
export function DecisionDetail<Data>(props: DecisionDetailProps<Data>) {
  const { load, notMine, children, decisions, withOpinion, decided } = props;
  const { back } = useScreen();
  const [opinion, setOpinion] = useState('');
  const shown = useRef<Data>(undefined);

  /** A record that is on the screen stays there, with the opinion under it, even if it is no longer the approver's. */
  const loadRecord = async () => {
    shown.current = (await load()) ?? shown.current;
    if (!shown.current && notMine) ToastUtils.info(notMine, 2, back);
    return shown.current;
  };
  const decide = async ({ asks, send }: Decision<Data>, data: Data) => {
    const options = { initial: opinion, onChange: setOpinion, placeholder: '写给申请人的话（选填）' };
    const words = asks ? await askText(asks, options) : opinion.trim();
    return words !== undefined && wasDone(await send(data, words));
  };
  return (
    <RecordDetail<Data>
      load={loadRecord}
      actions={decisions.map((decision) => ({
        ...decision,
        run: (data) => decide(decision, data),
        emit: decided,
        close: 1,
      }))}
    >
      {(data) => (
        <>
          {children(data)}
          {(opinion || (withOpinion && decisions.some(({ when }) => !when || when(data)))) && (
            <Card title="审批意见" note={withOpinion ? '选填' : '还没有发送'}>
              <textarea
                aria-label="审批意见"
                rows={2}
                maxLength={200}
                placeholder="写审批意见"
                value={opinion}
                onChange={({ target }) => setOpinion(target.value)}
                className="type-15 block w-full resize-none bg-transparent outline-none placeholder:text-mute"
              />
            </Card>
          )}
        </>
      )}
    </RecordDetail>
  );
}
