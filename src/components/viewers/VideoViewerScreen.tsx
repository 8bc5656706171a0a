/*
 * Plays one video with nothing but a thin progress line over it. The phase from useVideo decides
 * what lies on top: a spinner, a failure notice, or a button as large as the whole screen that
 * pauses, resumes or restarts.
 */
import { LoaderCircle, Play, RotateCcw } from 'lucide-react';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { NorBtn } from '../NorBtn';
import { openable, openElsewhere } from './openElsewhere';
import { useVideo } from './useVideo';

const sign = 'box-64 rounded-full bg-ink/60 p-4';

/** One video without controls: a tap pauses it and goes on. */
export default function VideoViewerScreen() {
  const { params } = useScreen<'VideoViewerScreen'>();
  const { props, phase, time, duration, toggle } = useVideo(params.videoUrl);
  // Undefined when the address may not be opened; the failure notice then comes without its
  // button.
  const address = openable(params.videoUrl);
  // The large button exists only in the three phases its label table knows, and it is empty while
  // the video plays. The line at the bottom is a percentage: 30 of 120 seconds give 25%. A
  // duration of 0, as before loading, gives 0% and avoids dividing by it, and the end is set to
  // 100%.
  return (
    <div className="wide relative grid flex-1 place-items-center bg-ink text-white">
      <video {...props} className="absolute inset-0 size-full object-contain" />
      {phase === 'failed' && (
        <div className="relative flex flex-col items-center gap-3 text-center">
          <p className="type-15">视频出错了！很抱歉</p>
          {address && <NorBtn text="用外部应用打开" look="light" onPress={() => openElsewhere(address)} />}
        </div>
      )}
      {phase === 'loading' && (
        <LoaderCircle
          role="status"
          aria-label={translate('platform.loading')}
          className="box-32 relative animate-spin"
        />
      )}
      {['playing', 'paused', 'ended'].includes(phase) && (
        <button
          type="button"
          aria-label={{ playing: '暂停', paused: '播放', ended: '重新播放' }[phase as 'playing']}
          onClick={toggle}
          className="absolute inset-0 grid place-items-center"
        >
          {phase === 'paused' && <Play className={sign} />}
          {phase === 'ended' && <RotateCcw className={sign} />}
        </button>
      )}
      <span
        className="absolute bottom-0 left-0 h-0.5 bg-action"
        style={{ width: `${phase === 'ended' ? 100 : duration && (time / duration) * 100}%` }}
      />
    </div>
  );
}
