/*
 * Lists the recordings that a plan carries as a card of players, or one line of text where it has
 * none. The list comes from the plan it is given; the shared recording store tells only whether
 * something is live, which silences the players and adds a hint below them.
 */
import { Card } from '@/components/Card';
import { useAwake } from '@/components/scanner/useAwake';
import { VoiceMessage } from '@/components/sound/VoiceMessage';
import type { CalendarPlan } from '../records';
import { isRecordingLive, PlanRecordingStore } from './store';
import { formatDuration, formatTimeRange, recordingsOf } from './words';

/** What was recorded for a plan. It falls silent as soon as something is recorded or the screen is left. */
export const CrmPlanRecordingAttachment = ({ plan }: { plan: CalendarPlan }) => {
  // The selector boils the store down to one boolean, so the card draws again only when that
  // flips. Reading the whole store would draw it anew with each tick of a running recording.
  const live = PlanRecordingStore(({ status }) => isRecordingLive(status));
  const awake = useAwake();
  const recordings = recordingsOf(plan);
  return (
    <Card title="录音附件">
      {recordings.length ? (
        <ul className="flex flex-col gap-3">
          {recordings.map(({ fileId, fileUrl = '', duration, recordingStartTime, recordingEndTime }, index) => (
            <li key={fileId ?? index} className="flex flex-wrap items-center gap-2">
              <span className="min-w-0 flex-1 basis-[9em]">
                <span className="type-15 block">现场录音 · {formatDuration(duration) || '时长未记录'}</span>
                <span className="type-13 block text-soft">{formatTimeRange(recordingStartTime, recordingEndTime)}</span>
              </span>
              <VoiceMessage
                src={fileUrl}
                spoken={[`播放第${index + 1}段录音附件`, `停止播放第${index + 1}段录音附件`]}
                silent={live || !awake}
              />
            </li>
          ))}
        </ul>
      ) : (
        <p className="type-15 text-soft">暂无录音附件</p>
      )}
      {live && recordings.length > 0 && <p className="type-13 mt-2 text-soft">录音结束后可播放附件</p>}
    </Card>
  );
};
