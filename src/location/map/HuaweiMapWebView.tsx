/*
 * Keeps a drawn map in step with React props. The first effect loads the SDK and hands a div to
 * `drawMap`; from then on props reach the map only through the object it returns, by `show` after
 * a render and `center` on request. Presses come back through `latest`, so the map is built once
 * and still calls the handlers of the newest render. `state` decides what lies over the div: a
 * loading note, nothing, or a retry button.
 */
import { memo, useEffect, useRef, useState } from 'react';
import { NorBtn } from '@/components/NorBtn';
import { useOwnMoves } from '@/components/useOwnMoves';
import type { Point } from '../coordinates';
import { drawMap } from './drawing';
import { toMapPoint } from './MapPathUtils';
import type { MapContent } from './overlays';
import { loadMapSdk } from './sdk';

export type { MapMarker } from './overlays';

interface MapProps extends MapContent {
  /** A counter: each new value brings the selected marker into view. */
  focusRequest?: number;
  onMarkerPress?: (id: number | string) => void;
  onMapPress?: (point: Point) => void;
  /** The map can't be loaded. */
  onError?: (message: string) => void;
  /** The map's size; 300 high and as wide as there is room unless it says otherwise. */
  className?: string;
}

/** The application's one map: a track, places, devices or people, and the user's own position. */
export const HuaweiMapWebView = memo(
  ({ focusRequest, onMarkerPress, onMapPress, onError, className, ...content }: MapProps) => {
    const element = useOwnMoves();
    const drawing = useRef<ReturnType<typeof drawMap>>(undefined);
    const latest = useRef({ content, onMarkerPress, onMapPress, onError });
    latest.current = { content, onMarkerPress, onMapPress, onError };
    const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');

    // The dependency is the comparison, not `state` itself: the retry button turns it true again
    // and so starts another load.
    useEffect(() => {
      if (state !== 'loading') return;
      let gone = false;
      loadMapSdk()
        .then((sdk) => {
          // The load may outlast the component, and then there is nothing left to draw on.
          if (gone || !element.current) return;
          drawing.current = drawMap(
            element.current,
            sdk,
            (id) => latest.current.onMarkerPress?.(id),
            (point) => latest.current.onMapPress?.(point),
          );
          // Renders during the load found no drawing, so their newest content is shown now.
          drawing.current.show(latest.current.content);
          setState('ready');
        })
        .catch((error: Error) => {
          // What `drawMap` or `show` throws above arrives here too.
          if (gone) return;
          setState('failed');
          latest.current.onError?.(error.message);
        });
      return () => {
        gone = true;
      };
    }, [state === 'loading']);

    // No dependency list: `content` is a new object at each render, and `show` itself finds out
    // what changed.
    useEffect(() => drawing.current?.show(content));

    useEffect(() => {
      const { markers = [], selectedMarkerId } = latest.current.content;
      // Ids are compared as text, so 7 finds "7". A marker without a usable place gives undefined,
      // and the view stays.
      const selected = toMapPoint(markers.find(({ id }) => String(id) === String(selectedMarkerId)));
      if (focusRequest && selected) drawing.current?.center(selected);
    }, [focusRequest]);

    return (
      <section
        aria-label="地图"
        className={`relative isolate shrink-0 overflow-hidden ${className ?? 'h-[300px] w-full'}`}
      >
        <div ref={element} className="size-full bg-fill" />
        {state === 'loading' && (
          <p role="status" className="type-13 absolute inset-x-0 top-3 text-center text-soft">
            地图加载中…
          </p>
        )}
        {state === 'failed' && (
          <div role="alert" className="absolute inset-0 flex flex-col items-center justify-center gap-3 bg-fill p-4">
            <p className="type-15 text-soft">地图没有加载出来</p>
            <NorBtn text="重新加载" look="plain" onPress={() => setState('loading')} />
          </div>
        )}
      </section>
    );
  },
);
