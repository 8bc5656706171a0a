import { isTold, totalOf } from '@/utils/money';

/** One line of the pay; `note` says how it comes about. */
export interface PayItem {
  name: string;
  amount?: number | string;
  note?: string;
}

/** Which slip it is. Screens hand on no more, since the browser keeps what they were opened with. */
export interface PaySlipKey {
  id: string;
  year: number;
  month: number;
}

/** A month for which there is a pay slip. */
export interface PaySlipMonth extends PaySlipKey {
  confirmed?: boolean;
  /** In yuan; some payrolls send a text. */
  salaryAfterTax?: number | string;
}

export interface PaySlip extends PaySlipMonth {
  earnings?: PayItem[];
  deductions?: PayItem[];
  signatureUrl?: string;
  objection?: { description: string; photoUrls?: string[]; time: string };
}

export const keyOf = ({ id, year, month }: PaySlipKey): PaySlipKey => ({ id, year, month });
export const monthOf = ({ year, month }: PaySlipKey) => `${year ?? '--'}年${month ?? '--'}月`;

/** Only a plain yes counts. */
export const isConfirmed = ({ confirmed }: Pick<PaySlipMonth, 'confirmed'>) => confirmed === true;

/** What some lines of the pay come to, in yuan; nothing where one of them doesn't say. */
export const sumOf = (items: PayItem[]) =>
  items.every(({ amount }) => isTold(amount)) ? totalOf(items.map(({ amount }) => amount)) : undefined;
