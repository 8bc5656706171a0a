/*
 * Shows a reminder with the number of pay slips that wait, and opens their list when pressed. It
 * draws nothing unless there is both a count and a way to open the list.
 */
import { ChevronRight, MessageSquareText } from 'lucide-react';
import { Card } from '@/components/Card';
import { Tile } from '@/components/Tile';
import { useLoad } from '@/components/useLoad';
import { slipsToConfirm } from '@/modules/salary/public';
import { useOpener } from '@/navigation/useRoutes';

/** What the person still has to do: their pay slips that wait for a signature. Nothing while there are none. */
export default function HomeMessageWidget() {
  const open = useOpener('PaySlipHistoryList');
  const { data: slips } = useLoad(slipsToConfirm);
  // A count of 0 hides the card, as does one that hasn't come or couldn't be loaded: this reminder
  // has neither bones nor a failed card.
  if (!open || !slips) return null;
  return (
    <Card className="px-4 py-3">
      <h2 className="type-17 flex items-center gap-3 font-semibold">
        <Tile icon={MessageSquareText} hue="people" />
        待办提醒
      </h2>
      <button
        type="button"
        onClick={() => open()}
        className="type-15 flex min-h-11 w-full items-center gap-2 text-left active:opacity-60"
      >
        <span aria-hidden className="size-1.5 flex-none rounded-full bg-action" />
        <span className="min-w-0 flex-1">{slips === 1 ? '一' : `${slips} `}条工资条待确认</span>
        <ChevronRight className="box-20 text-mute" />
      </button>
    </Card>
  );
}
