import type { Field, FieldGroup, Photo } from '@/components/form/fields';
import type { Upload } from '@/components/form/files';
import { cents } from '@/utils/money';
import { AsmApi } from '../api';
import { deviceFields, type WithDevice } from '../parts/device';
import { shownFiles } from '../parts/files';
import type { Receipt } from '../records';
import { CustomerSignature } from './CustomerSignature';

const amounts = {
  matAmount: '材料金额',
  serviceAmount: '服务金额',
  otherAmount: '其他金额',
  cusAmount: '客户金额',
} as const;
type AmountName = keyof typeof amounts;
const amountNames = Object.keys(amounts) as AmountName[];

/** A receipt while it is written or read. Amounts stand as they were typed. */
export interface ReceiptDraft extends WithDevice, Omit<Receipt, AmountName>, Partial<Record<AmountName, string>> {
  photos: Photo[];
  /** The first one is in sight, and signing replaces it; a back end may keep more of them. */
  signatures: Photo[];
}

/** The receipt of a work order; nothing while it has none. */
export async function loadReceipt(jobId: string): Promise<ReceiptDraft | undefined> {
  const receipt = await AsmApi.receiptById({ id: jobId });
  if (!receipt) return undefined;
  const { files } = receipt;
  return {
    ...receipt,
    // A zero that was never typed would have to be wiped away first.
    ...(Object.fromEntries(amountNames.map((name) => [name, receipt[name] ? String(receipt[name]) : ''])) as Record<
      AmountName,
      string
    >),
    photos: shownFiles(files),
    signatures: shownFiles(files, 'sign'),
  };
}

/** Materials, service and other costs together, in cents. What the customer pays of them doesn't add to it. */
export const totalOf = ({ matAmount, serviceAmount, otherAmount }: Partial<Record<AmountName, string>>) =>
  cents(matAmount) + cents(serviceAmount) + cents(otherAmount);

/** The amounts as they are sent. */
export const amountsOf = (draft: ReceiptDraft) => ({
  ...(Object.fromEntries(amountNames.map((name) => [name, cents(draft[name]) / 100])) as Record<AmountName, number>),
  amount: totalOf(draft) / 100,
});

const faultType: Field<ReceiptDraft> = {
  name: 'faultTypeId',
  label: '故障类型',
  kind: 'choice',
  look: 'boxes',
  load: async () =>
    (await AsmApi.serviceFaultTypeList({ status: 1 })).map(({ id, name }) => ({ value: id, label: name })),
  also: (_, __, option) => ({ faultTypeName: option?.label }),
  called: ({ faultTypeName }) => faultTypeName,
};

/** The rows of a receipt, card by card; `upload` is where its form sends new photos. Without it the receipt is only read. */
export const receiptGroups = (upload?: Upload): FieldGroup<ReceiptDraft>[] => [
  { title: '设备', fields: deviceFields as Field<ReceiptDraft>[] },
  {
    title: upload && '故障类型',
    // A type that is no longer offered keeps its name in the receipt.
    fields: [upload ? faultType : { name: 'faultTypeName', label: '故障类型', kind: 'text' }],
  },
  {
    fields: [
      { name: 'faultMemo', label: '故障情况', kind: 'memo' },
      { name: 'handleMemo', label: '处理情况', kind: 'memo', required: '请填写处理情况' },
      { name: 'photos', label: '服务图片', kind: 'photos', upload },
      { name: 'isOverdue', label: '是否超期', kind: 'switch' },
      { name: 'isNeedMat', label: '是否用料', kind: 'switch' },
    ],
  },
  {
    title: '费用',
    fields: [
      ...amountNames.map(
        (name): Field<ReceiptDraft> => ({ name, label: amounts[name], kind: 'amount', unit: '元', placeholder: '0' }),
      ),
      ...(upload ? [] : [{ name: 'amount', label: '总金额', kind: 'amount', unit: '元' } as const]),
    ],
  },
  {
    title: '客户签字',
    fields: [
      {
        name: 'signatures',
        label: '客户签字',
        kind: 'custom',
        draw: ({ signatures: [signature, ...others] }, sign, readOnly) => (
          <CustomerSignature
            signature={signature}
            onSign={readOnly ? undefined : (signed) => sign([signed, ...others])}
          />
        ),
      },
    ],
  },
];
