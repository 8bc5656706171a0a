/*
 * Draws the dashboard's head: a ring of how many reminders are read, and the button that sends
 * them. A press goes through useSureSend, which is given a way to ask for the latest batchId,
 * since an answer may be lost although the reminder went out. After an unsure press the next one
 * settles that question instead of sending again. Once a press is done, the parent hears of it
 * through onSent, and the button says so for a while.
 */
import { BellRing, Check, ChevronDown } from 'lucide-react';
import { useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { quiet } from '@/api/Request';
import { Ring } from '@/components/charts/Ring';
import { NorBtn } from '@/components/NorBtn';
import type { useLoad } from '@/components/useLoad';
import { useSayOnPage } from '@/components/useSayOnPage';
import { type Fate, useSureSend } from '@/components/useSureSend';
import { push } from '@/navigation/NavigationService';
import { untilRead } from '@/navigation/presses';
import { DashboardApi } from './api';
import { countsOf, type ReminderBatch } from './reminders/reminder';

/** What became of a press whose answer was lost. */
const lostWords: Record<Exclude<Fate, 'done'>, string> = {
  lost: '刚才没有催办成功，请再按一次',
  unsure: '没有收到回音，还不知道催办有没有发出',
};

interface ReminderHeadProps {
  /**
   * The parent's own load, not a copy: when it reloads after onSent, the ring gets the new counts.
   */
  reminder: ReturnType<typeof useLoad<ReminderBatch | undefined>>;
  onSent: () => void;
}

/** One press urges everybody who is responsible for an anomaly; the ring says how many have read it. */
export const ReminderHead = ({ reminder, onSent }: ReminderHeadProps) => {
  const [unfolded, setUnfolded] = useState(true);
  const [sent, setSent] = useState(false);
  // An empty batch stands in until there is one, so the ring gets numbers from countsOf; its
  // figure still depends on reminder.data and stays away until then.
  const { total, read } = countsOf(reminder.data ?? {});

  // Asks the server afresh, because the reminder in the props may be older than the press. Where
  // there is no batch, the answer is an empty text and not undefined.
  const { unsure, settle, send } = useSureSend(
    async () => (await DashboardApi.GetLatestReminder(quiet))?.batchId ?? '',
  );
  const sayOnPage = useSayOnPage();
  const [fate, setFate] = useState<Fate>('done');

  const urge = () =>
    DashboardApi.OneClickReminder(undefined).catch((error) => {
      // An ApiException that is no refusal is put into words on this page; refusals and other
      // errors are just passed on.
      if (error instanceof ApiException && !error.isRefusal) sayOnPage(error);
      // Thrown again so that useSureSend learns of the failure too; swallowed here, it would look
      // like an answered request.
      throw error;
    });
  async function handleBoost() {
    // Takes away the words about the previous press while this one runs.
    setFate('done');
    // Settling comes first after an unsure press, so that people aren't urged a second time by a
    // reminder that did go out.
    const next = await (unsure ? settle() : send(urge));
    setFate(next);
    // For a lost or unsure press the words below the button are all that happens: the view stays,
    // and nothing claims a sending.
    if (next !== 'done') return;
    setSent(true);
    // Comes before the wait, so the progress appears right away while the button still shows that
    // the reminder was sent.
    onSent();
    await untilRead();
    setSent(false);
  }

  return (
    <section
      aria-label="催办"
      className="flex flex-none flex-wrap items-center gap-x-5 gap-y-3 bg-ink wide sides-5 pt-1 pb-14 text-white"
    >
      {unfolded && (
        <button
          type="button"
          aria-label={reminder.data ? `${total} 条催办中 ${read} 条已读，看催办进度` : '看催办进度'}
          onClick={() => push('ReminderProgressPage')}
          className="flex-none active:opacity-80"
        >
          <Ring
            size={112}
            whole={total}
            shares={[{ label: '已读', value: read, colour: 'text-sales' }]}
            figure={reminder.data && read}
            rest={reminder.data && `/${total}`}
          >
            已读
          </Ring>
        </button>
      )}
      <div className="flex-1 basis-[10em]">
        <button
          type="button"
          aria-expanded={unfolded}
          aria-label={unfolded ? '收起全域经营评分' : '展开全域经营评分'}
          onClick={() => setUnfolded(!unfolded)}
          className="type-13 flex min-h-11 items-center gap-1 text-on-ink"
        >
          全域经营 · 一键掌控
          <ChevronDown aria-hidden className={`box-16 ${unfolded ? 'rotate-180' : ''}`} />
        </button>
        <NorBtn
          text={sent ? '已催办' : unsure ? '看看有没有发出' : '一键催办'}
          icon={sent ? <Check className="box-20" strokeWidth={2.4} /> : <BellRing className="box-20" strokeWidth={2} />}
          onPress={handleBoost}
          className="type-17 min-h-14 w-full"
        />
        <p role="status" className="type-13 mt-2 text-on-ink empty:hidden">
          {fate !== 'done' && lostWords[fate]}
        </p>
      </div>
    </section>
  );
};
