/*
 * Draws a microphone key that records while it is pressed and passes what was recorded to
 * `onRecorded`. The pointer handlers drive `useRecorder`: touching starts it, and letting go
 * either stops it or drops the recording, depending on how far above the key the pointer is.
 * `seconds` from that hook marks the key as recording and fills the floating panel, while
 * `dropping` only chooses the hint in it.
 */
import { Mic } from 'lucide-react';
import { type PointerEvent, useState } from 'react';
import type { Recording } from '@/platform/recorder';
import { useRecorder } from './useRecorder';

interface TalkKeyProps {
  onRecorded: (recording: Recording) => unknown;
  /** In seconds. */
  max?: number;
  /** Written on the key, which is then wide: "按住说日程". */
  text?: string;
  /** What one could say, under the text. */
  example?: string;
  look?: 'main' | 'plain';
}

/** So far up, the finger takes back what was said. */
const AWAY = 60;

/** Records while it is held; with a keyboard one press begins and the next one ends it. */
export const TalkKey = ({ onRecorded, max, text, example, look = 'plain' }: TalkKeyProps) => {
  const { seconds, start, stop, drop } = useRecorder({ onRecorded, max });
  const [dropping, setDropping] = useState(false);
  // Only the height counts: with the key's top edge at 700, a pointer at 639 is away and one at
  // 640 is not.
  const isAway = ({ clientY, currentTarget }: PointerEvent) =>
    clientY < currentTarget.getBoundingClientRect().top - AWAY;
  // Zero seconds is already a recording, hence no test for a truthy number.
  const isRecording = seconds !== undefined;
  return (
    <>
      <button
        type="button"
        aria-label={text ? undefined : '按住说话'}
        aria-pressed={isRecording}
        onPointerDown={(event) => {
          // Keeps move and release events coming here once the pointer has left the key; otherwise
          // a mouse let go above it would neither stop nor drop the recording.
          event.currentTarget.setPointerCapture?.(event.pointerId);
          // Letting go doesn't clear this, so a press that ended in a drop would lend its hint to
          // the next one.
          setDropping(false);
          void start();
        }}
        onPointerMove={(event) => setDropping(isAway(event))}
        onPointerUp={(event) => void (isAway(event) ? drop() : stop())}
        onPointerCancel={() => void drop()}
        onContextMenu={(event) => event.preventDefault()}
        onClick={({ detail }) => void (!detail && (isRecording ? stop() : start()))}
        className={`flex touch-none items-center justify-center gap-3 rounded-m shadow-edge select-none ${text ? 'min-h-14 px-4 py-1.5 text-left' : 'min-h-11 min-w-11'} ${example ? 'flex-1 basis-[13em]' : ''} ${isRecording || look === 'main' ? 'bg-action text-on-action' : 'bg-fill'} ${isRecording ? 'ring-4 ring-action/35' : ''}`}
      >
        <Mic aria-hidden className="box-24" />
        {text && (
          <span className="leading-tight">
            <span className={`block font-semibold ${example ? 'type-17' : 'type-15'}`}>{text}</span>
            {example && <span className="type-13 block">“{example}”</span>}
          </span>
        )}
      </button>
      {isRecording && (
        <p
          role="status"
          className="type-15 pointer-events-none fixed inset-x-0 bottom-[calc(96px+env(safe-area-inset-bottom))] z-[1000] mx-auto w-max max-w-[90%] rounded-l bg-ink px-5 py-3 text-center text-white"
        >
          <span className="type-28 block font-semibold">{seconds}″</span>
          {dropping ? '松开取消' : '松开发送，上滑取消'}
        </p>
      )}
    </>
  );
};
