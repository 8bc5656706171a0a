/*
 * Builds and sends an application for a forgotten punch. `open` gathers the user, the rule and
 * what the day holds into a draft; changing the day later reads that day's punches again without
 * losing times typed by hand. The draft therefore keeps the day's own times in `punched` beside
 * the editable ones, and the two must be replaced together.
 */
import type { ApplicationRule } from '@/api/kqRecords';
import { me } from '@/api/me';
import { Card } from '@/components/Card';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { companyNow, companyToday } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import { many } from '@/utils/many';
import type { PickedPerson } from '@/utils/people';
import { hourMinute } from '../clock/day';
import { StatisticsApi } from '../statistics/api';
import { ApplicationApi } from './api';
import { asPeople } from './application';
import { friends, ruleOf } from './draft';
import { makeUpFault } from './faults';

interface Punched {
  startTime?: string;
  endTime?: string;
  /** Why an earlier make-up punch for the day was refused. */
  auditReason?: string | null;
}

interface MakeUpDraft extends Punched {
  operatorGuid: string;
  date: string;
  /** What the day itself holds; other times have been entered here. */
  punched: Punched;
  reason?: string;
  goodFriends: PickedPerson[];
  rule: ApplicationRule;
}

/** A clock text as "HH:mm"; what is no time leaves it empty. */
const clock = (day: string, time?: string | null) => {
  // The check for an empty time comes with the check for validity, so neither a missing nor an
  // unreadable time reaches the field. Seconds are dropped, which lets the day's times be compared
  // with those in the form.
  const moment = dayjs(`${day} ${hourMinute(time)}`);
  return time && moment.isValid() ? moment.format('HH:mm') : undefined;
};

/** What a day holds. Without an answer nothing: the times can be entered all the same. */
async function punchesOf({ operatorGuid, date }: Pick<MakeUpDraft, 'operatorGuid' | 'date'>): Promise<Punched> {
  // The request shows no error of its own, and a failure becomes null. The chain below then yields
  // undefined for both times and the reason, just as for a day without a record.
  const day = await StatisticsApi.MyKaoQinDetailByDate({ operatorGuid, date }, { showError: false }).catch(() => null);
  const { checkInTime, checkOutTime, auditReason } = day?.dayRecordDetail?.dayRecord ?? {};
  return { startTime: clock(date, checkInTime), endTime: clock(date, checkOutTime), auditReason };
}

/** Nobody makes up for a punch that is still to come. */
const latest = ({ date }: MakeUpDraft) => (date < companyToday() ? undefined : companyNow().slice(11, 16));

/**
 * Applying for a punch that was forgotten; an earlier application may be its beginning. Whoever comes without a day
 * chooses one.
 */
export default function SupplementCheckIn() {
  const { time, CheckInTime, CheckOutTime, auditReason, item } = useScreen<'SupplementCheckIn'>().params;
  const open = async (): Promise<MakeUpDraft> => {
    const { userGuid: operatorGuid } = await me();
    const rule = await ruleOf(ApplicationApi.GetOperatorRule({ OperatorGuid: operatorGuid }));
    // A day in the parameters also decides where the times come from: they are taken from the
    // parameters as well, and the server is asked only when no day was given.
    const date = time ?? companyToday();
    const punched = time
      ? { startTime: clock(date, CheckInTime), endTime: clock(date, CheckOutTime), auditReason }
      : await punchesOf({ operatorGuid, date });
    // `punched` is stored whole and also spread, so at first each editable time equals what the
    // day holds. Any later difference between them means that the user has entered something.
    return {
      operatorGuid,
      date,
      punched,
      ...punched,
      goodFriends: asPeople(many(item?.dayRecordGuarantDetailList)),
      rule,
    };
  };
  return (
    <RecordForm<MakeUpDraft>
      initial={open}
      top={({ auditReason }) =>
        auditReason && (
          <Card>
            <p className="type-15">
              <span className="text-soft">审批意见：</span>
              {auditReason}
            </p>
          </Card>
        )
      }
      groups={[
        {
          boxes: true,
          fields: [
            {
              name: 'date',
              label: 'attendance.supplement_check_in_date',
              kind: 'date',
              required: true,
              readOnly: !!time,
              // Today is the last day on offer. On today itself both times below are also capped
              // at the present minute; earlier days have no such cap.
              max: () => companyToday(),
            },
            { name: 'startTime', label: '开始时间', kind: 'time', required: true, max: latest },
            { name: 'endTime', label: '结束时间', kind: 'time', max: latest },
          ],
        },
        {
          title: 'attendance.supplement_check_reason',
          fields: [
            {
              name: 'reason',
              label: 'attendance.supplement_check_reason',
              kind: 'memo',
              required: true,
              max: 200,
              placeholder: 'attendance.input_supplement_check_in_reason_placeholder',
            },
          ],
        },
        {
          title: '担保人员（至少1个）',
          // The same rule is read again on sending: where no support is needed, an empty list goes
          // out even if earlier guarantors were carried over from the item.
          when: ({ rule }) => rule.needSupport,
          fields: [{ name: 'goodFriends', label: '担保人员（至少1个）', kind: 'people', many: true, required: true }],
        },
      ]}
      check={makeUpFault}
      onChange={async (draft, patch, changed) => {
        // Every other field leaves the punches alone; without this return each keystroke would ask
        // for the day again.
        if (changed !== 'date') return;
        const punched = await punchesOf(draft);
        // The draft still holds the old day's punches here, which is what typed times must be
        // compared with.
        const { startTime, endTime, punched: before } = draft;
        // The new day's values go in first and typed times are laid over them. If the old day held
        // 09:00 and 08:30 was typed, 08:30 stays although the new day holds 09:10; an untouched
        // end time takes the new day's value. The new `punched` becomes the measure for the next
        // change.
        patch({
          ...punched,
          punched,
          ...(startTime !== before.startTime && { startTime }),
          ...(endTime !== before.endTime && { endTime }),
        });
      }}
      submitText="提交补卡"
      send={({ operatorGuid, date, startTime, endTime, reason, goodFriends, rule }) =>
        ApplicationApi.ApplyDayRecord({
          operatorGuid,
          date,
          checkInTime: `${date} ${startTime}`,
          checkOutTime: endTime ? `${date} ${endTime}` : null,
          reason,
          goodFriends: rule.needSupport ? friends(goodFriends) : [],
        })
      }
      done={{
        toast: '补卡申请已提交',
        // Opens the list on the day that was just applied for.
        list: ({ date }) => void push('DayRecordReListByPage', { day: date }),
      }}
    />
  );
}
