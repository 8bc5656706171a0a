import { ApiException, goOnAfter } from '@/api/ApiException';
import { failureWords } from '@/api/failures';
import { ToastUtils } from '@/utils/toast';

const AT_ONCE = 6;

/**
 * Does something with each row, for back ends that take one a call, a few at a time, and says how far it is. When none
 * of those few got an answer the line is gone, and the rest isn't tried. Answers the rows that failed or weren't tried,
 * after telling the user how many and why; the operation itself stays quiet:
 *
 *     run: (rows) => forEachRow(rows, ({ id }) => Api.Approve({ id }, { showLoading: false, showError: false }))
 *
 * Where it only asks something, `isWanted` says whether anybody still waits for that. Once nobody does, it ends without
 * a word, and all rows count as not tried.
 */
export async function forEachRow<Row>(
  rows: Row[],
  work: (row: Row) => Promise<unknown>,
  isWanted = () => true,
): Promise<Row[]> {
  const failed: Row[] = [];
  let unsure = 0;
  let reason: unknown;
  let tried = 0;
  let isCut = false;
  while (tried < rows.length && !isCut && isWanted()) {
    const some = rows.slice(tried, tried + AT_ONCE);
    const progress = rows.length > AT_ONCE ? ToastUtils.loading(`已处理 ${tried} / ${rows.length}`, 0) : undefined;
    let unanswered = 0;
    await Promise.all(
      some.map((row) =>
        work(row).catch((error) => {
          goOnAfter(error);
          failed.push(row);
          if (error instanceof ApiException && !error.isRefusal) unanswered++;
          if (error instanceof ApiException && error.mayHaveArrived) unsure++;
          else reason ??= error;
        }),
      ),
    ).finally(() => progress && ToastUtils.remove(progress));
    tried += some.length;
    isCut = unanswered === some.length;
  }
  if (!isWanted()) return rows;
  const untried = rows.slice(tried);
  const refused = failed.length - unsure;
  if (refused) ToastUtils.show(`${refused} 项没有成功：${failureWords(reason)}`, 4);
  if (unsure) ToastUtils.show(`${unsure} 项没有收到回音，可能已经成功，请先看一看`, 4);
  if (untried.length) ToastUtils.show(`网络不通，还有 ${untried.length} 项没有处理`, 4);
  return [...failed, ...untried];
}
