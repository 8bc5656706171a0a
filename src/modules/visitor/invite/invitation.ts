import type { Option } from '@/components/form/fields';
import { comingHour, hoursAfter } from '@/utils/comingHour';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { asItCame } from '@/utils/normalized';
import { someId } from '@/utils/someId';
import type { Car, Channel, Interviewee, Invitation, Visitor } from '../api';
import type { Hours } from '../parts/hours';
import type { InvitationBody } from './api';

/** An invitation while somebody writes it. */
export interface InvitationDraft {
  company: string;
  startTime: string;
  endTime: string;
  visitorCategoryType: string;
  receptionLevelType: string;
  /** What these two are called, for an invitation whose own the company doesn't offer any more. */
  names?: { category?: string | null; level?: string | null };
  interviewee?: Pick<Interviewee, 'operatorId' | 'operatorName'>;
  memo: string;
  visitorArr: Visitor[];
  vehicleArr: Car[];
  tenantId: string | number;
}

export const emptyInvitation: InvitationDraft = {
  company: '',
  startTime: '',
  endTime: '',
  visitorCategoryType: '',
  receptionLevelType: '',
  memo: '',
  visitorArr: [],
  vehicleArr: [],
  tenantId: 0,
};

/** As the form writes it, so that two of them compare: back ends add seconds or a "T". */
const minuteOf = (time?: string | null) => (time ? DateUtils.formatM(time) : '');

export function draftOf(invitation: Invitation): InvitationDraft {
  const { invitationRecord: record, invitationRecordMemberEditDtos, invitationRecordCarEditDtos } = invitation;
  // Whoever has registered by the poster may visit nobody yet.
  const operatorId = someId(record.intervieweeId);
  return {
    company: record.company ?? '',
    startTime: minuteOf(record.startTime),
    endTime: minuteOf(record.endTime),
    visitorCategoryType: record.visitorsTypeCode ?? '',
    receptionLevelType: record.receptionLevel ?? '',
    names: { category: record.visitorsTypeName, level: record.receptionLevelName },
    interviewee: operatorId ? { operatorId, operatorName: record.intervieweeName ?? '' } : undefined,
    memo: record.memo ?? '',
    visitorArr: invitationRecordMemberEditDtos ?? [],
    vehicleArr: invitationRecordCarEditDtos ?? [],
    tenantId: asItCame(invitation).tenantId,
  };
}

/** How many hours a visit takes, as long as nobody says otherwise. */
export const VISIT = 2;

/** That hour, or the next one at which the gate lets visitors in. */
export function openHour(next: string, { startTime: opens, endTime: closes }: Hours = {}) {
  const isOpenAt = (clock: string) => !opens || !closes || opens >= closes || (clock >= opens && clock < closes);
  const clock = next.slice(-5);
  if (isOpenAt(clock)) return next;
  const day = clock < opens! ? next : dayjs(next).add(1, 'day');
  return `${DateUtils.format(day)} ${isOpenAt(MORNING) ? MORNING : opens}`;
}
const MORNING = '09:00';

/**
 * What is likely of a new invitation: soon, and received like the last one. The visitors come to see its `host`, who is one
 * of those that receive visitors; without one somebody has to be chosen.
 */
export function likelyInvitation(last?: Invitation | null, host?: Interviewee, gate?: Hours): InvitationDraft {
  const startTime = openHour(comingHour(), gate);
  const { visitorCategoryType, receptionLevelType } = last ? draftOf(last) : emptyInvitation;
  const endTime = hoursAfter(startTime, VISIT);
  return { ...emptyInvitation, startTime, endTime, visitorCategoryType, receptionLevelType, interviewee: host };
}

/** What the company offers now, each by its code. */
export interface Offered {
  categories: Option[];
  levels: Option[];
}

/** A proposal without what the company doesn't offer any more: that is chosen anew. */
export function stillOffered<Draft extends Partial<InvitationDraft>>(draft: Draft, { categories, levels }: Offered) {
  const known = (code: string | undefined, options: Option[]) =>
    options.some(({ value }) => value === code) ? code! : '';
  return {
    ...draft,
    visitorCategoryType: known(draft.visitorCategoryType, categories),
    receptionLevelType: known(draft.receptionLevelType, levels),
  };
}

/** Everything but the time of an invitation, to invite the same people once more. */
export function invitedAgain(earlier: Invitation): Partial<InvitationDraft> {
  const { startTime: _, endTime: __, tenantId: ___, visitorArr, vehicleArr, ...rest } = draftOf(earlier);
  return {
    ...rest,
    // The lines are new ones: what the server knows of the old ones stays with those.
    visitorArr: visitorArr.map(({ userName, phoneNumber, role, idCard, idCardImg, sort }) => ({
      userName,
      phoneNumber,
      role,
      idCard,
      idCardImg,
      sort,
    })),
    vehicleArr: vehicleArr.map(({ carLicense }) => ({ carLicense })),
  };
}

/** What is sent of it. Whatever it was before, it now waits for approval. With an `id` it is an invitation that there is. */
export function bodyOf(draft: InvitationDraft, changed?: { id: string; type: Channel }): InvitationBody {
  return {
    invitationRecord: {
      ...(changed && { id: changed.id, isInvitation: changed.type !== 1 }),
      invitationType: changed?.type ?? 1,
      company: draft.company,
      // An older invitation may have none.
      startTime: draft.startTime || null,
      endTime: draft.endTime || null,
      visitorsTypeCode: draft.visitorCategoryType,
      receptionLevel: draft.receptionLevelType,
      intervieweeId: draft.interviewee?.operatorId,
      memo: draft.memo,
      auditStatus: 1,
    },
    invitationRecordMemberEditDtos: draft.visitorArr,
    invitationRecordCarEditDtos: draft.vehicleArr,
    tenantId: draft.tenantId,
  };
}

/** The first visitor of an empty list is the main one. */
export const withMain = (visitors: Visitor[], before: Visitor[]) =>
  before.length || visitors.length !== 1 ? visitors : [{ ...visitors[0]!, sort: 0 }];

/** Makes one of them the main visitor, who stands first. */
export const makeMain = (visitors: Visitor[], main: Visitor) => [
  { ...main, sort: 0 },
  ...visitors.filter((each) => each !== main).map((each) => ({ ...each, sort: 1 })),
];
