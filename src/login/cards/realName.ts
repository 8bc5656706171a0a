import { AccountApi } from '@/api/AccountApi';
import type { RealNameRecord } from '@/api/BaseApiService';
import { me } from '@/api/me';
import { firstOf } from '../useFault';
import type { CardSide } from './sides';

/** The signed-in person's own record. */
export async function loadRealName(): Promise<RealNameRecord | null | undefined> {
  const { userGuid: opid } = await me();
  return AccountApi.GetRealNameAuth({ opid });
}

/** The two sides of the identity card that a record holds. Without a picture of the emblem it counts as not photographed. */
export function sidesOf(record?: RealNameRecord | null): CardSide[] {
  if (!record) return [];
  const { realName, realID, address, idCardFrontUrl, idCardBackUrl } = record;
  const photo = (url?: string | null) => (url && idCardBackUrl ? { url } : undefined);
  const data = { name: realName ?? '', num: realID ?? '', address: address ?? '' };
  return [{ photo: photo(idCardFrontUrl), data }, { photo: photo(idCardBackUrl) }];
}

/** Why a card can't be filed yet, and on which side of it. */
export const cardFault = ([front, rear]: CardSide[]) =>
  firstOf([
    ['人像面', !front?.data?.name || !front.data.num, '请先选择清晰正确的人像面'],
    ['国徽面', !rear?.data, '请先选择清晰正确的国徽面'],
  ]);

/** A picture that the server already has travels as its path. */
export function realNameForm(userGuid: string, [front, rear]: CardSide[]): FormData {
  const form = new FormData();
  form.append('OperatorId', userGuid);
  form.append('RealID', front?.data?.num ?? '');
  form.append('RealName', front?.data?.name ?? '');
  form.append('Address', front?.data?.address ?? '');
  for (const side of [front, rear])
    if (side?.photo) form.append('file', side.photo instanceof File ? side.photo : side.photo.url);
  return form;
}
