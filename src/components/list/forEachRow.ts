import { ApiException } from '@/api/ApiException';
import { failureWords } from '@/api/failures';
import { ToastUtils } from '@/utils/toast';

const AT_ONCE = 6;

/**
 * Does something with each row, for back ends that take one a call, a few at a time. Answers the rows that failed,
 * after telling the user how many and why; the operation itself stays quiet:
 *
 *     run: (rows) => forEachRow(rows, ({ id }) => Api.Approve({ id }, { showLoading: false, showError: false }))
 */
export async function forEachRow<Row>(rows: Row[], work: (row: Row) => Promise<unknown>): Promise<Row[]> {
  const failed: Row[] = [];
  let unsure = 0;
  let reason: unknown;
  for (let from = 0; from < rows.length; from += AT_ONCE)
    await Promise.all(
      rows.slice(from, from + AT_ONCE).map((row) =>
        work(row).catch((error) => {
          failed.push(row);
          if (error instanceof ApiException && error.mayHaveArrived) unsure++;
          else reason ??= error;
        }),
      ),
    );
  const refused = failed.length - unsure;
  if (refused) ToastUtils.show(`${refused} 项没有成功：${failureWords(reason)}`, 4);
  if (unsure) ToastUtils.show(`${unsure} 项没有收到回音，可能已经成功，请先看一看`, 4);
  return failed;
}
