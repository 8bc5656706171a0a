import { KQApiService } from '@/api/KQApiService';
import type { ApplicationRule } from '@/api/kqRecords';
import { me } from '@/api/me';
import type { PickedPerson } from '@/api/people';
import { Card } from '@/components/Card';
import { RecordForm } from '@/components/form/RecordForm';
import { KQEvents } from '@/events/kq';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { companyToday } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import { asPeople } from './application';
import { friends } from './draft';
import { makeUpFault } from './faults';

interface MakeUpDraft {
  operatorGuid: string;
  date: string;
  startTime?: string;
  endTime?: string;
  reason?: string;
  goodFriends: PickedPerson[];
  rule: ApplicationRule;
}

/** A clock text as "HH:mm"; what is no time leaves it empty. */
const clock = (day: string, time?: string | null) => {
  const moment = dayjs(`${day} ${time}`);
  return time && moment.isValid() ? moment.format('HH:mm') : undefined;
};

/** Applying for a punch that was forgotten; an earlier application may be its beginning. */
export default function SupplementCheckIn() {
  const { time, CheckInTime, CheckOutTime, auditReason, item } = useScreen<'SupplementCheckIn'>().params;
  const open = async (): Promise<MakeUpDraft> => {
    const { userGuid: operatorGuid } = await me();
    const rule = await KQApiService.GetOperatorRule({ OperatorGuid: operatorGuid });
    const date = time ?? companyToday();
    return {
      operatorGuid,
      date,
      startTime: clock(date, CheckInTime),
      endTime: clock(date, CheckOutTime),
      goodFriends: asPeople(item?.dayRecordGuarantDetailList ?? []),
      rule: rule ?? {},
    };
  };
  return (
    <RecordForm<MakeUpDraft>
      initial={open}
      top={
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
            { name: 'date', label: 'attendance.supplement_check_in_date', kind: 'date', readOnly: true },
            { name: 'startTime', label: '开始时间', kind: 'time' },
            { name: 'endTime', label: '结束时间', kind: 'time' },
          ],
        },
        {
          title: 'attendance.supplement_check_reason',
          fields: [
            {
              name: 'reason',
              label: 'attendance.supplement_check_reason',
              kind: 'memo',
              max: 200,
              placeholder: 'attendance.input_supplement_check_in_reason_placeholder',
            },
          ],
        },
        {
          title: '担保人员（至少1个）',
          when: ({ rule }) => rule.needSupport,
          fields: [{ name: 'goodFriends', label: '担保人员（至少1个）', kind: 'people', many: true }],
        },
      ]}
      check={makeUpFault}
      submitText="提交补卡"
      send={({ operatorGuid, date, startTime, endTime, reason, goodFriends }) =>
        KQApiService.ApplyDayRecord({
          operatorGuid,
          date,
          checkInTime: `${date} ${startTime}`,
          checkOutTime: endTime ? `${date} ${endTime}` : null,
          reason,
          goodFriends: friends(goodFriends),
        })
      }
      done={{
        toast: '补卡申请已提交',
        emit: KQEvents.SUPPLEMENT_CHECK_REFRESH,
        list: ({ date }) => void push('DayRecordReListByPage', { day: date }),
      }}
    />
  );
}
