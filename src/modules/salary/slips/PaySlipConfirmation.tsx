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
import { momentWords } from '@/utils/momentWords';
import { SalaryApiService, unlessEmpty } from '../api';
import { askSignature } from './PaySlipSignConfirmModal';
import { RowItem } from './RowItem';
import { monthOf, type PayItem, type PaySlip, sumOf } from './slip';

async function confirm({ id }: PaySlip) {
  const signature = await askSignature();
  if (!signature) return false;
  return SalaryApiService.confirmMySalaryMonthDetail({
    id,
    salaryMonthDetailId: id,
    fileId: signature.id,
    fileName: signature.filename,
    fileUrl: signature.url,
    fileType: signature.contentType,
  });
}

/** One month's pay, to be signed or objected to. */
export default function PaySlipConfirmation() {
  const { item } = useScreen<'PaySlipConfirmation'>().params;
  useHeader({ title: `${monthOf(item)}工资条` });
  return (
    <Unlocked>
      <RecordDetail<PaySlip>
        load={async () => unlessEmpty(await SalaryApiService.getMySalaryMonthDetailInfo({ id: item.id }))}
        reloadOnFocus
        actions={[
          {
            text: '有异议',
            look: 'plain',
            when: ({ confirmed }) => !confirmed,
            run: () => {
              void push('ObjectionModal', { item });
              return false;
            },
          },
          {
            text: '签字确认',
            when: ({ confirmed }) => !confirmed,
            run: confirm,
            toast: `${monthOf(item)}工资条已确认`,
          },
        ]}
      >
        {(slip) => (
          <>
            <Card className="px-5 pt-4 pb-5">
              <div className="flex flex-wrap items-center justify-between gap-2">
                <h2 className="type-15 text-soft">实发金额</h2>
                {slip.confirmed ? <Status tone="done">已确认</Status> : <Status tone="waiting">待确认</Status>}
              </div>
              <Yuan
                value={Number(slip.salaryAfterTax)}
                className="text-[min(52px*var(--font-scale),16vw)] leading-[1.15]"
              />
            </Card>
            <Items title="应发" items={slip.earnings} />
            <Items title="扣款" items={slip.deductions} sign={-1} />
            {slip.objection && (
              <Card title="我的异议" note={momentWords(slip.objection.time)}>
                <p className="type-15 mb-3 whitespace-pre-line">{slip.objection.description}</p>
                <PhotoStrip
                  photos={slip.objection.photoUrls.map((url) => ({ url: new URL(url, location.origin).href }))}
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
const Items = ({ title, items = [], sign = 1 }: { title: string; items?: PayItem[]; sign?: 1 | -1 }) =>
  items.length > 0 && (
    <Fold title={title} figure={<Yuan value={sign * sumOf(items)} />} open>
      <ul className="py-1">
        {items.map(({ name, amount, note }) => (
          <RowItem
            key={name}
            label={name}
            value={<Yuan value={amount} className="type-15" />}
            onClick={note ? () => tell(`${name}怎么算`, { fact: note }) : undefined}
          />
        ))}
      </ul>
    </Fold>
  );
