import { useRef } from 'react';
import { ApiException } from '@/api/ApiException';
import { type AuditFlow, isWaiting } from './ApprovalLog';

/** A document beside its way through the approvers, which is missing where it didn't load. */
export interface OnItsWay<Data> {
  document: Data;
  flow?: AuditFlow;
}

/**
 * What a `DecisionDetail` needs for a document about which several people decide, one after another. Once an answer was
 * lost, it only waits while its way looks as it did then: whoever decides in two steps would pass the second one with
 * what was meant for the first.
 */
export function useFlowDecision<Data>(
  loadDocument: () => Promise<Data | null | undefined>,
  loadFlow: () => Promise<AuditFlow>,
) {
  /** How far the document was when the answer to a decision was lost. */
  const lostAt = useRef<string>(undefined);
  const load = async (): Promise<OnItsWay<Data> | undefined> => {
    const [document, flow] = await Promise.all([loadDocument(), loadFlow().catch(() => undefined)]);
    return document ? { document, flow } : undefined;
  };
  const waits = ({ flow }: OnItsWay<Data>) => {
    const steps = flow?.flatMap((steps) => steps ?? []) ?? [];
    if (steps.length && !steps.some(isWaiting)) return false;
    return !lostAt.current || (!!flow && lostAt.current === JSON.stringify(flow));
  };
  /** Sends a decision about what was read. */
  const send = async ({ flow }: OnItsWay<Data>, decision: () => Promise<unknown>) => {
    try {
      await decision();
    } catch (error) {
      if (error instanceof ApiException && error.mayHaveArrived) lostAt.current = JSON.stringify(flow) ?? 'unknown';
      throw error;
    }
  };
  return { load, waits, send };
}
