/*
 * Shows a single reminder with its severity, its text and the anomaly that it comes from. Two
 * kinds of reader share it, told apart by employeeMode: the recipient's opening is reported to the
 * server, while the other reader sees who was urged and how delivery stands.
 */
import { changedBelow } from '@/api/changes';
import { quiet } from '@/api/Request';
import { Card } from '@/components/Card';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { Facts } from '@/components/FormRow';
import { Status } from '@/components/Status';
import { useScreen } from '@/navigation/useScreen';
import { momentWords } from '@/utils/momentWords';
import { DashboardApi } from '../api';
import { moduleText } from './reminder';
import { deliveryText, severityOf } from './words';

/** One reminder, for the executive who follows it and for the person whom it urges. */
export default function ReminderDetailPage() {
  // Typed by the platform route because that one carries employeeMode. The list of a batch passes
  // only detailId, which leaves the mode undefined and so gives the executive's view.
  const { detailId, employeeMode } = useScreen<'PlatformReminderDetailPage'>().params;

  async function load() {
    // Fetched before anything is reported, since its readStatus decides whether a report is due at
    // all; a reminder already read is not reported again.
    const reminder = await DashboardApi.GetReminderDetail({ detailId });
    // Should this fail, it counts as unread, and the next opening tells the server again.
    if (employeeMode && reminder && reminder.readStatus !== 'READ')
      DashboardApi.ReadReminder({ detailId }, quiet).then(changedBelow, () => {});
    // Returned without waiting for the report, so a slow or failed one never holds back the text.
    // The object still carries the status from before this opening.
    return reminder;
  }

  return (
    <RecordDetail load={load} deps={[detailId]} empty="这条催办已经不在了">
      {(reminder) => {
        // The severity comes as a pair: the tone colours the badge, the word stands in it.
        const [tone, word] = severityOf(reminder.severity);
        return (
          <>
            <Card>
              <div className="flex flex-wrap items-start gap-2">
                <h2 className="type-17 min-w-0 flex-1 basis-[8em] font-semibold">{reminder.title || '催办提醒'}</h2>
                <Status tone={tone}>{word}</Status>
              </div>
              <p className="type-15 mt-2 whitespace-pre-line">{reminder.content || '暂无催办内容'}</p>
            </Card>
            <Card title="异常来源">
              <Facts
                rows={[
                  ['模块', moduleText(reminder.module)],
                  ['来源', reminder.sourceName || '--'],
                  ['编号', reminder.sourceNo || '--'],
                  ['业务日期', momentWords(reminder.businessDate) || '--'],
                ]}
              />
            </Card>
            {!employeeMode && (
              <Card title="催办对象">
                <Facts
                  rows={[
                    ['负责人', reminder.recipientName || '未知负责人'],
                    ['状态', deliveryText(reminder)],
                  ]}
                />
              </Card>
            )}
          </>
        );
      }}
    </RecordDetail>
  );
}
