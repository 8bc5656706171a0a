/*
 * Describes leave to the shared application form: its fields, first values, checks and calls. The
 * preset fetches the leave types into the draft and proposes a day. From then on the options,
 * their notes, the sub-time flag and the length line all read that one list in the draft, so an
 * empty list swaps in a retry button.
 */
import type { LeaveType } from '@/api/kqRecords';
import { NorBtn } from '@/components/NorBtn';
import { useScreen } from '@/navigation/useScreen';
import { isTold } from '@/utils/money';
import { ApplicationForm, type ApplicationFormKind, reasonGroup, Sum } from './ApplicationForm';
import { ApplicationApi } from './api';
import { leaveDays } from './application';
import { type ApplicationDraft, followStart, friends, leaveHalves, nextWorkday } from './draft';
import { leaveFault } from './faults';

/** Without an answer none: the form opens all the same. */
const leaveTypes = () => ApplicationApi.GetTypeList({ status: 'Used' }).catch((): LeaveType[] => []);
/**
 * Types are matched by name, as the draft holds only the chosen name. The result is undefined
 * while nothing is chosen or when the name is not in the list.
 */
const typeOf = ({ types, type }: ApplicationDraft) => types.find(({ name }) => name === type);

/** What a type of leave still allows, or what it takes. */
function leftNote({ isSubTime, surplus, memo }: LeaveType, { rule }: ApplicationDraft) {
  // Sub-time leave is told in hours, taken from the form's rule and not from the type. If the rule
  // gives no hours, it falls through to the days left and then to the memo, with a null memo
  // turned into undefined.
  const hours = rule.countOverWorkTimes?.times;
  if (isSubTime && isTold(hours)) return `剩 ${hours} 小时`;
  return isTold(surplus) ? `剩 ${surplus} 天` : (memo ?? undefined);
}

function LeaveLength({ draft }: { draft: ApplicationDraft }) {
  const { timeLength } = draft;
  const days = timeLength > 0 ? leaveDays(draft) : undefined;
  const type = typeOf(draft);
  // Without a count of days, eight hours make one: a surplus of 5 and 4 hours give 5 - 0.5 = 4.5
  // left. A missing surplus becomes NaN, which keeps the note empty instead of claiming that
  // nothing is left. Rounding to one decimal hides floating-point remainders.
  const left = Math.round(((type?.surplus ?? Number.NaN) - (days ?? timeLength / 8)) * 10) / 10;
  const note =
    Number.isNaN(left) || timeLength < 0
      ? ''
      : left < 0
        ? `${type?.name ?? ''}不够`
        : `${type?.name ?? ''}还剩 ${left} 天`;
  return <Sum label="共请假" note={note} value={days ?? timeLength} unit={days ? '天' : '小时'} />;
}

const leave = (isEdit: boolean): ApplicationFormKind => ({
  kind: 'Proposal',
  rule: ApplicationApi.GetAuditAndCopyPersonAndTimes,
  count: ApplicationApi.CountTimes,
  add: ApplicationApi.AddProposal,
  async preset() {
    const types = await leaveTypes();
    const day = nextWorkday();
    // The first start and the second end fall on the same day, so the proposal covers both halves
    // of it.
    return { types, startTime: `${day} ${leaveHalves.start[0]}`, endTime: `${day} ${leaveHalves.end[1]}` };
  },
  groups: [
    {
      title: '请假类型',
      fields: [
        {
          name: 'type',
          label: '请假类型',
          kind: 'choice',
          required: true,
          // A name that is not in the list counts as no sub-time leave.
          also: (name, { types }) => ({ typeIsSubTime: !!types.find((type) => type.name === name)?.isSubTime }),
          options: (draft) => [
            ...draft.types.map((type) => ({ value: type.name, label: type.name, note: leftNote(type, draft) })),
            // An earlier application may be of a type that is no longer offered.
            ...(draft.type && !typeOf(draft) ? [{ value: draft.type, label: draft.type }] : []),
          ],
        },
        {
          name: 'types',
          label: '请假类型',
          kind: 'custom',
          // A failed retry gives an empty list again, so the button stays available.
          when: ({ types }) => !types.length,
          draw: (_, set) => (
            <NorBtn
              look="plain"
              text="类型没有加载出来，点此重试"
              onPress={() => set(leaveTypes())}
              className="w-full"
            />
          ),
        },
      ],
    },
    {
      title: '请假时间',
      boxes: true,
      fields: [
        {
          name: 'startTime',
          label: '开始',
          kind: 'date',
          required: true,
          precision: 'minute',
          halves: leaveHalves.start,
          also: followStart,
        },
        {
          name: 'endTime',
          label: '结束',
          kind: 'date',
          required: true,
          precision: 'minute',
          halves: leaveHalves.end,
          blocked: ({ startTime }) => (startTime ? undefined : 'attendance.select_start_time_first_tips'),
        },
        { name: 'timeLength', label: '共请假', kind: 'custom', draw: (draft) => <LeaveLength draft={draft} /> },
      ],
    },
    reasonGroup('请假事由'),
  ],
  fault: leaveFault(isEdit),
  // Only these values are sent; the types and the rule serve the form alone.
  fields: (draft) => ({
    typeIsSubTime: draft.typeIsSubTime,
    operatorGuid: draft.operatorGuid,
    type: draft.type,
    startTime: draft.startTime,
    endTime: draft.endTime,
    reason: draft.reason,
    timeLength: draft.timeLength,
    subTime: 0,
    goodFriends: friends(draft.goodFriends),
  }),
  success: 'attendance.leave_add_success',
});

/** Applying for leave. */
export default function AskForLeave() {
  // A given item makes this an edit, which here changes only the fault check.
  const { item } = useScreen<'AskForLeave'>().params;
  return <ApplicationForm of={leave(!!item)} item={item} />;
}
