/*
 * Loads the latest reminder and gives its progress a page of its own, without a key to close it.
 */
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { DashboardApi } from '../api';
import { ReminderProgress } from './ReminderProgress';

export default function ReminderProgressPage() {
  const reminder = useLoad(() => DashboardApi.GetLatestReminder());
  return (
    <Page>
      <ReminderProgress reminder={reminder} />
    </Page>
  );
}
