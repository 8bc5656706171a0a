/*
 * Describes overtime to the shared `ApplicationForm`: its approval rule, how hours are counted,
 * the first values, the groups of fields, the check and what is sent. The draft holds a day and
 * two clock times, which `periodOf` joins into whole moments before they go out. The screen builds
 * this description and passes on the item, if one is being edited.
 */
import { goOnAfter } from '@/api/ApiException';
import { useScreen } from '@/navigation/useScreen';
import { companyToday } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import { ApplicationForm, type ApplicationFormKind, hoursGroup, reasonGroup } from './ApplicationForm';
import { ApplicationApi } from './api';
import { idOf, overtimeKinds } from './application';
import { friends, overtimeKindOf, periodOf } from './draft';
import { overtimeFault } from './faults';
import { Participants } from './Participants';

const overtime = (isEdit: boolean): ApplicationFormKind => ({
  kind: 'OverWork',
  rule: ApplicationApi.GetOverWorkAuditAndCopyPerson,
  // No overtime goes out without a length: where the server can't count it, the clock does.
  count: (period) =>
    ApplicationApi.CountOverWorkTimes(period).catch((error) => {
      // The figure returned below keeps its fraction, because the third argument stops `diff` from
      // cutting to whole hours: 18:00 to 20:30 gives 2.5.
      goOnAfter(error);
      return dayjs(period.endTime).diff(dayjs(period.startTime), 'hour', true);
    }),
  add: ApplicationApi.AddOverWork,
  // The date is read once, so the day and its kind agree. `overtimeKindOf` knows just Weekend and
  // Workingday; Legalholiday has to be chosen by hand.
  preset() {
    const date = companyToday();
    return { date, type: overtimeKindOf(date), startTime: '18:00', endTime: '20:00' };
  },
  groups: [
    hoursGroup('加班时间', '共加班', (date, { date: before, type }) =>
      // A kind that was chosen otherwise stays.
      before && type !== overtimeKindOf(before) ? {} : { type: overtimeKindOf(date) },
    ),
    {
      title: 'attendance.work_overtime_type',
      fields: [
        {
          name: 'type',
          label: 'attendance.work_overtime_type',
          required: true,
          kind: 'choice',
          options: Object.entries(overtimeKinds).map(([value, label]) => ({ value, label })),
        },
      ],
    },
    reasonGroup('加班事由'),
    {
      title: '加班人员',
      fields: [
        {
          name: 'overWorkDetails',
          label: '加班人员',
          kind: 'custom',
          draw: ({ overWorkDetails }, set) => <Participants people={overWorkDetails} onChange={set} isEdit={isEdit} />,
        },
      ],
    },
  ],
  fault: overtimeFault,
  // A participant without a known id drops out of `operatorGuids`, while `friends` keeps such a
  // person by name with an empty id.
  fields: (draft) => ({
    operatorGuid: draft.operatorGuid,
    type: draft.type,
    ...periodOf(draft),
    reason: draft.reason,
    timeLength: draft.timeLength,
    billDate: draft.date,
    operatorGuids: draft.overWorkDetails.flatMap((person) => idOf(person) ?? []),
    goodFriends: friends(draft.goodFriends),
  }),
  success: 'attendance.work_overtime_add_success',
});

/** Applying for overtime, for oneself and for those who stay too. */
export default function WorkOvertime() {
  const { item } = useScreen<'WorkOvertime'>().params;
  return <ApplicationForm of={overtime(!!item)} item={item} />;
}
