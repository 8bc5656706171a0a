/*
 * Shows appointments by day, week or month, all steered by one chosen day. That day and the view
 * give the range that useSchedules loads, and the loaded rows are then split into sections for
 * ScheduleRows. Changing the view keeps the day, so the person stays at the same place in the
 * calendar. Appointments without a day get a section of their own in all three views.
 */
import { ChevronLeft, ChevronRight, Plus } from 'lucide-react';
import { useState } from 'react';
import { ChosenKey } from '@/components/ChosenKey';
import { DayStrip, weekOf } from '@/components/DayStrip';
import { EmptyView } from '@/components/EmptyView';
import { IconKey } from '@/components/IconKey';
import { Missing } from '@/components/Missing';
import { MonthCalendar } from '@/components/MonthCalendar';
import { NorBtn } from '@/components/NorBtn';
import { pickDay } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { Segments } from '@/components/Segments';
import { useToday, useUntilChosen } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { ScheduleRows } from './ScheduleRows';
import { hasNoDay, isOn } from './schedule';
import { useSchedules } from './useSchedules';

/**
 * The first word of a pair is the value kept in state, the second its label; `as const` lets the
 * state's type be drawn from these values.
 */
const views = [
  ['day', '日'],
  ['week', '周'],
  ['month', '月'],
] as const;
const { dayWords, weekday } = DateUtils;

/** An executive's own appointments: those of a day, of a whole week, or of a day chosen from its month. */
export default function ScheduleListPage() {
  const [view, setView] = useState<(typeof views)[number][0]>('day');
  const today = useToday();
  const [day, setDay] = useUntilChosen(today, useScreen<'ScheduleListPage'>().params.day);
  const week = weekOf(day);
  const month = day.slice(0, 7);
  // The day view loads its whole week too, because the strip above marks the other days by their
  // appointments. The month view loads from the first to the last day: 2027-02-10 gives 2027-02-01
  // to 2027-02-28.
  const [first, last] =
    view === 'month' ? [`${month}-01`, dayjs(day).endOf('month').format('YYYY-MM-DD')] : [week[0]!, week[6]!];
  // What is left in `loaded` goes to Missing, which stands in when there are no sections to show.
  const { schedules, saving, reorder, lock, top, remove, ...loaded } = useSchedules(first, last);

  // Serves the sections as well as the marks in the strip and the month, so both follow the same
  // rule.
  const onDay = (date: string) => schedules.filter((schedule) => isOn(schedule, date));
  // The week view makes up to seven sections, the others one for the chosen day. Sections without
  // rows are dropped, so an empty `lists` means there is nothing at all to show. `title` is false
  // outside the week view, which leaves out the heading while `name` still labels the section.
  const lists = [
    ...(view === 'week' ? week : [day]).map((date) => ({
      name: dayWords(date),
      title: view === 'week' && `${weekday(date)} ${dayWords(date)}`,
      rows: onDay(date),
    })),
    { name: '时间待定', title: '时间待定', rows: schedules.filter(hasNoDay) },
  ].filter(({ rows }) => rows.length);
  // Moves by whole weeks and so keeps the weekday: from 2027-03-09, 1 leads to 2027-03-16 and -1
  // to 2027-03-02.
  const turn = (weeks: number) => setDay(dayjs(day).add(weeks, 'week').format('YYYY-MM-DD'));

  // Closing the day picker without a choice keeps the current day. Turning the month always
  // chooses a day in it: if today is 2027-03-09, going to 2027-03 selects that day, and going to
  // 2027-04 selects 2027-04-01. The hint about dragging appears only if some section has two rows
  // or more, since rows are sorted within their section.
  return (
    <>
      <div className="flex flex-none flex-wrap items-center justify-between gap-x-2 px-3 pb-1">
        {view === 'week' ? (
          <span className="flex items-center">
            <IconKey label="上一周" icon={ChevronLeft} onPress={() => turn(-1)} />
            <h2 className="type-17 font-semibold">{DateUtils.daysWords(first, last)}</h2>
            <IconKey label="下一周" icon={ChevronRight} onPress={() => turn(1)} />
          </span>
        ) : view === 'day' ? (
          <ChosenKey
            text={dayjs(day).format('YYYY年M月')}
            onPress={async () => setDay((await pickDay({ title: '选择日期', value: day })) ?? day)}
          />
        ) : (
          <span />
        )}
        <Segments onPage choices={views} value={view} onChange={setView} />
      </div>
      {view === 'day' && <DayStrip days={week} value={day} onChange={setDay} mark={(date) => onDay(date).length} />}
      <Page
        className="!px-0 !pt-0 !pb-0"
        footer={<NorBtn text="新日程" icon={<Plus className="box-20" />} opens={() => push('AddSchedulePage', {})} />}
      >
        {view === 'month' && (
          <div className="px-3">
            <MonthCalendar
              month={month}
              onMonth={(next) => setDay(today.startsWith(next) ? today : `${next}-01`)}
              selected={day}
              onSelect={setDay}
              mark={(date) => (onDay(date).length ? 'running' : undefined)}
            />
          </div>
        )}
        <div
          className={`wide sides-0 flex flex-1 flex-col bg-card pt-1 ${view === 'day' ? 'rounded-t-l' : 'rounded-l shadow-card'}`}
        >
          {lists.map(({ name, title, rows }) => (
            <section key={name} aria-label={name}>
              {title && <h3 className="type-13 bg-page px-4 py-2 font-semibold text-soft">{title}</h3>}
              <ScheduleRows schedules={rows} onReorder={reorder} {...{ saving, lock, top, remove }} />
            </section>
          ))}
          {lists.some(({ rows }) => rows.length > 1) && (
            <p role="status" className="type-13 py-3 text-center text-mute">
              {saving ? '正在保存排序…' : '长按卡片拖拽排序'}
            </p>
          )}
          {!lists.length && (
            <Missing
              of={loaded}
              place="page"
              empty={<EmptyView title={view === 'week' ? '这一周没有日程' : '这一天没有日程'} />}
            />
          )}
        </div>
      </Page>
    </>
  );
}
