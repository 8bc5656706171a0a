import type { Photo } from '@/components/form/fields';
import { object2FormData } from '@/utils/ComUtils';
import { companyNow } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import type { Equipment, UpkeepPlan } from '../api';

/** An upkeep plan as its form keeps it. */
export interface Plan {
  name: string;
  intervaltDays: string;
  StartTime?: string;
  selectedEquipment?: Pick<Equipment, 'id' | 'name'>;
  memo: string;
  /** The plan as the server has it; nothing of a new one. */
  record?: UpkeepPlan;
  /** Its pictures; the server keeps them. */
  stored: Photo[];
  pictures: Photo[];
}

export interface PlanParams {
  isRecur?: boolean;
  item?: UpkeepPlan;
}

export const tomorrow = () => dayjs(companyNow()).add(1, 'day').format('YYYY-MM-DD');

/** A day, in whatever form its time came. */
const dayOf = (time?: string | null) => (dayjs(time).isValid() ? dayjs(time).format('YYYY-MM-DD') : undefined);

export const planOf = (item?: UpkeepPlan): Plan => ({
  name: item?.name ?? '',
  intervaltDays: String(item?.intervaltDays || ''),
  StartTime: dayOf(item?.nextTime),
  selectedEquipment: item?.equipmentId ? { id: item.equipmentId, name: item.equipmentName } : undefined,
  memo: item?.memo ?? '',
  record: item,
  stored: (item?.imgUrls ?? []).map((url) => ({ url })),
  pictures: [],
});

/** The body of a saved plan, its parts in the server's order. */
export function planForm(isRecur: boolean | undefined, plan: Plan) {
  const { record, name, selectedEquipment, StartTime, intervaltDays, memo, pictures } = plan;
  const form = object2FormData({
    id: record?.id,
    name,
    EquipmentId: selectedEquipment?.id,
    IsRecur: !!isRecur,
    NextTime: StartTime,
    IntervaltDays: isRecur ? intervaltDays : undefined,
    // Without this part the server may keep the remark that it has.
    Memo: memo || (record?.memo ? '' : undefined),
  });
  for (const picture of pictures) if (picture instanceof File) form.append('ImgFiles', picture);
  return form;
}
