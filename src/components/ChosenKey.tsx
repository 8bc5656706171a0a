import { ChevronDown } from 'lucide-react';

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
    <ChevronDown aria-hidden className="box-20" strokeWidth={1.9} />
  </button>
);
