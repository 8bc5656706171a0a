/*
 * Draws the bar in which a message is made: a key for talking, a field for text, and a panel that
 * adds a photo or a place. It stores nothing on the server itself but hands each kind of message
 * to a callback. The key at the end depends on the field: with text in it, it sends; otherwise it
 * opens and closes the panel. Text stays in the field until `onText` has succeeded.
 */
import { Camera, Image, type LucideIcon, MapPin, Plus, SendHorizontal, X } from 'lucide-react';
import { useState } from 'react';
import { usePersistedState } from '@/components/form/usePersistedState';
import { BottomBar } from '@/components/Page';
import { Tile } from '@/components/Tile';
import { useOnePress } from '@/components/useOnePress';
import { useUnsavedChanges } from '@/components/useUnsavedChanges';
import type { Family } from '@/config/families';
import { pickPhotos } from '@/platform/photos';
import type { Recording } from '@/platform/recorder';
import { TalkKey } from './TalkKey';

interface SayBarProps {
  /** Whether something that was said before still waits to be sent. */
  unsent?: boolean;
  /** Fails when it wasn't stored; what was typed then stays. */
  onText: (text: string) => Promise<unknown>;
  onVoice: (recording: Recording) => unknown;
  /**
   * The bar keeps no copy of the photo, so a caller that wants to send it again after a failure
   * must hold on to the file.
   */
  onPhoto: (photo: File) => unknown;
  /** Absent where no place can be added. */
  onPlace?: () => unknown;
}

interface KeyProps {
  icon: LucideIcon;
  label: string;
  busy?: boolean;
  onPress: () => unknown;
}

const Key = ({ icon: Icon, label, busy, onPress }: KeyProps) => (
  <button
    type="button"
    aria-label={label}
    aria-busy={busy}
    onClick={() => void onPress()}
    className={`grid min-h-11 min-w-11 place-items-center rounded-m bg-fill shadow-edge active:opacity-60 ${busy ? 'opacity-60' : ''}`}
  >
    <Icon className="box-24" />
  </button>
);

const Way = ({
  icon,
  hue,
  label,
  onPress,
}: {
  icon: LucideIcon;
  hue: Family;
  label: string;
  onPress: () => unknown;
}) => (
  <button type="button" onClick={onPress} className="type-13 flex flex-col items-center gap-1 py-2 active:opacity-60">
    <Tile icon={icon} hue={hue} size={44} />
    {label}
  </button>
);

/** Where one writes, speaks, and adds a picture or a place. */
export function SayBar({ unsent = false, onText, onVoice, onPhoto, onPlace }: SayBarProps) {
  const [text, setText, whileSending] = usePersistedState('text', '');
  const [open, setOpen] = useState(false);
  const {
    busy,
    rests,
    press: sendText,
  } = useOnePress(() =>
    whileSending(async () => {
      // The sending key is drawn only when there is text, but Enter submits the form at any time,
      // so blanks have to be stopped here.
      if (!text.trim()) return;
      // When this fails, the line below is skipped and the words stay in the field.
      await onText(text);
      // The field can be edited while the text is on its way. If "a" was sent and the field now
      // holds "ab", "ab" stays; only an unchanged field is emptied.
      setText((now) => (now === text ? '' : now));
    }),
  );
  // Text that is just being sent doesn't count as unsaved, and neither do blanks. An earlier
  // message that still waits counts in any case, even with an empty field.
  useUnsavedChanges(unsent || (!!text.trim() && !busy));
  const { press: add } = useOnePress(async (from: 'album' | 'camera') => {
    // Closed before the picker is awaited, so the panel is gone even if no photo is chosen.
    setOpen(false);
    // An empty result leaves `photo` undefined, and then nothing is handed on.
    const [photo] = await pickPhotos({ from });
    if (photo) await onPhoto(photo);
  });
  return (
    <BottomBar>
      <TalkKey onRecorded={onVoice} />
      <form
        className="flex min-w-0 flex-1 basis-[5em]"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load the page anew.
          event.preventDefault();
          void sendText();
        }}
      >
        <input
          aria-label="说说哪里不对"
          placeholder="说说哪里不对"
          enterKeyHint="send"
          autoComplete="off"
          value={text}
          onChange={({ target }) => setText(target.value)}
          onFocus={() => setOpen(false)}
          className="type-15 min-h-11 w-full min-w-0 rounded-m bg-fill px-3 outline-none placeholder:text-mute focus:bg-card focus:ring-2 focus:ring-select"
        />
      </form>
      {text.trim() ? (
        <Key icon={SendHorizontal} label="发送" busy={busy || rests} onPress={sendText} />
      ) : (
        <Key icon={open ? X : Plus} label={open ? '收起' : '照片、拍照、定位'} onPress={() => setOpen(!open)} />
      )}
      {open && (
        <div className="grid basis-full grid-cols-[repeat(auto-fit,minmax(calc(76px*var(--font-scale)),1fr))]">
          <Way icon={Image} hue="flow" label="照片" onPress={() => void add('album')} />
          <Way icon={Camera} hue="make" label="拍照" onPress={() => void add('camera')} />
          {onPlace && (
            <Way
              icon={MapPin}
              hue="site"
              label="定位"
              onPress={() => {
                // Closed here because `onPlace` goes straight to the caller and doesn't pass
                // through `add`, which closes the panel for photos.
                setOpen(false);
                onPlace();
              }}
            />
          )}
        </div>
      )}
    </BottomBar>
  );
}
