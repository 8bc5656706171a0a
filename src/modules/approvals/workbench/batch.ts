import { many } from '@/utils/many';
import type { ApprovalItem } from '../parts/item';
import { isExternalApproval } from '../parts/source';
import { hasValue, pick, type Raw } from '../parts/values';

/** As many go with one request. */
export const MAX_BATCH_AGREE_ITEMS = 100;
export const DEFAULT_BATCH_AGREE_OPINION = '同意，审批通过。';

const isNumber = (value: unknown) => hasValue(value) && Number.isFinite(Number(value));

/** Why an approval has to be looked at by itself; nothing where it may be agreed to together with others. */
export function blockedInBatch(item: ApprovalItem): string | undefined {
  if (item.risk) return '异常单据，请打开后审批';
  if (item.needScan) return '需要当面审批';
  if (item.underConstruction) return '还不能在这里审批';
  if (isExternalApproval(item) || !isNumber(item.taskId) || !isNumber(item.version)) return '请打开后审批';
}

/** What is sent to agree to several at once. */
export const createBatchAgreeRequest = (items: readonly ApprovalItem[]) => ({
  items: items
    .filter((item) => !blockedInBatch(item))
    .slice(0, MAX_BATCH_AGREE_ITEMS)
    .map(({ taskId, version, sourceVersion }) => ({
      taskId,
      expectedVersion: Number(version),
      ...(hasValue(sourceVersion) && { expectedSourceVersion: String(sourceVersion) }),
    })),
  opinion: DEFAULT_BATCH_AGREE_OPINION,
});

const completed = /SUCCESS|SUCCEED|SKIP|AGREE|成功|跳过/i;
const failed = /FAIL|ERROR|REFUS|REJECT|失败|错误|异常|(UN|DIS|NOT|未|不)[\W_]?(SUCCE|AGREE|成功|同意)/i;
/** What was decided about is done, whatever its status is called, such as RUNNING, unless that speaks of a failure. */
const isDone = ({ status = '', decision }: Raw) => !failed.test(status) && (!!decision || completed.test(status));

/** The ids of those that the server has agreed to. What failed still waits, whatever was decided about it. */
export function getCompletedBatchApprovalIds(answer: Raw | null, items: readonly ApprovalItem[]): string[] {
  const entries = many<Raw>(answer?.items);
  if (!entries.length) {
    const isWhole = answer?.failedCount !== undefined && Number(answer.failedCount) === 0;
    return isWhole ? items.map(({ id }) => id) : [];
  }
  const done = entries.filter(isDone);
  const taskIds = new Set(done.map(({ taskId }) => String(taskId)));
  return items.filter(({ taskId }) => taskIds.has(String(taskId))).map(({ id }) => id);
}

export function getBatchAgreeResultMessage(answer: Raw | null) {
  const count = (name: string) => Number(answer?.[name]) || 0;
  return `批量审批完成：成功 ${count('successCount')} 项，失败 ${count('failedCount')} 项，跳过 ${count('skippedCount')} 项`;
}

/** Those that were sent and still wait, each with the server's reason if it gives one. */
export function failedInBatch(answer: Raw | null, sent: readonly ApprovalItem[]) {
  const entries = many<Raw>(answer?.items);
  const done = getCompletedBatchApprovalIds(answer, sent);
  return sent
    .filter(({ id }) => !done.includes(id))
    .map(({ taskId, title, person }) => {
      const entry = entries.find((each) => String(each.taskId) === String(taskId));
      return { name: `${person} · ${title}`, reason: pick(entry, 'message errorMessage reason') };
    });
}
