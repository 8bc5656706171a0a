/*
 * Draws both sides of a conversation about a faulty machine: the robot's words at the left, what
 * was reported at the right. `drawSession` turns a stored message into a node according to its
 * type, and `Mine` puts a bubble around that node only if it is a plain string. A text must
 * therefore leave `drawSession` as a string, while voices, pictures and places bring their own
 * look.
 */
import { MapPin } from 'lucide-react';
import type { ReactNode } from 'react';
import { Face } from '@/components/Face';
import { pictureUrl, RelativeImage } from '@/components/MyImage';
import { VoiceMessage } from '@/components/sound/VoiceMessage';
import { Tile } from '@/components/Tile';
import { push } from '@/navigation/NavigationService';
import type { Session } from '../api';
import { readPlace } from './place';
import { RobotFace } from './robot';

/**
 * Holds the place of a 32-pixel face, scaled by `--grow`, so that later messages line up with the
 * first; `flex-none` keeps long words from squeezing it.
 */
const NoFace = () => <span className="w-[calc(32px*var(--grow))] flex-none" />;

/** What the robot says; its picture stands at the first of several. */
export const Theirs = ({ children, first, face }: { children: ReactNode; first?: boolean; face?: string | null }) => (
  <div className="flex items-start gap-2 pr-10">
    {first ? <RobotFace url={face} /> : <NoFace />}
    <p className={`type-15 min-w-0 rounded-m bg-page px-3 py-2 wrap-anywhere ${first ? 'rounded-tl-[4px]' : ''}`}>
      {children}
    </p>
  </div>
);

/**
 * Spread into `Face` as it is, so the names of its fields must match that component's props.
 */
interface Speaker {
  name: string;
  url?: string;
}

/** What was reported: words in a bubble, anything else as it is. */
export const Mine = ({ children, speaker }: { children: ReactNode; speaker?: Speaker }) => (
  <div className="flex items-start justify-end gap-2 pl-10">
    {typeof children === 'string' ? (
      <p
        className={`type-15 min-w-0 rounded-m bg-picked px-3 py-2 whitespace-pre-line wrap-anywhere ${speaker ? 'rounded-tr-[4px]' : ''}`}
      >
        {children}
      </p>
    ) : (
      children
    )}
    {speaker ? <Face {...speaker} size={32} /> : <NoFace />}
  </div>
);

/** A message as it was stored; nothing for an empty text or a kind that isn't known here. */
export function drawSession({ type, content, filePath, longitude, latitude }: Session): ReactNode {
  // An empty text becomes undefined, which lets the caller filter it out instead of drawing an
  // empty bubble.
  if (type === 0) return content || undefined;
  // A voice has its length in `content`: "12" gives 12, while null gives 0 and "abc" gives NaN,
  // and both of these become undefined.
  if (type === 1) return <VoiceMessage src={pictureUrl(filePath) ?? ''} seconds={Number(content) || undefined} />;
  if (type === 2) return <Picture path={filePath} />;
  // Has to come before `readPlace`, or the content of an unknown kind would be read as a place.
  if (type !== 3) return undefined;
  const { name, address } = readPlace(content);
  return (
    <div className="flex min-w-0 flex-[0_1_calc(232px*var(--font-scale))] flex-wrap items-center gap-x-3 gap-y-1 rounded-m bg-picked p-3">
      <Tile icon={MapPin} hue="site" size={32} />
      <span className="min-w-0 flex-1 basis-[7em]">
        <span className="type-15 block font-semibold">{name}</span>
        {address && <span className="type-13 block text-soft">{address}</span>}
        <span className="type-13 block text-mute">
          {latitude?.toFixed(5)}, {longitude?.toFixed(5)}
        </span>
      </span>
    </div>
  );
}

/**
 * `drawSession` above may use this constant although it is declared later, because it is looked up
 * only when a message is drawn, after the module has loaded.
 */
const Picture = ({ path }: { path?: string }) => (
  <button
    type="button"
    aria-label="查看照片"
    onClick={() => void push('ImageViewerScreen', { images: [{ url: pictureUrl(path) ?? '' }] })}
    className="overflow-hidden rounded-m bg-fill active:opacity-60"
  >
    <RelativeImage
      relativeUrl={path}
      className="block max-h-60 w-[calc(184px*var(--grow))] object-cover"
      fallback={<span className="type-13 block p-6 text-soft">照片没有加载出来</span>}
    />
  </button>
);
