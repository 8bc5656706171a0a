/*
 * Shows one loan with its sums and repayments, and offers to delete it as long as no money has
 * moved. The route's borrowId goes to the service as id, for loading as for deleting, and the
 * loaded loan is handed to the function that draws the two cards. Sums the service leaves out are
 * shown as zero, and a loan without repayments gets a sentence instead of an empty list.
 */
import { Card } from '@/components/Card';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { Facts } from '@/components/FormRow';
import { Status } from '@/components/Status';
import { Yuan, yuan } from '@/components/Yuan';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import type { Loan } from '../records';
import { LoanApi } from './api';
import { borrowStatus } from './borrowStatus';

/** Nothing has been paid out or back yet. */
const isUntouched = ({ documentStatus, repayRecords, actualRepayAmount }: Loan) =>
  Number(documentStatus) === 0 && !repayRecords?.length && !Number(actualRepayAmount ?? 0);

/**
 * A missing time is passed back unformatted, so DateUtils.dayWords only ever sees a real string.
 * Repayments hand in their creation time when they carry no date of their own.
 */
const day = (time?: string) => time && DateUtils.dayWords(time);

export default function CostBorrowDetail() {
  const { borrowId: id } = useScreen<'CostBorrowDetail'>().params;
  return (
    <RecordDetail<Loan>
      load={() => LoanApi.getBorrowOrder({ id })}
      deps={[id]}
      actions={[
        {
          text: '删除借款单',
          look: 'danger',
          when: isUntouched,
          question: '删除这份借款单？',
          fact: '将从费控服务删除当前未过账借款单，确认继续？',
          send: () => LoanApi.deleteBorrowOrder({ id }),
          toast: '已删除',
          close: 1,
        },
      ]}
    >
      {(loan) => {
        // A pair of look and wording, shared with the list so that both screens agree. A loan with
        // documentStatus 1 and repayStatus 1, for example, gives 'waiting' and 待还款.
        const [tone, word] = borrowStatus(loan);
        return (
          <>
            <Card>
              <div className="flex flex-wrap items-center justify-between gap-2">
                <Yuan value={loan.borrowAmount ?? 0} className="type-28" />
                <Status tone={tone}>{word}</Status>
              </div>
              <h2 className="type-15 mb-3 text-soft">{loan.borrowReason || '借款单'}</h2>
              <Facts
                rows={[
                  ['借款人', loan.borrowUserName],
                  ['预计还款', day(loan.expectedRepayDate)],
                  ['付款账户', loan.paymentAccountName],
                  ['关联项目', loan.relateProjectName],
                  ['已还金额', yuan(loan.actualRepayAmount ?? 0)],
                  ['待还余额', yuan(loan.remainRepayAmount ?? 0)],
                  ['备注', loan.remark],
                  ['借款单号', loan.borrowNo],
                ]}
              />
            </Card>
            <Card title="还款记录">
              {loan.repayRecords?.length ? (
                <Facts
                  rows={loan.repayRecords.map(
                    ({ repayDate, creationTime, repayAmount }) =>
                      [day(repayDate || creationTime), yuan(repayAmount ?? 0)] as const,
                  )}
                />
              ) : (
                <p className="type-15 text-soft">暂无还款记录</p>
              )}
            </Card>
          </>
        );
      }}
    </RecordDetail>
  );
}
