/*
 * Loads one day of the signed-in person and turns it into rows: punches with lateness, hours,
 * applications and outside sign-ins. Whether the two punch rows appear depends on the date, the
 * punches and the reasons for being away. The button below hands the day and its record to
 * openMakeUp.
 */
import type { ApplicationRow } from '@/api/KQTypes';
import { me } from '@/api/me';
import { Card } from '@/components/Card';
import { Bones, RetryRow } from '@/components/EmptyView';
import { Facts } from '@/components/FormRow';
import { NorBtn } from '@/components/NorBtn';
import { useLoad } from '@/components/useLoad';
import { translate } from '@/translations';
import { companyToday } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import { many } from '@/utils/many';
import { hourMinute, makeUpLabel } from '../clock/day';
import { openMakeUp } from '../clock/makeUp';
import { StatisticsApi } from './api';

/**
 * One line for each application, with missing parts dropped; no applications give an empty string.
 */
const applicationWords = (applications?: ApplicationRow[]) =>
  many(applications)
    .map(({ typeName, startTime, endTime }) => [typeName, DateUtils.span(startTime, endTime)].filter(Boolean).join(' '))
    .join('\n');

/** A day of one's own: the punches, what explains them, and the way to put them right. */
export const DayCard = ({ day }: { day: string }) => {
  // The person's own id has to be known first, as the request is made with it.
  const { data, failed, reload } = useLoad(async () => {
    const { userGuid: operatorGuid } = await me();
    return StatisticsApi.MyKaoQinDetailByDate({ operatorGuid, date: day }, { timeout: 60_000 });
  });
  if (!data)
    return failed ? (
      <RetryRow error={failed} text="这一天没有加载出来，点此重试" onRetry={reload} />
    ) : (
      <Bones count={1} />
    );

  const { dayRecordDetail: record, IsVacation, timeSignLength } = data;
  const { checkInTime, checkOutTime, auditStates } = record?.dayRecord ?? {};
  // A missing punch reads 未打卡. The fault is added after a comma only for more than 0 minutes; null
  // counts as 0.
  const time = (punch: string | null | undefined, fault: string, minutes = 0) =>
    [hourMinute(punch) || '未打卡', Number(minutes) > 0 && `${fault} ${DateUtils.lasting(minutes)}`]
      .filter(Boolean)
      .join('，');
  // Compared as text, which matches the order of dates only while both are written like
  // 2027-03-09.
  const isFuture = day > companyToday();
  // Overtime is left out on purpose of the test: it does not excuse a missing punch.
  const isAway = IsVacation || [data.proposal, data.attendanceOut, data.trip].some((list) => many(list).length);
  // A day off without punches shows no punch rows, one with a single punch shows both, and a
  // working day without punches shows 未打卡 twice.
  const expected = !isFuture && !!(checkInTime || checkOutTime || !isAway);
  return (
    <Card title={DateUtils.dayWords(day)} note={IsVacation ? '休息日' : record?.absenteeism ? '缺勤' : undefined}>
      <Facts
        rows={[
          expected && ['上班', time(checkInTime, '迟到', record?.late)],
          expected && ['下班', time(checkOutTime, '早退', record?.leave)],
          Number(timeSignLength) > 0 && ['在岗', `${timeSignLength} 小时`],
          ['请假', applicationWords(data.proposal)],
          ['加班', applicationWords(data.overWork)],
          ['外出', applicationWords(data.attendanceOut)],
          ['出差', applicationWords(data.trip)],
          [
            '外勤签到',
            many(data.attendanceOutSign)
              .map(({ signTime, placeName }) => [hourMinute(signTime), placeName].filter(Boolean).join(' '))
              .join('\n'),
          ],
        ]}
      />
      {!isFuture && (
        <NorBtn
          text={translate(makeUpLabel(auditStates))}
          look="plain"
          className="mt-4 w-full"
          onPress={() => openMakeUp(day, record?.dayRecord)}
        />
      )}
    </Card>
  );
};
