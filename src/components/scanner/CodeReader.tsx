/*
 * Draws the camera as one block within a screen, with the state of the reader and its keys along
 * the bottom. `useCodeReader` does all the reading: it gets `onCode` and `once`, and hands back
 * the ref for the film, the fault, the tip and the actions. Typing is offered throughout, a photo
 * only once there is a fault.
 */
import { Flashlight, FlashlightOff, Image, Keyboard, type LucideIcon } from 'lucide-react';
import { type CodeUse, useCodeReader } from './useCodeReader';

interface CodeReaderProps extends CodeUse {
  /** What to hold before the camera: "扫描取餐码". */
  hint: string;
  /** Its height; it is as wide as there is room. */
  className: string;
}

/**
 * The actions of the reader are async; `void` drops their promise, as the click waits for nothing.
 */
const Key = ({ icon: Icon, label, onPress }: { icon: LucideIcon; label: string; onPress: () => unknown }) => (
  <button
    type="button"
    onClick={() => void onPress()}
    className="type-13 flex min-h-11 items-center gap-1.5 rounded-m bg-white/12 px-3 font-semibold active:opacity-60"
  >
    <Icon className="box-20" />
    {label}
  </button>
);

/** The camera as a part of a screen, for a till, a gate, a counter: it reads code after code. */
export const CodeReader = ({ hint, className, ...use }: CodeReaderProps) => {
  // `reader.frame` stays unattached here, so `seenIn` falls back to the box of the film and a code
  // counts anywhere in its visible part.
  const reader = useCodeReader(use);
  // An empty `fault` means that reading works. `switchLight` is undefined until a camera with a
  // lamp is open, which hides that key.
  const { fault, lit, isOpen, switchLight } = reader;
  return (
    <section
      aria-label={hint}
      className={`relative flex flex-none flex-col justify-end overflow-hidden rounded-l bg-ink text-white ${className}`}
    >
      <video ref={reader.video} muted playsInline className="absolute inset-0 size-full object-cover" />
      {isOpen && !fault && <span className="scan-line absolute inset-x-6 top-0 h-0.5 bg-action" />}
      <p
        role={fault ? 'alert' : undefined}
        className={`type-15 relative m-auto p-4 text-center ${fault ? '' : 'sr-only'}`}
      >
        {fault && `${fault}。可以从照片识别，或手动输入编码。`}
      </p>
      <div className="relative flex flex-wrap items-center justify-center gap-2 bg-ink/60 p-2">
        {!fault && (
          <span role="status" className="type-15 flex-1 basis-[7em] px-1 font-semibold">
            {reader.tip ?? hint}
          </span>
        )}
        {switchLight && (
          <Key icon={lit ? FlashlightOff : Flashlight} label={lit ? '关灯' : '开灯'} onPress={switchLight} />
        )}
        {fault && <Key icon={Image} label="照片" onPress={reader.readPhoto} />}
        <Key icon={Keyboard} label="手动输入" onPress={reader.typeIn} />
      </div>
    </section>
  );
};
