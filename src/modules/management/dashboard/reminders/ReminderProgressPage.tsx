import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { AppEventNames } from '@/events/app';
import { DashboardApi } from '../api';
import { ReminderProgress } from './ReminderProgress';

export default function ReminderProgressPage() {
  const reminder = useLoad(() => DashboardApi.GetLatestReminder(), {
    events: [AppEventNames.CATCH_UP],
    reloadOnFocus: true,
  });
  return (
    <Page onRefresh={reminder.reload}>
      <ReminderProgress reminder={reminder} />
    </Page>
  );
}
