import { KQApiService } from '@/api/KQApiService';
import { KQEvents } from '@/events/kq';
import { useScreen } from '@/navigation/useScreen';
import { ApplicationForm, type ApplicationFormKind, reasonGroup, Sum } from './ApplicationForm';
import { companyGroup } from './companions';
import { friends, nextOuting, periodOf } from './draft';
import { outingFault } from './faults';

const outing: ApplicationFormKind = {
  kind: 'Out',
  rule: KQApiService.GetAttendanceOutAuditAndCopyPerson,
  count: KQApiService.CountTimes,
  add: KQApiService.AddAttendanceOut,
  preset: nextOuting,
  groups: [
    { fields: [{ name: 'place', label: '外出地点', kind: 'text', max: 100 }] },
    {
      title: '外出时间',
      boxes: true,
      fields: [
        { name: 'date', label: '日期', kind: 'date' },
        { name: 'startTime', label: '开始', kind: 'time' },
        {
          name: 'endTime',
          label: '结束',
          kind: 'time',
          blocked: ({ startTime }) => (startTime ? undefined : 'attendance.select_start_time_first_tips'),
        },
        {
          name: 'timeLength',
          label: '共外出',
          kind: 'custom',
          draw: ({ timeLength }) => <Sum label="共外出" value={timeLength} unit="小时" />,
        },
      ],
    },
    reasonGroup('外出事由'),
    companyGroup,
  ],
  fault: outingFault,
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
  edited: KQEvents.OUT_EDIT_FINISHED_REFRESH,
};

/** Applying to work elsewhere for some hours. */
export default function WorkOutside() {
  return <ApplicationForm of={outing} item={useScreen<'WorkOutside'>().params.item} />;
}
