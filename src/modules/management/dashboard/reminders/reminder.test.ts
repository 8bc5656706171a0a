/*
 * Pins down the words and percentages that the progress shows, case by case, including counts that
 * contradict each other.
 */
import { expect, it } from 'vitest';
import { getBatchSummary, mapModulesToGroups, progressOf, type ReminderBatch, type ReminderModule } from './reminder';

const counts = (totalCount: number, sentCount: number, readCount: number, failedCount = 0) => ({
  totalCount,
  sentCount,
  readCount,
  failedCount,
});

// The order of the checks matters: generating wins over 5 of 5 read, and 2 read of 0 is not
// complete, as completion needs a total above 0.
it.each<[ReminderBatch, string, string?]>([
  [{ ...counts(5, 5, 5), generationStatus: 'GENERATING' }, '催办生成中'],
  [counts(5, 5, 5), '催办已完成'],
  [counts(0, 0, 2), '催办已读情况', '2/0 位异常负责人已读'],
  [counts(3, 0, 0, 3), '催办发送失败', '3 条催办发送失败，请稍后重试'],
  [{ ...counts(3, 0, 0), deliveryStatus: 'PENDING' }, '催办待发送'],
  [{ ...counts(3, 0, 0), deliveryStatus: 'SENT' }, '催办已发送'],
])('%o reads %s', (batch, title, subtitle) => {
  // The subtitle is compared only in the rows that give one.
  expect(getBatchSummary(batch)).toMatchObject({ title, ...(subtitle && { subtitle }) });
});

const people = (count: number) => Array.from({ length: count }, (_, place) => ({ recipientId: String(place) }));

// The base is the larger of total and people: 1 read with total 0 and 2 people gives 50. With
// nobody having read, 2 sent of 3 gives 67.
it.each<[ReminderModule, string, number]>([
  [{ ...counts(4, 4, 0), recipients: people(3) }, '催办负责人', 100],
  [{ ...counts(4, 4, 1), recipients: people(3) }, '负责人部分已读', 25],
  [{ ...counts(4, 4, 4), recipients: people(3) }, '负责人全部已读', 100],
  [{ ...counts(0, 0, 1), recipients: people(2) }, '负责人部分已读', 50],
  [counts(3, 2, 0), '催办负责人', 67],
  [counts(3, 0, 0, 3), '发送失败 3 人', 0],
])('%o stands at "%s", %i per cent', (module, state, percent) => {
  expect(progressOf(mapModulesToGroups([module])[0]!)).toEqual({ state, percent });
});

it('names what comes without a name', () => {
  // The number in the made-up id is the place in the list, so the second module becomes UNKNOWN_1.
  const [, group] = mapModulesToGroups([{ module: 'PROJECT' }, { recipients: [{}] }]);
  expect(group).toMatchObject({ id: 'UNKNOWN_1', title: 'UNKNOWN_1', users: [{ id: 'UNKNOWN_1-0', name: '未知' }] });
});
