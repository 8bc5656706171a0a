import { KQConstants } from '@/api/KQConstants';
import type { Point } from '@/location/coordinates';
import { asItCame } from '@/utils/normalized';
import type { TravelMode } from './api';
import { purposeOf, type Visit } from './visit';
import type { Way } from './ways';

/** In what the screens of the field sign-in differ. */
export interface SignInKind {
  /** Without an earlier sign-in today the way begins where the phone is; otherwise its start has to be chosen. */
  startsHere: boolean;
  /** The driving way. Where it is found ahead, it never fails; a failure ends the sign-in. */
  way: (from: Point, to: Point) => Promise<Way>;
  findsWayAhead: boolean;
  /** One photo with the name, the time and the place on it, or any number as they are. */
  stampsPhoto: boolean;
  /** How people travel comes from the selector with its cars, or from the tenant's list. */
  choosesCar: boolean;
  /** The CRM hears of a visit first, and only by the screen that opened this one; otherwise afterwards. */
  tellsCrmFirst: boolean;
}

/** Where the way to a sign-in began. */
export interface StartPoint extends Point {
  place: string;
  /** When it is today's last sign-in. */
  signTime?: string;
  /** Nobody chose it: it is where the phone was found. */
  isHere?: boolean;
}

/** A photo that waits for its stamp, with the moment at which it was taken: "2027-03-09 14:20". */
export interface TakenPhoto {
  file: File;
  time: string;
}

export interface SignInDraft extends Visit {
  CreateUserGuid: string;
  userName: string;
  lastSignLocation?: StartPoint;
  travelModes: TravelMode[];
  photo?: TakenPhoto;
}

const isTravelModeId = (id: unknown) => /^[\w-]+$/.test(String(id ?? ''));

/** What is missing, by field. */
export function signInFault(draft: SignInDraft, kind: SignInKind): Partial<Record<keyof SignInDraft, string>> {
  const { travelModeItem: travel } = draft;
  const isVisit = draft.isTaskMode === KQConstants.WORK_OUT_SIDE_MODE.customer;
  const knowsCar = !kind.choosesCar || (travel?.travelModeIds?.length && travel.travelModeIds.every(isTravelModeId));
  return {
    ...((!draft.data || !draft.location) && { data: '请到开阔地重新打卡' }),
    ...(!draft.lastSignLocation && { lastSignLocation: '请选择考勤起点' }),
    ...(kind.stampsPhoto && !draft.photo?.file && { photo: '请先拍摄水印照片' }),
    ...(isVisit && !draft.selectedCustomerItem && { selectedCustomerItem: '请选择计划' }),
    ...(!travel
      ? { travelModeItem: '请选择出行方式' }
      : !knowsCar && { travelModeItem: '出行方式数据异常，请重新选择' }),
  };
}

/** What the photo says: who, when and where, by coordinates when the place has no address. */
export const stampLines = ({ userName, data, location }: SignInDraft, time: string) => [
  userName,
  time,
  data?.address || (location ? `${location.latitude.toFixed(6)}, ${location.longitude.toFixed(6)}` : ''),
];

/** The sign-in as the attendance server takes it. */
export function signInForm(draft: SignInDraft, way: Way, { stampsPhoto }: SignInKind): FormData {
  const { data, location, lastSignLocation: start, travelModeItem: travel } = draft;
  const city = [data?.province ?? '', data?.city ?? '', data?.district ?? ''];
  const purpose = purposeOf(draft);
  const fields = {
    PlaceCityName: (stampsPhoto ? city.filter(Boolean) : city).join(','),
    CreateUserGuid: draft.CreateUserGuid,
    LastPlaceName: start?.place,
    LastLongitude: start?.longitude,
    LastLatitude: start?.latitude,
    LastSignTime: start && asItCame(start).signTime,
    PlaceName: data?.address,
    Longitude: location?.longitude,
    Latitude: location?.latitude,
    TravelModeIds: travel?.travelModeIds,
    CompanyCarCode: travel?.vehicleType === 'company' ? travel.carLicense : undefined,
    ...purpose,
    Title: purpose.Title ?? '',
    RoadLength: way.roadLength || undefined,
    ElapsedTime: way.elapsedTime || undefined,
    Memo: draft.memo || undefined,
  };
  const form = new FormData();
  for (const [name, value] of Object.entries(fields))
    for (const one of [value].flat()) if (one !== undefined) form.append(name, String(one));
  for (const picture of draft.pictures) form.append(stampsPhoto ? 'EnclosureUrl' : 'file', picture, picture.name);
  return form;
}
