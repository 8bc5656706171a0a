import { useRef } from 'react';
import { ApiException } from '@/api/ApiException';
import { type AuditFlow, isWaiting } from './ApprovalLog';

/** A document beside its way through the approvers, which is missing where it didn't load. */
export interface OnItsWay<Data> {
  document: Data;
  flow?: AuditFlow;
}

const stepsOf = (flow: AuditFlow = []) => flow.flatMap((steps) => steps ?? []);
/** How far a document has come: who has decided in each step. */
const stageOf = (flow?: AuditFlow) =>
  JSON.stringify(
    stepsOf(flow).map(({ state, result, handlers = [] }) => [
      ...[state, result],
      ...handlers.map((handler) => [handler.userName, handler.state, handler.finishTime]),
    ]),
  );

/**
 * What a `DecisionDetail` needs for a document about which several people decide, one after another. Whether the person may
 * decide, the page knows; some ways list only the steps that are over. One that did list an open step, and doesn't any more,
 * has come to its end. Once an answer was lost, the document only waits while its way looks as it did then: whoever decides
 * in two steps would pass the second one with what was meant for the first.
 */
export function useFlowDecision<Data>(
  loadDocument: () => Promise<Data | null | undefined>,
  loadFlow: () => Promise<AuditFlow>,
) {
  /** How far the document was when the answer to a decision was lost. */
  const lostAt = useRef<string>(undefined);
  const listsOpen = useRef(false);
  const load = async (): Promise<OnItsWay<Data> | undefined> => {
    const [document, flow] = await Promise.all([loadDocument(), loadFlow().catch(() => undefined)]);
    listsOpen.current ||= stepsOf(flow).some(isWaiting);
    return document ? { document, flow } : undefined;
  };
  const waits = ({ flow }: OnItsWay<Data>) => {
    if (listsOpen.current && flow && !stepsOf(flow).some(isWaiting)) return false;
    return !lostAt.current || (!!flow && lostAt.current === stageOf(flow));
  };
  /** Sends a decision about what was read. */
  const send = async ({ flow }: OnItsWay<Data>, decision: () => Promise<unknown>) => {
    try {
      await decision();
    } catch (error) {
      if (error instanceof ApiException && error.mayHaveArrived) lostAt.current = flow ? stageOf(flow) : 'unknown';
      throw error;
    }
  };
  return { load, waits, send };
}
