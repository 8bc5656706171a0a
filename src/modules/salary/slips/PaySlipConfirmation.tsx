/*
 * Shows one month's pay behind the password check and lets the employee sign it or object to it.
 * The slip comes from its record, completed from the list where the record leaves something out.
 * Signing goes through `confirming`, which reads the slip again, asks for the signature and hands
 * back the function that sends both. Once the slip is confirmed, neither action is offered.
 */
import { findRow } from '@/api/findRow';
import { asRead } from '@/components/asRead';
import { Card } from '@/components/Card';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { Fold } from '@/components/Fold';
import { PhotoStrip } from '@/components/form/PhotoStrip';
import { MyImage } from '@/components/MyImage';
import { tell } from '@/components/overlay/dialogs';
import { Status } from '@/components/Status';
import { OwnersMark, Unlocked } from '@/components/signIn/Unlocked';
import { Yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { many } from '@/utils/many';
import { momentWords } from '@/utils/momentWords';
import { isTold } from '@/utils/money';
import { withRow } from '@/utils/withRow';
import { recordOf, SalaryApiService } from '../api';
import { askSignature } from './PaySlipSignConfirmModal';
import { RowItem } from './RowItem';
import { isConfirmed, monthOf, type PayItem, type PaySlip, sumOf } from './slip';

/** A month's pay. Whether it is confirmed, and what it comes to, some payrolls say only in the list. */
async function load(id: string) {
  const slip = recordOf(id, await SalaryApiService.getMySalaryMonthDetailInfo({ id }));
  if (!slip || (slip.confirmed !== undefined && slip.salaryAfterTax !== undefined)) return slip;
  // Reached only if `confirmed` or the amount is undefined, so a complete record costs a single
  // request. A `confirmed` of false or an amount of 0 counts as told and doesn't lead here.
  const months = (page: number, size: number) => SalaryApiService.getMySalaryMonthDetails({}, page, size);
  return withRow(slip, await findRow(months, (month) => month.id === id), ['confirmed', 'salaryAfterTax']);
}

/** Nobody signs in vain; what changes while they do, the record's own look finds. */
async function confirming(slip: PaySlip) {
  const { id } = slip;
  // Has to come before the signature is asked for, so a slip that has changed since it was shown
  // stops here. It compares with what `load` gives, not with the bare record, because the slip on
  // the screen was completed from the list in the same way.
  await asRead(slip, () => load(id));
  const signature = await askSignature();
  if (!signature) return;
  // The slip's id goes under two names; the rest describes the picture as it lies in the store.
  const confirmation = {
    id,
    salaryMonthDetailId: id,
    fileId: signature.id,
    fileName: signature.filename,
    fileUrl: signature.url,
    fileType: signature.contentType,
  };
  // Returned, not called, so that the record can be looked at once more between signing and
  // sending. If the signature is cancelled, the function has already ended without anything to
  // send.
  return () => SalaryApiService.confirmMySalaryMonthDetail(confirmation);
}

/** One month's pay, to be signed or objected to. */
export default function PaySlipConfirmation() {
  const { item } = useScreen<'PaySlipConfirmation'>().params;
  useHeader({ title: `${monthOf(item)}工资条` });
  return (
    <Unlocked>
      <RecordDetail<PaySlip>
        load={() => load(item.id)}
        actions={[
          {
            text: '有异议',
            look: 'plain',
            when: (slip) => !isConfirmed(slip),
            opens: () => push('ObjectionModal', { item }),
          },
          {
            text: '签字确认',
            // An amount such as 待核算 doesn't count as told: the slip can then be objected to but
            // not signed, and the card below says why.
            when: (slip) => !isConfirmed(slip) && isTold(slip.salaryAfterTax),
            prepare: confirming,
            toast: `${monthOf(item)}工资条已确认`,
          },
        ]}
      >
        {(slip) => (
          <>
            <Card className="px-5 pt-4 pb-5">
              <div className="flex flex-wrap items-center justify-between gap-2">
                <h2 className="type-15 text-soft">实发金额</h2>
                {isConfirmed(slip) ? <Status tone="done">已确认</Status> : <Status tone="waiting">待确认</Status>}
              </div>
              <Yuan value={slip.salaryAfterTax} className="text-[min(52px*var(--font-scale),16vw)] leading-[1.15]" />
              {!isConfirmed(slip) && !isTold(slip.salaryAfterTax) && (
                <p className="type-13 text-soft">没有读到金额，暂时不能确认</p>
              )}
            </Card>
            <Items title="应发" items={slip.earnings} />
            <Items title="扣款" items={slip.deductions} sign={-1} />
            {slip.objection && (
              <Card title="我的异议" note={momentWords(slip.objection.time)}>
                <p className="type-15 mb-3 whitespace-pre-line">{slip.objection.description}</p>
                <PhotoStrip
                  photos={many(slip.objection.photoUrls).map((url) => ({ url: new URL(url, location.origin).href }))}
                />
              </Card>
            )}
            {slip.signatureUrl && (
              <Card title="签名">
                <MyImage source={slip.signatureUrl} alt="我的签名" className="mx-auto max-h-24 max-w-full" />
              </Card>
            )}
          </>
        )}
      </RecordDetail>
      <OwnersMark />
    </Unlocked>
  );
}

/** Nothing where the service names no lines: that isn't a pay of 0. */
function Items({ title, items, sign = 1 }: { title: string; items?: PayItem[]; sign?: 1 | -1 }) {
  // many turns missing items into an empty list, so a slip without this part shows no card for it.
  const lines = many(items);
  if (!lines.length) return null;
  // If there is no sum, `sum &&` below passes that on, where undefined times the sign would give
  // NaN. A sum of 50 among the deductions shows as -50, and 0 stays 0 instead of becoming -0.
  const sum = sumOf(lines);
  return (
    <Fold title={title} figure={<Yuan value={sum && sign * sum} />} open>
      <ul className="py-1">
        {lines.map(({ name, amount, note }, place) => (
          <RowItem
            key={place}
            label={name}
            value={<Yuan value={amount} className="type-15" />}
            onClick={note ? () => tell(`${name}怎么算`, { fact: note }) : undefined}
          />
        ))}
      </ul>
    </Fold>
  );
}
