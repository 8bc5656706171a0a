import type { AttachedSign } from '@/api/kqRecords';
import { signPlaces, signWords } from '@/modules/attendance/public';
import type { PickedPerson } from '@/utils/people';

/** Who was there too, and where the worker had signed in. */
export interface Proof {
  groupPropleList: PickedPerson[];
  associatedOrder: AttachedSign[];
}

/** The server takes both as words: a line each under what was written. */
export const memoWith = (memo: string | undefined, { groupPropleList, associatedOrder }: Proof) =>
  [
    memo,
    groupPropleList.length && `同行人员：${groupPropleList.map(({ realName }) => realName).join('、')}`,
    ...associatedOrder.map((sign) => `关联签到：${signPlaces(sign)} ${signWords(sign)}`),
  ]
    .filter(Boolean)
    .join('\n') || undefined;
