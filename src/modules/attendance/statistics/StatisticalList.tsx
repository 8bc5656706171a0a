import dayjs from 'dayjs';
import { ChevronDown } from 'lucide-react';
import { useState } from 'react';
import { KQApiService } from '@/api/KQApiService';
import type { ApplicationRow, DayRow } from '@/api/KQTypes';
import { me } from '@/api/me';
import { Card } from '@/components/Card';
import { Bones, EmptyView, FailedView } from '@/components/EmptyView';
import { pickDate } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { navigate } from '@/navigation/NavigationService';
import { useHeader } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { attendanceChanges } from '../events';
import { punchTimes } from './dayState';
import { Section, SectionRow } from './Section';
import { signWayLabel } from './signWays';

const thisMonth = () => dayjs().format('YYYY-MM');
const dayWords = (date: string) => dayjs(date).format('M月D日');

const dayRows = (days: DayRow[] = [], note?: (minutes: number) => string) =>
  days.map((day) => (
    <SectionRow
      key={day.date}
      title={dayWords(day.date)}
      note={`${punchTimes(day)}${day.minutes && note ? ` ${note(day.minutes)}` : ''}`}
      onPress={() => void navigate('StatisticalCheckCalendar', { currentDate: day.date })}
    />
  ));
const applicationRows = (applications: ApplicationRow[] = []) =>
  applications.map(({ id, typeName, startTime, endTime, timeLength }) => (
    <SectionRow
      key={id}
      title={typeName}
      note={`${dayjs(startTime).format('M月D日 HH:mm')} – ${dayjs(endTime).format('M月D日 HH:mm')}，${timeLength} 小时`}
    />
  ));

/** One's own attendance of a month: the figures, and the days and applications behind them. */
export default function StatisticalList() {
  const [month, setMonth] = useState(thisMonth);
  const {
    data: figures,
    loading,
    failed,
    reload,
  } = useLoad(
    async () => {
      const { userGuid: operatorGuid } = await me();
      const answer = await KQApiService.MyKaoQin({ operatorGuid, date: month });
      return answer?.beginDate ? answer : undefined;
    },
    { deps: [month], events: attendanceChanges },
  );
  useHeader({
    right: {
      label: '月历',
      onPress: () => void navigate('StatisticalCheckCalendar', { currentDate: month }),
    },
  });

  const chooseMonth = async () => {
    const chosen = await pickDate({ value: `${month}-01`, precision: 'month', max: dayjs().format('YYYY-MM-DD') });
    if (chosen) setMonth(chosen);
  };
  const head = (
    <button type="button" onClick={chooseMonth} className="flex min-h-11 flex-wrap items-center gap-x-2 px-1 text-left">
      <span className="type-22 font-semibold">{dayjs(`${month}-01`).format('YYYY年M月')}</span>
      <ChevronDown className="box-20" strokeWidth={1.9} />
      {figures && (
        <span className="type-13 text-soft">
          {figures.beginDate} ~ {figures.endDate}
        </span>
      )}
    </button>
  );
  if (!figures)
    return (
      <Page>
        {head}
        {loading ? (
          <Bones count={4} />
        ) : failed ? (
          <FailedView error={failed} onRetry={reload} />
        ) : (
          <EmptyView title="这个月没有考勤记录" />
        )}
      </Page>
    );
  const heroes = [
    ['出勤', figures.workDay, '天'],
    ['迟到', figures.late, '次'],
    ['早退', figures.leave, '次'],
    ['缺勤', figures.absenteeism, '天'],
  ] as const;
  return (
    <Page onRefresh={reload}>
      {head}
      <Card>
        <dl className="grid grid-cols-[repeat(auto-fit,minmax(calc(72px*var(--font-scale)),1fr))] gap-y-3">
          {heroes.map(([label, value, unit]) => (
            <div key={label} className="flex flex-col-reverse">
              <dt className="type-13 text-soft">{label}</dt>
              <dd className="type-28 leading-tight font-semibold">
                {value}
                <span className="type-13 ml-0.5 font-normal text-soft">{unit}</span>
              </dd>
            </div>
          ))}
        </dl>
      </Card>
      <Card title="考勤明细" className="px-4 pt-4 pb-1">
        <Section title="出勤" figure={`${figures.workDay} 天`}>
          {dayRows(figures.dayRecordList)}
        </Section>
        <Section title="迟到" figure={`${figures.late} 次`}>
          {dayRows(figures.lateResultList, (minutes) => `迟到 ${DateUtils.lasting(minutes)}`)}
        </Section>
        <Section title="早退" figure={`${figures.leave} 次`}>
          {dayRows(figures.leaveResultList, (minutes) => `早退 ${DateUtils.lasting(minutes)}`)}
        </Section>
        <Section title="缺勤" figure={`${figures.absenteeism} 天`}>
          {dayRows(figures.absenteeismList)}
        </Section>
        <Section title="休息" figure={`${figures.vacationDay} 天`}>
          {dayRows(figures.vacationList)}
        </Section>
      </Card>
      <Card title="申请与外勤" className="px-4 pt-4 pb-1">
        <Section title="补卡" figure={`${figures.retroactiveNumber} 次`}>
          {applicationRows(figures.retroactiveList)}
        </Section>
        <Section title="请假" figure={`${figures.proposal} 小时`}>
          {applicationRows(figures.proposalResultList)}
        </Section>
        <Section title="加班" figure={`${figures.overWork} 小时`}>
          {applicationRows(figures.overWorkResultList)}
        </Section>
        <Section title="可调休" figure={`${figures.syOverWork} 小时`} />
        <Section title="外出" figure={`${figures.outTimes} 次`}>
          {applicationRows(figures.outResultList)}
        </Section>
        <Section title="出差" figure={`${figures.tripDay} 天`}>
          {applicationRows(figures.tripResultList)}
        </Section>
        <Section title="外勤签到" figure={`${figures.outSignTimes} 次`}>
          {(figures.outSignResultList ?? []).map(({ signTime, signWay, placeName }) => (
            <SectionRow
              key={signTime}
              title={placeName}
              note={`${dayjs(signTime).format('M月D日 HH:mm')} ${signWayLabel(signWay)}`}
            />
          ))}
        </Section>
      </Card>
    </Page>
  );
}
