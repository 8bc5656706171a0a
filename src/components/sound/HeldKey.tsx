import { Mic } from 'lucide-react';
import type { PointerEvent } from 'react';
import { hearOnly } from './heard';

interface HeldKeyProps {
  /** Written on the key, which is then wide: "按住说日程". */
  text?: string;
  /** Whether it listens now. */
  active: boolean;
  onHold: () => unknown;
  onLetGo: (event?: PointerEvent) => unknown;
  /** The phone took the finger away, as for a call. */
  onLost: () => unknown;
  onMove?: (event: PointerEvent) => void;
}

/** A microphone that listens while it is held; with a keyboard one press begins and the next one ends it. */
export const HeldKey = ({ text, active, onHold, onLetGo, onLost, onMove }: HeldKeyProps) => {
  const hold = () => {
    // A voice that plays on would be recorded too.
    hearOnly();
    void onHold();
  };
  return (
    <button
      type="button"
      aria-label={text ? undefined : '按住说话'}
      aria-pressed={active}
      onPointerDown={(event) => {
        // Letting go counts wherever the finger is by then.
        event.currentTarget.setPointerCapture?.(event.pointerId);
        hold();
      }}
      onPointerMove={onMove}
      onPointerUp={(event) => void onLetGo(event)}
      onPointerCancel={() => void onLost()}
      onContextMenu={(event) => event.preventDefault()}
      onClick={({ detail }) => void (!detail && (active ? onLetGo() : hold()))}
      className={`flex touch-none items-center justify-center gap-3 rounded-m shadow-edge select-none ${text ? 'min-h-14 px-4 py-1.5 text-left' : 'min-h-11 min-w-11'} ${active ? 'bg-action text-on-action ring-4 ring-action/35' : 'bg-fill'}`}
    >
      <Mic aria-hidden className="box-24" />
      {text && <span className="type-15 leading-tight font-semibold">{text}</span>}
    </button>
  );
};
