/*
 * Draws the track handed over by the opening screen and lets the user step through it. The points
 * are converted once for each item; their number drives usePlayback, whose index goes back to the
 * map and into the counter. A single point gets no bottom bar, and an empty track gets a notice
 * there.
 */
import { useMemo } from 'react';
import { NorBtn } from '@/components/NorBtn';
import { BottomBar } from '@/components/Page';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { HuaweiMapWebView } from '../map/HuaweiMapWebView';
import { toMapPath, toMapPoint } from '../map/MapPathUtils';
import { useOwnPosition } from '../useOwnPosition';
import { usePlayback } from './usePlayback';

/** Somebody's track of a day, which can be played back. */
export default function HistoricalTrackDetail() {
  const { item, title = '历史轨迹' } = useScreen<'HistoricalTrackDetail'>().params;
  useHeader({ title });
  // The first of the three fields that isn't null or undefined wins, so an empty gpsInfos still
  // hides the other two.
  const path = useMemo(() => toMapPath(item.gpsInfos ?? item.coordinatesInfoList ?? item.path), [item]);
  const company = useMemo(() => toMapPoint({ lat: item.centerLat, lng: item.centerLng }), [item]);
  // The user's own position is requested only if the item has no usable company point.
  const own = useOwnPosition(!company);
  const { index, playing, toggle } = usePlayback(path.length);
  return (
    <>
      <HuaweiMapWebView
        className="min-h-0 w-full flex-1"
        mode="track"
        path={path}
        currentLocation={own}
        companyLocation={company}
        playback={path.length > 1}
        playbackIndex={index}
      />
      {path.length !== 1 && (
        <BottomBar>
          {path.length ? (
            <>
              <span className="type-15 px-1 text-soft">
                {index + 1} / {path.length}
              </span>
              <NorBtn text={playing ? '暂停' : '播放轨迹'} onPress={toggle} className="flex-1" />
            </>
          ) : (
            <p className="type-15 min-h-11 flex-1 content-center text-center text-soft">暂无历史轨迹数据</p>
          )}
        </BottomBar>
      )}
    </>
  );
}
