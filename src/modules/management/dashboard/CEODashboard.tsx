/*
 * Shows a head that sends reminders and, below it, either the board cards or the progress of the
 * latest reminder. That reminder is loaded here and shared by ReminderHead and ReminderProgress,
 * so both draw on the same batch. When the head reports a sending, the batch is loaded again and
 * the view turns to progress; closing it brings the cards back.
 */
import { useState } from 'react';
import { Band } from '@/components/Band';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { DashboardApi } from './api';
import { BoardCard } from './BoardCard';
import { boards } from './boards';
import { ReminderHead } from './ReminderHead';
import { ReminderProgress } from './reminders/ReminderProgress';

/** How the company stands at a glance, and one press that urges everybody who is responsible for what is amiss. */
export default function CEODashboard() {
  const { back } = useScreen();
  const [view, setView] = useState<'cards' | 'progress'>('cards');
  const reminder = useLoad(() => DashboardApi.GetLatestReminder());
  useHeader({ hidden: true });

  function showProgress() {
    // Not awaited, so the view changes at once while the new batch is still on its way.
    void reminder.reload();
    setView('progress');
  }
  return (
    <>
      <Band title="经营看板" onBack={back} />
      <Page className="!px-0 !pt-0">
        <ReminderHead reminder={reminder} onSent={showProgress} />
        <div className="-mt-9 flex flex-col gap-2 px-3">
          {view === 'progress' ? (
            <ReminderProgress reminder={reminder} onClose={() => setView('cards')} />
          ) : (
            boards.map((board) => <BoardCard key={board.title} {...board} />)
          )}
        </div>
      </Page>
    </>
  );
}
