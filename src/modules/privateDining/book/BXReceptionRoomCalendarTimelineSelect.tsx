/*
 * Lets the user choose a day and a start and end time for a room, then hands them back as one
 * `ChosenTime` to the screen that asked. The chosen day decides which slots are loaded, and those
 * slots feed the clash check, the proposed start time and the timeline. Start and end only become
 * a `time` once both are set, and confirming answers with it only when nothing stands against it.
 */
import { CalendarDays } from 'lucide-react';
import { useState } from 'react';
import { DayStrip, daysFrom } from '@/components/DayStrip';
import { MomentBox, MomentBoxes } from '@/components/form/MomentBox';
import { usePersistedState } from '@/components/form/usePersistedState';
import { Missing } from '@/components/Missing';
import { NorBtn } from '@/components/NorBtn';
import { pickDay, pickTime } from '@/components/overlay/dialogs';
import { BottomBar } from '@/components/Page';
import { Reason } from '@/components/Reason';
import { useLoad } from '@/components/useLoad';
import { useToday } from '@/components/useToday';
import { useAnswer } from '@/navigation/answers';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import { BXApiService } from '../api';
import { DayTimeline } from './DayTimeline';
import { compareDate, mealEnd, mealTime, timeOn } from './slots';

const DAYS = 14;

/** Chooses a day and its hours for a room, beside what others have booked. */
export default function BXReceptionRoomCalendarTimelineSelect() {
  const { item, dinnerDate, applicationTimeErr } = useScreen<'BXReceptionRoomCalendarTimelineSelect'>().params;
  const answer = useAnswer<'BXReceptionRoomCalendarTimelineSelect'>();
  const today = useToday();
  const [chosen, setSelectedDate] = usePersistedState('day', dinnerDate, { answers: true });
  // Days are compared as "2027-03-09" strings, whose alphabetical order is also their order in
  // time. A handed-over or stored day that isn't later than today gives today, so no past day is
  // loaded or answered.
  const selectedDate = chosen && chosen > today ? chosen : today;
  const [start, setStart] = usePersistedState('start', '', { answers: true });
  const [end, setEnd] = usePersistedState('end', '', { answers: true });
  /** What was missing when the key was pressed. */
  const [missing, setMissing] = useState('');
  const loaded = useLoad(
    () => BXApiService.GetCafeteriaUseTimeByGuid({ cafeteriaGuid: item.id, inputDate: selectedDate }),
    { deps: [selectedDate] },
  );
  const { data } = loaded;
  const pick = async () => {
    const day = await pickDay({ title: '用餐日期', value: selectedDate, min: today });
    if (day) setSelectedDate(day);
  };
  useHeader({ title: told`${item.name}的时间`, right: { label: '选择日期', icon: CalendarDays, onPress: pick } });

  const time = start && end ? timeOn(selectedDate, start, end) : undefined;
  // Stays empty until the slots have loaded, so an unchecked time would look free; that is why the
  // confirm button is disabled without `data`.
  const clash = time && data && compareDate(data, time);
  const fault = clash || missing;
  // Either hour changing clears the note about a missing one. A clash needs no clearing, since it
  // is worked out anew on each render.
  const change = (set: (time: string) => void) => (next: string) => {
    setMissing('');
    set(next);
  };
  const done = () => {
    // Without a `time` at least one hour is empty. The start is asked for first, as the end can't
    // be chosen before it.
    if (!time) return setMissing(start ? '请选择结束时间' : '请选择开始时间');
    if (!clash) answer(time);
  };
  // A day picked from the calendar may lie beyond these 14 days; the strip then begins at that day
  // instead, so the selected day stays in view.
  const strip = daysFrom(today, DAYS);
  return (
    <>
      <DayStrip
        days={strip.includes(selectedDate) ? strip : daysFrom(selectedDate, DAYS)}
        value={selectedDate}
        onChange={setSelectedDate}
      />
      <main className="wide sides-0 min-h-0 flex-1 overflow-y-auto overscroll-contain rounded-t-l bg-card pt-2">
        {applicationTimeErr && !time && (
          <p className="type-15 px-4 pt-2 text-warm">申请单上的时间订不到了，请另选一个。</p>
        )}
        <MomentBoxes>
          <MomentBox
            label="开始时间"
            value={start}
            pick={() => pickTime({ title: '开始时间', value: start || (data && mealTime(selectedDate, data)) })}
            mayChange={() => true}
            onChange={change(setStart)}
          />
          <MomentBox
            label="结束时间"
            value={end}
            pick={() => pickTime({ title: '结束时间', value: end || mealEnd(start), min: start })}
            mayChange={() => {
              // The end picker takes its proposal and its minimum from the start, so it stays shut
              // until there is one.
              if (!start) ToastUtils.show(translate('attendance.select_start_time_first_tips'));
              return !!start;
            }}
            onChange={change(setEnd)}
          />
        </MomentBoxes>
        {fault && <Reason className="px-4 py-1">{fault}</Reason>}
        <div className="px-4 pt-4">
          {data ? <DayTimeline slots={data} chosen={time} clashes={!!clash} /> : <Missing of={loaded} place="page" />}
        </div>
      </main>
      <BottomBar>
        <NorBtn text={translate('platform.take')} btnDisabled={!data} onPress={done} className="min-h-12" />
      </BottomBar>
    </>
  );
}
