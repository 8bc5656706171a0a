/*
 * Shows the account of somebody who leaves and settles it. The code from the screen's parameters
 * loads the figures, owedTo and owedWords turn them into what is owed, and the action sends the
 * account's id and timeStamp to RefundOrSupplement. An undefined from owedTo is treated as an
 * unknown amount, a 0 as nothing to show.
 */
import { Card } from '@/components/Card';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { FormRow } from '@/components/FormRow';
import { heroSize } from '@/components/heroSize';
import { ask } from '@/components/overlay/dialogs';
import { money, Yuan } from '@/components/Yuan';
import { useScreen } from '@/navigation/useScreen';
import { TillApi } from './api';
import { owedTo, owedWords } from './settlement';

/** The account of somebody who leaves the company: what is owed, and closing it. */
export default function FSDepartureFinishedSettlement() {
  const { code = null } = useScreen<'FSDepartureFinishedSettlement'>().params;
  // The amount is drawn without its sign, so -12.5 appears as 12.5 under the words of owedWords.
  // If owedTo gives undefined, that is passed to Yuan in place of a number.
  return (
    <RecordDetail
      load={async () => {
        // The id checked here is the one the settlement is sent for.
        const info = await TillApi.GetMoneyInfo({ code });
        // Without an account there is nothing to settle.
        return info?.operatorId ? info : undefined;
      }}
      empty="没有找到这个账户"
      actions={[
        {
          text: '结算',
          // The code of the leaver's pass ends soon, and `timeStamp` says which figures were read.
          marked: true,
          // Comparing with undefined lets a known 0 pass without a question; a plain truth test
          // would ask there too.
          asks: async (info) =>
            owedTo(info) !== undefined ||
            ask('不知道金额，仍然结算？', { fact: '食堂没有给出应退还或补缴的金额', yes: '结算' }),
          send: ({ operatorId, timeStamp }) =>
            TillApi.RefundOrSupplement({ id: operatorId, timeStamp }, { showLoading: false }),
          toast: '结算成功',
          close: 1,
        },
      ]}
    >
      {(info) => (
        <>
          <Card className="p-4">
            <h2 className="type-15 text-soft">{owedWords(info)}</h2>
            {owedTo(info) !== 0 && (
              <p style={heroSize(money(info.amount))}>
                <Yuan value={owedTo(info) && Math.abs(Number(info.amount))} className="" />
              </p>
            )}
          </Card>
          <Card className="divide-y divide-line px-4 py-1">
            <FormRow label="姓名">{info.realName}</FormRow>
            <FormRow label="部门">{info.departmentName}</FormRow>
            <FormRow label="账户余额">
              <Yuan value={info.balance} />
            </FormRow>
            <FormRow label="包含信用授权额度">
              <Yuan value={info.precharge} />
            </FormRow>
          </Card>
        </>
      )}
    </RecordDetail>
  );
}
