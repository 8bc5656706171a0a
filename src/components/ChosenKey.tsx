import { ChevronDown } from 'lucide-react';
import { DateUtils } from '@/utils/DateUtils';
import { pickDate } from './overlay/dialogs';

interface ChosenKeyProps {
  /** What the page is about now: a month, a day, one of several records. */
  text: string;
  /** Lets the user choose another. */
  onPress: () => unknown;
}

/** What is shown now, to be changed by a press. */
export const ChosenKey = ({ text, onPress }: ChosenKeyProps) => (
  <button
    type="button"
    onClick={() => void onPress()}
    className="type-17 flex min-h-11 items-center gap-1 px-1 font-semibold"
  >
    {text}
    <ChevronDown aria-hidden className="box-20" />
  </button>
);

interface MonthKeyProps {
  /** "2027-03". */
  month: string;
  onMonth: (month: string) => void;
  title?: string;
  /** In place of the month's name, such as "this month". */
  text?: string;
  min?: string;
  max?: string;
}

/** The month that a page is about. */
export const MonthKey = ({ month, onMonth, title = '选择月份', text, min, max }: MonthKeyProps) => {
  const pick = async () => {
    const picked = await pickDate({ title, value: month, precision: 'month', min, max });
    if (picked) onMonth(picked);
  };
  return <ChosenKey text={text ?? DateUtils.valueWords(month)} onPress={pick} />;
};
