/*
 * Loads one month of the user's own attendance and shows it as a count of days present, a strip of
 * coloured days and a row for each figure that isn't zero. The answer runs through figureRows,
 * which pairs each figure with its label, unit, colour and records; zero figures are gathered into
 * one closing sentence. The strip and the rows share markColours, so the squares beside the rows
 * serve as the strip's legend. Pressing a day's record opens the calendar on that day.
 */
import type { ReactNode } from 'react';
import { KQApiService } from '@/api/KQApiService';
import type { ApplicationRow, DayRow, MonthFigures } from '@/api/KQTypes';
import { me } from '@/api/me';
import { Card } from '@/components/Card';
import { MonthKey } from '@/components/ChosenKey';
import { Fold } from '@/components/Fold';
import { Missing } from '@/components/Missing';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useToday, useUntilChosen } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { useHeader } from '@/navigation/useScreen';
import { companyToday } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { isThere } from '@/utils/having';
import { many } from '@/utils/many';
import { punchTimes } from './dayState';
import { type DayMark, markColours, monthDays } from './monthDays';
import { SectionRow } from './SectionRow';
import { signWayLabel } from './signWays';

/**
 * The minutes are added only when they are a number other than zero and the caller gives words for
 * them: 20 late minutes end the note with "迟到 20 分钟", while absences and days off show the punch
 * times alone.
 */
const dayRows = (days?: DayRow[], note?: (minutes: number) => string) =>
  many(days).map((day) => (
    <SectionRow
      key={day.date}
      title={DateUtils.dayWords(day.date)}
      note={`${punchTimes(day)}${Number(day.minutes) && note ? ` ${note(Number(day.minutes))}` : ''}`}
      onPress={() => void push('StatisticalCheckCalendar', { currentDate: day.date })}
    />
  ));
const applicationRows = (applications?: ApplicationRow[]) =>
  many(applications).map(({ id, typeName, startTime, endTime, timeLength }) => {
    // The length is tested against undefined and not for truth, so a length of 0 still reads "0
    // 小时". A missing one becomes false and is dropped by the filter before the joining, which
    // leaves no stray comma.
    const facts = [DateUtils.span(startTime, endTime), timeLength !== undefined && `${timeLength} 小时`];
    return <SectionRow key={id} title={typeName} note={facts.filter(Boolean).join('，')} />;
  });

/** One's own attendance of a month: the figures, and the days and applications behind them. */
export default function StatisticalList() {
  const thisMonth = useToday().slice(0, 7);
  const [month, setMonth] = useUntilChosen(thisMonth);
  const loaded = useLoad(
    async () => {
      const { userGuid: operatorGuid } = await me();
      const answer = await KQApiService.MyKaoQin({ operatorGuid, date: month });
      // The calendar month serves as a fallback, for example 2027-03-01 to 2027-03-31. It is
      // spread before the answer so that a period given by the server replaces it; the heading,
      // the strip and isOver below all need both ends.
      const whole = { beginDate: `${month}-01`, endDate: dayjs(month).endOf('month').format('YYYY-MM-DD') };
      return isThere(answer) ? { ...whole, ...answer } : undefined;
    },
    { deps: [month] },
  );
  const { data: figures } = loaded;
  useHeader({
    right: {
      label: '月历',
      // A bare month of seven characters opens the calendar without choosing a day, unlike the
      // full date that dayRows passes.
      onPress: () => void push('StatisticalCheckCalendar', { currentDate: month }),
    },
  });

  // Where a month's days end before the calendar's, the running ones already belong to the next.
  const isOver = !!figures?.endDate && figures.endDate.slice(0, 10) < companyToday();
  // If March's period ends on the 25th, then from the 26th on this gives "2027-04" although the
  // calendar still says March. Until the figures are loaded it is the month in view, so the limit
  // never falls below that.
  const latest = isOver ? dayjs(month).add(1, 'month').format('YYYY-MM') : month;
  // The limit is the later of this month and latest. Sorting them as text works because both are
  // zero-padded "YYYY-MM". An old month such as 2027-01 gives 2027-02 as latest, and this month
  // wins.
  const head = (
    <div className="flex flex-wrap items-center gap-x-2">
      <MonthKey month={month} onMonth={setMonth} max={[thisMonth, latest].sort().at(-1)} />
      {figures && (
        <span className="type-13 text-soft">
          {DateUtils.dayWords(figures.beginDate)} – {DateUtils.dayWords(figures.endDate)}
        </span>
      )}
    </div>
  );
  // This return must stay below all the hooks, since React needs the same hooks on every render.
  // The month key is part of it, so one can leave a month that has no figures.
  if (!figures)
    return (
      <Page>
        {head}
        <Missing of={loaded} place="page" empty="这个月没有考勤记录" />
      </Page>
    );
  // Of a figure that isn't told nobody can say that there was none.
  const rows = figureRows(figures).filter(({ value }) => value !== undefined);
  // Zeros of 迟到, 早退 and 缺勤 read "这个月没有迟到、早退和缺勤。" below. When every told figure is zero, one
  // general sentence replaces the list.
  const none = rows.filter(({ value }) => !Number(value)).map(({ label }) => label);
  return (
    <Page>
      {head}
      <Card>
        <p className="type-15 flex items-center gap-2">
          <Mark of="came" />
          出勤
        </p>
        <p className="type-52 leading-[1.15] font-semibold">
          {figures.workDay ?? '--'}
          <span className="type-17 ml-1 font-normal text-soft">天</span>
        </p>
        <DayStrip figures={figures} />
      </Card>
      <Card className="px-4 py-1 empty:hidden">
        {rows
          .filter(({ value }) => Number(value))
          .map(({ label, value, unit, mark, records }) => (
            <Fold key={label} inCard sign={<Mark of={mark} />} title={label} figure={value} unit={unit}>
              {records}
            </Fold>
          ))}
      </Card>
      {none.length > 0 && (
        <p className="type-13 px-4 pt-1 text-soft">
          {none.length === rows.length
            ? '这个月还没有考勤记录。'
            : `这个月没有${none.length > 1 ? `${none.slice(0, -1).join('、')}和${none.at(-1)}` : none[0]}。`}
        </p>
      )}
    </Page>
  );
}

