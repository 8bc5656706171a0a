/*
 * Tests the badge service with a clock that the test moves and fetches that stay open until the
 * test answers them. This fixes the order of requests, answers, invalidations and resets, on which
 * the service's results depend.
 */
import { describe, expect, it } from 'vitest';
import { type BadgeSource, createBadgeService } from './badgeService';

const everything = ['KaoQinAudit', 'GuaranteeList', 'myMessageListPermissions', 'PGReportingWorkAdd'];
const permissions = (names: string[]) => names.map((name) => ({ name }));

/** A service whose fetches the test answers one by one. */
function start(names = everything) {
  // Holds the open requests only, oldest first: answer() takes out the one it answers, so the
  // length tells how many still wait.
  const asked: { source: BadgeSource; answer: (value: unknown) => void }[] = [];
  const fetch = (source: BadgeSource) => () => new Promise<unknown>((answer) => asked.push({ source, answer }));
  let time = 1000;
  const service = createBadgeService({
    api: { attendance: fetch('attendance'), messages: fetch('messages'), pg: fetch('pg'), rw: fetch('rw') },
    now: () => time,
  });
  service.configure({ operatorID: 'me', permissions: permissions(names) });
  // A timer fires only after the pending promise callbacks have run, so whatever the service does
  // in such steps is done by then.
  const settle = () => new Promise((done) => setTimeout(done));
  return {
    service,
    asked,
    settle,
    wait: (milliseconds: number) => {
      time += milliseconds;
    },
    async answer(source: BadgeSource, value: unknown) {
      // Settles before, so that a refresh just started has made its requests, and again after the
      // answer, so that the service has taken it up. A request of this source must be open.
      await settle();
      const at = asked.findIndex((request) => request.source === source);
      asked.splice(at, 1)[0]?.answer(value);
      await settle();
    },
  };
}

describe('badge service', () => {
  it('asks only for what the user may see, and not at all while no badge is in sight', async () => {
    const { service, asked, settle } = start(['PGReportingWorkAdd']);
    await service.refresh({ visible: false });
    await settle();
    expect(asked).toEqual([]);
    void service.refresh({ visible: true });
    await settle();
    expect(asked.map(({ source }) => source)).toEqual(['pg']);
  });

  it('reads counts that come as text, and takes nothing of an answer with a bad one', async () => {
    const { service, answer } = start(['KaoQinAudit', 'GuaranteeList']);
    void service.refresh({ visible: true });
    await answer('attendance', { myAuditCount: '3', myGuaranteeCount: 1 });
    expect(service.getSnapshot()).toEqual({ myAuditCount: 3, myGuaranteeCount: 1 });
    // The clock hasn't moved since the first answer, so without force nothing would be asked.
    void service.refresh({ visible: true, force: true });
    // The -1 spoils the whole answer: the valid 5 is dropped too, and 3 and 1 stay.
    await answer('attendance', { myAuditCount: -1, myGuaranteeCount: 5 });
    expect(service.getSnapshot()).toEqual({ myAuditCount: 3, myGuaranteeCount: 1 });
  });

  it('keeps a source for a minute unless it is forced or marked as changed', async () => {
    const { service, asked, answer, settle, wait } = start(['PGReportingWorkAdd']);
    const refresh = async (options = {}) => {
      void service.refresh({ visible: true, ...options });
      await settle();
      return asked.length;
    };
    await refresh();
    await answer('pg', { bgCount: 2 });
    wait(10_000);
    expect(await refresh()).toBe(0);
    expect(await refresh({ force: true })).toBe(1);
    // The forced request before is still open, so a second one joins it instead of asking again:
    // the count stays 1.
    expect(await refresh({ force: true })).toBe(1);
    await answer('pg', { bgCount: 3 });
    service.invalidate(['pg']);
    expect(await refresh()).toBe(1);
  });

  it('drops answers that an invalidation, another user or a newer message page has overtaken', async () => {
    const { service, answer } = start();
    void service.refresh({ visible: true });
    // The refresh began before this, so its bgCount of 9 is out of date and must not show.
    service.invalidate(['pg']);
    await answer('pg', { bgCount: 9 });
    // Begun while the refresh still waits for its messages: the refresh's total of 4 is overtaken,
    // and the 7 that comes with the ticket counts.
    const ticket = service.beginMessageRequest('me');
    await answer('messages', { rows: [], total: 4 });
    expect(service.getSnapshot()).toEqual({});
    service.completeMessageRequest(ticket, { rows: [], total: 7 });
    expect(service.getSnapshot()).toEqual({ myMessageCount: 7 });
    // Clears the 7 at once, and the attendance answer still under way must not bring counts back.
    service.reset();
    await answer('attendance', { myAuditCount: 1, myGuaranteeCount: 1 });
    expect(service.getSnapshot()).toEqual({});
  });
});
