/*
 * Shows a key that records speech while it is held, with a floating note of the seconds so far.
 * HeldKey reports hold, move, release and loss, and these drive start, stop and drop of
 * useRecorder, which passes a kept recording to onRecorded.
 */
import { type PointerEvent, useState } from 'react';
import { HeldKey } from '@/components/sound/HeldKey';
import type { Recording } from '@/platform/recorder';
import { useRecorder } from './useRecorder';

interface TalkKeyProps {
  onRecorded: (recording: Recording) => unknown;
}

/** So far up, the finger takes back what was said. */
const AWAY = 60;

/** Records while it is held. */
export const TalkKey = ({ onRecorded }: TalkKeyProps) => {
  const { seconds, isFull, start, stop, drop } = useRecorder({ onRecorded });
  const [dropping, setDropping] = useState(false);
  // clientY grows downwards, so with the key's top at 700 a finger at 639 is away and one at 640
  // is not. A release without an event counts as not away and sends.
  const isAway = (event?: PointerEvent) =>
    !!event && event.clientY < event.currentTarget.getBoundingClientRect().top - AWAY;
  const isRecording = seconds !== undefined;
  return (
    <>
      <HeldKey
        active={isRecording}
        onHold={() => {
          // The last hold may have ended while away, and its cancel text would show again.
          setDropping(false);
          return start();
        }}
        onMove={(event) => setDropping(isAway(event))}
        onLetGo={(event) => (isAway(event) ? drop() : stop())}
        onLost={drop}
      />
      {isRecording && (
        <p
          role="status"
          className="type-15 pointer-events-none fixed inset-x-0 bottom-[calc(96px+env(safe-area-inset-bottom))] z-[1000] mx-auto w-max max-w-[90%] rounded-l bg-ink px-5 py-3 text-center text-white"
        >
          <span className="type-28 block font-semibold">{seconds}″</span>
          {dropping ? '松开取消' : `${isFull ? '已经录满，' : ''}松开发送，上滑取消`}
        </p>
      )}
    </>
  );
};
