import { useState } from 'react';
import { MonthCalendar } from '@/components/MonthCalendar';
import { NorBtn } from '@/components/NorBtn';
import { Sheet } from '@/components/overlay/Sheet';
import { Segments } from '@/components/Segments';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';

interface DateAmPmPickerProps {
  visible: boolean;
  /** The day that is chosen at first. */
  date: Date;
  /** Gets the day, a picked one as its start in UTC, and "上午" or "下午" in the user's language. */
  okPress: (date: Date, half: string) => void;
  onClose: () => void;
}

/** A day and one of its halves, for forms that count in half days. Hidden and shown again, it keeps what was chosen. */
export function DateAmPmPicker({ visible, date, okPress, onClose }: DateAmPmPickerProps) {
  const [chosen, setChosen] = useState({ day: dayjs(date).format('YYYY-MM-DD'), date });
  const [isAfternoon, setAfternoon] = useState(false);
  const [month, setMonth] = useState(dayjs(date).format('YYYY-MM'));
  const [tab, setTab] = useState<'day' | 'half'>('day');
  const halves = [translate('attendance.morning'), translate('attendance.afternoon')] as const;
  const half = halves[isAfternoon ? 1 : 0];
  return (
    <Sheet
      visible={visible}
      title={
        <Segments
          choices={[
            ['day', DateUtils.dayWords(chosen.day)],
            ['half', half],
          ]}
          value={tab}
          onChange={setTab}
        />
      }
      onClose={onClose}
      footer={<NorBtn text={translate('platform.confirm')} onPress={() => okPress(chosen.date, half)} />}
    >
      {tab === 'day' ? (
        <div className="px-3">
          <MonthCalendar
            steady
            month={month}
            onMonth={setMonth}
            selected={chosen.day}
            onSelect={(day) => setChosen({ day, date: new Date(day) })}
          />
        </div>
      ) : (
        <div role="radiogroup" className="flex flex-wrap gap-2 px-4 py-2">
          {halves.map((name) => (
            <button
              key={name}
              type="button"
              role="radio"
              aria-checked={name === half}
              onClick={() => setAfternoon(name !== halves[0])}
              className={`type-17 min-h-14 flex-1 rounded-m ${name === half ? 'bg-picked font-semibold text-link ring-2 ring-select ring-inset' : 'bg-page'}`}
            >
              {name}
            </button>
          ))}
        </div>
      )}
    </Sheet>
  );
}