interface FigureRow {
  label: string;
  /**
   * May be undefined at run time in spite of its type, when the answer lacks the figure; the
   * component filters such rows out before it sorts the rest into shown and zero.
   */
  value: number;
  unit: string;
  /**
   * A row without one still gets its square, only without a colour, so the titles stay in line.
   */
  mark?: DayMark;
  /** The days or applications behind the figure. */
  records?: ReactNode[];
}

/** The figures of a month in the order in which they matter. */
const figureRows = (figures: MonthFigures): FigureRow[] => [
  {
    label: '迟到',
    value: figures.late,
    unit: '次',
    mark: 'late',
    records: dayRows(figures.lateResultList, (minutes) => `迟到 ${DateUtils.lasting(minutes)}`),
  },
  {
    label: '早退',
    value: figures.leave,
    unit: '次',
    mark: 'late',
    records: dayRows(figures.leaveResultList, (minutes) => `早退 ${DateUtils.lasting(minutes)}`),
  },
  {
    label: '缺勤',
    value: figures.absenteeism,
    unit: '天',
    mark: 'absent',
    records: dayRows(figures.absenteeismList),
  },
  { label: '补卡', value: figures.retroactiveNumber, unit: '次', records: applicationRows(figures.retroactiveList) },
  {
    label: '请假',
    value: figures.proposal,
    unit: '小时',
    mark: 'away',
    records: applicationRows(figures.proposalResultList),
  },
  { label: '加班', value: figures.overWork, unit: '小时', records: applicationRows(figures.overWorkResultList) },
  { label: '可调休', value: figures.syOverWork, unit: '小时' },
  { label: '外出', value: figures.outTimes, unit: '次', mark: 'away', records: applicationRows(figures.outResultList) },
  { label: '出差', value: figures.tripDay, unit: '天', mark: 'away', records: applicationRows(figures.tripResultList) },
  {
    label: '外勤签到',
    value: figures.outSignTimes,
    unit: '次',
    records: many(figures.outSignResultList).map(({ signTime, signWay, placeName }) => (
      <SectionRow
        key={signTime}
        title={placeName}
        note={[DateUtils.timeWords(signTime), signWayLabel(signWay)].filter(Boolean).join(' ')}
      />
    )),
  },
  { label: '休息', value: figures.vacationDay, unit: '天', mark: 'rest', records: dayRows(figures.vacationList) },
  { label: '打卡记录', value: figures.workDay, unit: '天', records: dayRows(figures.dayRecordList) },
];

/** The key to the strip of days: the colour that the rows below explain. */
const Mark = ({ of }: { of?: DayMark }) => (
  <span aria-hidden className={`box-12 rounded-[3px] ${of ? markColours[of] : ''}`} />
);

/**
 * A Monday gets extra space before it so that the weeks stand apart, but not as the first day: in
 * March 2027 the 1st has none, the 8th and the 15th do. The strip is hidden from screen readers
 * because the rows below tell the same in words.
 */
const DayStrip = ({ figures }: { figures: MonthFigures }) => (
  <div aria-hidden className="mt-3 flex gap-[3px]">
    {monthDays(figures).map(({ date, mark }, index) => (
      <span
        key={date}
        className={`h-6 flex-1 rounded-[3px] ${mark ? markColours[mark] : 'bg-fill'} ${index && dayjs(date).day() === 1 ? 'ml-1' : ''}`}
      />
    ))}
  </div>
);
