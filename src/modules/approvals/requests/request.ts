import { cents } from '@/utils/money';
import type { SupplyItem } from '../api';
import type { ApprovalAttachment } from '../parts/view';
import type { Person } from '../settings/rules';

/** A file of an earlier application that goes along with a new one. */
export interface CarriedFile {
  sourceAttachment: ApprovalAttachment;
  name?: string;
  size?: number;
}

/** Something to be handed out, and how many of it. */
export interface SupplyRow {
  item: SupplyItem;
  quantity: string;
}

/** What stands in the form; each kind of request uses its own part. Times read "2027-03-09 09:00", figures are texts. */
export interface RequestDraft {
  project: string;
  reason: string;
  files: (File | CarriedFile)[];

  startTime: string;
  endTime: string;
  from: string;
  to: string;
  participants: Person[];
  mileage: string;
  vehicleType: string;
  preference: string;

  useTime: string;
  fileName: string;
  sealType: string;
  count: string;
  /** "yes", "no", or empty until somebody has decided. */
  crossSeal: string;
  archivePolicy: string;

  requestKind: string;
  requestedTime: string;
  lines: SupplyRow[];
}

export const emptyRequest: RequestDraft = {
  project: '',
  reason: '',
  files: [],
  startTime: '',
  endTime: '',
  from: '',
  to: '',
  participants: [],
  mileage: '',
  vehicleType: '',
  preference: '',
  useTime: '',
  fileName: '',
  sealType: '',
  count: '',
  crossSeal: '',
  archivePolicy: '',
  requestKind: '',
  requestedTime: '',
  lines: [],
};

type Faults = { [Name in keyof RequestDraft]?: string } | undefined;

export const vehicleFaults = ({ startTime, endTime }: Pick<RequestDraft, 'startTime' | 'endTime'>): Faults =>
  startTime && endTime && endTime <= startTime ? { endTime: '预计结束时间必须晚于用车时间' } : undefined;

export const sealFaults = ({ count }: Pick<RequestDraft, 'count'>): Faults =>
  count && Number(count) < 1 ? { count: '用章份数必须大于 0' } : undefined;

/** The first line that can't be handed out as it stands. */
export function supplyFaults({ lines }: Pick<RequestDraft, 'lines'>): Faults {
  if (!lines.length) return { lines: '请选择第 1 项领用物品' };
  const without = lines.findIndex(({ quantity }) => !(Number(quantity) >= 1));
  if (without >= 0) return { lines: `第 ${without + 1} 项申请数量必须大于 0` };
  const beyond = lines.findIndex(
    ({ item, quantity }) => Number(quantity) > (item.availableQuantity ?? Number.POSITIVE_INFINITY),
  );
  if (beyond >= 0) return { lines: `第 ${beyond + 1} 项申请数量不能超过可用库存` };
}

/** What all lines cost together, in yuan. */
export const supplyTotal = (lines: readonly SupplyRow[]) =>
  lines.reduce((sum, { item, quantity }) => sum + cents(item.unitPrice) * (Number(quantity) || 0), 0) / 100;
