/*
 * Plays one video under a header and footer that hide themselves. The hook useVideo holds the
 * playback state and this screen adds two of its own: whether the controls are shown and whether
 * it fills the display. A click on the background switches the controls, while one inside them
 * only keeps them up longer. A failed video keeps its header, so that there is a way back, but
 * loses the footer.
 */
import { ChevronLeft, Maximize, Minimize, Pause, Play } from 'lucide-react';
import { type MouseEvent, useEffect, useRef, useState } from 'react';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { IconKey } from '../IconKey';
import { NorBtn } from '../NorBtn';
import { Slider } from '../Slider';
import { openable, openElsewhere } from './openElsewhere';
import { formatTime, useVideo } from './useVideo';

const SHOWN_FOR = 3000;

/** One video with controls of its own; a tap shows them for a while, or hides them. */
export default function VideoPlayerScreen() {
  const { params, back } = useScreen<'VideoPlayerScreen'>();
  const { props, phase, time, duration, toggle, seek, reload } = useVideo(params.videoUrl);
  const address = openable(params.videoUrl);
  const screen = useRef<HTMLDivElement>(null);
  const hiding = useRef<ReturnType<typeof setTimeout>>(undefined);
  // No timer runs at first, so the controls stay until the first click.
  const [shown, setShown] = useState(true);
  const [full, setFull] = useState(false);

  // Goes back to the beginning after the end. The seek leaves the phase at "ended", so the footer
  // offers play, and toggle then starts from zero.
  useEffect(() => {
    if (phase === 'ended') seek(0);
  }, [phase]);
  useEffect(() => {
    // The state follows the document's event and not the key, because full screen can also be left
    // without it, for instance with Escape.
    const change = () => setFull(!!document.fullscreenElement);
    document.addEventListener('fullscreenchange', change);
    return () => document.removeEventListener('fullscreenchange', change);
  }, []);

  // The old timer has to go first, or it would cut the new period short: shown at 0 s and used at
  // 2 s, the controls would vanish at 3 s and not at 5 s. The last argument of setTimeout is
  // handed to setShown, which hides them.
  const show = (next: boolean) => {
    clearTimeout(hiding.current);
    setShown(next);
    if (next) hiding.current = setTimeout(setShown, SHOWN_FOR, false);
  };
  // Without stopping here the click would reach the surrounding div, whose handler would hide the
  // controls just used.
  const stay = (event: MouseEvent) => {
    event.stopPropagation();
    show(true);
  };
  // Asks for the surrounding div and not the video element, so that these controls stay visible in
  // full screen.
  const toggleFull = () => (full ? document.exitFullscreen() : screen.current?.requestFullscreen());

  return (
    <div ref={screen} className="wide relative flex flex-1 bg-ink text-white" onClick={() => show(!shown)}>
      <video {...props} className="absolute inset-0 size-full object-contain" />
      {phase === 'loading' && <p className="type-15 relative m-auto">正在加载视频...</p>}
      {phase === 'failed' && (
        <div className="relative m-auto flex flex-col items-center gap-3 p-8 text-center">
          <h2 className="type-17 font-semibold">播放失败</h2>
          <p className="type-15">无法播放此视频，可能是格式不支持或网络问题</p>
          <NorBtn text="重试" onPress={reload} />
          {address && (
            <NorBtn text="用外部应用打开" look="light" onPress={() => openElsewhere(address, params.title)} />
          )}
        </div>
      )}
      {(shown || phase === 'failed') && (
        <header
          className="sides-0 absolute inset-x-0 top-0 flex items-center bg-ink/60 pt-[env(safe-area-inset-top)]"
          onClick={stay}
        >
          <IconKey icon={ChevronLeft} label={translate('platform.back')} onPress={full ? toggleFull : back} />
          <h1 className="type-17 truncate pr-3 font-semibold">{params.title}</h1>
        </header>
      )}
      {shown && phase !== 'failed' && (
        <footer
          className="type-13 absolute inset-x-0 bottom-0 flex items-center sides-2 gap-2 bg-ink/60 pb-[env(safe-area-inset-bottom)]"
          onClick={stay}
        >
          {phase === 'playing' ? (
            <IconKey icon={Pause} label="暂停" onPress={toggle} />
          ) : (
            <IconKey icon={Play} label="播放" onPress={toggle} />
          )}
          {formatTime(time)}
          <Slider
            label="进度"
            aria-valuetext={formatTime(time)}
            max={duration}
            step="any"
            value={time}
            onChange={seek}
          />
          {formatTime(duration)}
          {document.fullscreenEnabled && (
            <IconKey icon={full ? Minimize : Maximize} label={full ? '退出全屏' : '全屏'} onPress={toggleFull} />
          )}
        </footer>
      )}
    </div>
  );
}
