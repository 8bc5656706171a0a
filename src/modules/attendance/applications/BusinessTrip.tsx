/*
 * Describes a business trip to the shared application form, which runs the preset, the count, the
 * check and the sending. Unlike leave, the length is worked out here from the two ends of the trip
 * and is shown in days.
 */
import { useScreen } from '@/navigation/useScreen';
import { ApplicationForm, type ApplicationFormKind, reasonGroup, Sum } from './ApplicationForm';
import { ApplicationApi } from './api';
import { companyGroup } from './companions';
import { followStart, friends, nextWorkday, tripHalves, tripLength } from './draft';
import { tripFault } from './faults';

const trip: ApplicationFormKind = {
  kind: 'Trip',
  rule: ApplicationApi.GetTripAuditAndCopyPerson,
  // No request is made; the function is async only so that the form gets a promise, as it does
  // from the counts that ask the server.
  count: async ({ startTime, endTime }) => tripLength(startTime, endTime),
  add: ApplicationApi.AddAttendanceTrip,
  preset() {
    const day = nextWorkday();
    // Proposes a whole workday, from the start of its first half to the end of its second.
    return { startTime: `${day} ${tripHalves.start[0]}`, endTime: `${day} ${tripHalves.end[1]}` };
  },
  groups: [
    { fields: [{ name: 'place', label: '出差地点', kind: 'text', required: true, max: 100 }] },
    {
      title: '出差时间',
      boxes: true,
      fields: [
        { name: 'startTime', label: '开始', kind: 'date', required: true, halves: tripHalves.start, also: followStart },
        { name: 'endTime', label: '结束', kind: 'date', required: true, halves: tripHalves.end },
        {
          name: 'timeLength',
          label: '共出差',
          kind: 'custom',
          draw: ({ timeLength }) => <Sum label="共出差" value={timeLength} unit="天" />,
        },
      ],
    },
    reasonGroup('出差事由'),
    companyGroup,
  ],
  fault: tripFault,
  // Attached sign-ins are sent by guid alone, while both groups of people go through the same
  // conversion.
  fields: (draft) => ({
    operatorGuid: draft.operatorGuid,
    place: draft.place,
    startTime: draft.startTime,
    endTime: draft.endTime,
    reason: draft.reason,
    timeLength: draft.timeLength,
    SignGuids: draft.signs.map(({ guid }) => guid),
    goodFriends: friends(draft.goodFriends),
    togetherFriends: friends(draft.togetherFriends),
  }),
  success: 'attendance.travel_add_success',
};

/** Applying for a business trip, by half days. */
export default function BusinessTrip() {
  return <ApplicationForm of={trip} item={useScreen<'BusinessTrip'>().params.item} />;
}
