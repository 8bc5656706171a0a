import { Mic } from 'lucide-react';
import { type PointerEvent, useState } from 'react';
import type { Recording } from '@/platform/recorder';
import { useRecorder } from './useRecorder';

interface TalkKeyProps {
  onRecorded: (recording: Recording) => unknown;
  /** In seconds. */
  max?: number;
}

/** So far up, the finger takes back what was said. */
const AWAY = 60;

/** Records while it is held; with a keyboard one press begins and the next one ends it. */
export const TalkKey = ({ onRecorded, max }: TalkKeyProps) => {
  const { seconds, start, stop, drop } = useRecorder({ onRecorded, max });
  const [dropping, setDropping] = useState(false);
  const isAway = ({ clientY, currentTarget }: PointerEvent) =>
    clientY < currentTarget.getBoundingClientRect().top - AWAY;
  return (
    <>
      <button
        type="button"
        aria-label="按住说话"
        aria-pressed={seconds !== undefined}
        onPointerDown={(event) => {
          event.currentTarget.setPointerCapture?.(event.pointerId);
          setDropping(false);
          void start();
        }}
        onPointerMove={(event) => setDropping(isAway(event))}
        onPointerUp={(event) => void (isAway(event) ? drop() : stop())}
        onPointerCancel={() => void drop()}
        onContextMenu={(event) => event.preventDefault()}
        onClick={({ detail }) => void (!detail && (seconds === undefined ? start() : stop()))}
        className={`grid min-h-11 min-w-11 touch-none place-items-center rounded-m shadow-edge select-none ${seconds === undefined ? 'bg-fill' : 'bg-action text-on-action'}`}
      >
        <Mic className="box-24" strokeWidth={1.9} />
      </button>
      {seconds !== undefined && (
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
