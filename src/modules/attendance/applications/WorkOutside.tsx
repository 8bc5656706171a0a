/*
 * Describes an outing counted in hours to the shared application form. The hours group supplies
 * the time fields, the server counts the length, and `fields` turns the finished draft into what
 * is sent.
 */
import { useScreen } from '@/navigation/useScreen';
import { ApplicationForm, type ApplicationFormKind, hoursGroup, reasonGroup } from './ApplicationForm';
import { ApplicationApi } from './api';
import { companyGroup } from './companions';
import { friends, nextOuting, periodOf } from './draft';
import { outingFault } from './faults';

const outing: ApplicationFormKind = {
  kind: 'Out',
  rule: ApplicationApi.GetAttendanceOutAuditAndCopyPerson,
  count: ApplicationApi.CountTimes,
  add: ApplicationApi.AddAttendanceOut,
  preset: nextOuting,
  groups: [
    { fields: [{ name: 'place', label: '外出地点', kind: 'text', required: true, max: 100 }] },
    hoursGroup('外出时间', '共外出'),
    reasonGroup('外出事由'),
    companyGroup,
  ],
  fault: outingFault,
  // `periodOf` derives the times that are sent from the draft, so they are not copied field by
  // field as for a trip. The draft's day goes along separately as `billDate`, and attached
  // sign-ins are reduced to their guids.
  fields: (draft) => ({
    operatorGuid: draft.operatorGuid,
    place: draft.place,
    ...periodOf(draft),
    reason: draft.reason,
    timeLength: draft.timeLength,
    SignGuids: draft.signs.map(({ guid }) => guid),
    billDate: draft.date,
    goodFriends: friends(draft.goodFriends),
    togetherFriends: friends(draft.togetherFriends),
  }),
  success: 'attendance.workout_add_success',
};

/** Applying to work elsewhere for some hours. */
export default function WorkOutside() {
  return <ApplicationForm of={outing} item={useScreen<'WorkOutside'>().params.item} />;
}
