import { Play, Square } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { ToastUtils } from '@/utils/toast';
import { openable, openElsewhere } from '../viewers/openElsewhere';
import { hearOnly } from './heard';

interface VoiceMessageProps {
  src: string;
  seconds?: number;
  /** What a screen reader says, where several stand together: to play this one, and to stop it. */
  spoken?: readonly [play: string, stop: string];
  /** Ends what is heard and keeps it from being played, such as while something is recorded. */
  silent?: boolean;
}

/** Only a drawing of a voice: it shows how far it has been played. */
const bars = [5, 9, 14, 8, 16, 20, 12, 7, 15, 18, 10, 6, 13, 17, 9, 5, 11, 7, 4];

/** A spoken message: play, how far it is, how long it takes. Whatever stopped it, it starts again from its beginning. */
export const VoiceMessage = ({ src, seconds, spoken, silent }: VoiceMessageProps) => {
  const sound = useRef<HTMLAudioElement>(null);
  const [playing, setPlaying] = useState(false);
  const [share, setShare] = useState(0);
  useEffect(() => () => sound.current?.pause(), []);
  useEffect(() => {
    if (silent) sound.current?.pause();
  }, [silent]);
  const press = async () => {
    const audio = sound.current!;
    if (playing) return audio.pause();
    hearOnly(audio);
    // What once failed to load stays so until it is fetched anew.
    if (audio.error) audio.load();
    audio.currentTime = 0;
    try {
      await audio.play();
    } catch (error) {
      // Silenced before it began to play.
      if ((error as Error).name === 'AbortError') return;
      const address = openable(src);
      if (address) await openElsewhere(address, undefined, '这条语音在这里播放不了');
      else ToastUtils.show('这条语音播放不了');
    }
  };
  const Icon = playing ? Square : Play;
  return (
    <button
      type="button"
      aria-label={spoken?.[Number(playing)] ?? `${playing ? '停止' : '播放'}语音${seconds ? ` ${seconds} 秒` : ''}`}
      disabled={silent}
      onClick={press}
      className="flex min-h-11 items-center gap-2 rounded-m bg-picked px-3 active:opacity-60 disabled:opacity-45"
    >
      <audio
        ref={sound}
        src={src}
        preload="none"
        onPlay={() => setPlaying(true)}
        onPause={() => {
          setPlaying(false);
          setShare(0);
        }}
        onTimeUpdate={({ currentTarget: { currentTime, duration } }) =>
          // A recording that was never finished properly doesn't know how long it is.
          setShare(currentTime / (Number.isFinite(duration) ? duration : seconds || currentTime || 1))
        }
      />
      <Icon aria-hidden className="box-20 fill-current text-link" />
      <span aria-hidden className="flex items-center gap-[3px]">
        {bars.map((height, place) => (
          <span
            key={place}
            className={`w-[2.5px] rounded-full ${share && place / bars.length <= share ? 'bg-link' : 'bg-link/45'}`}
            style={{ height }}
          />
        ))}
      </span>
      {!!seconds && <span className="type-15">{seconds}″</span>}
    </button>
  );
};
