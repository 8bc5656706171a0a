/*
 * Keeps three things apart: `start`, where the map begins, `tapped`, the last point pressed on the
 * map, and `picked`, the place that the confirm button hands back. A tap goes through `pick`,
 * which looks up an address; a row of the list goes through `choose`, which has its place already.
 * The list is loaded around `tapped` or `start`, or by the words typed. `lastPick` numbers the
 * choices, so that a slow address can't replace a newer one.
 */
import { useMemo, useRef, useState } from 'react';
import { HuaweiMapApiService, type SitesAnswer } from '@/api/HuaweiMapApiService';
import { RetryRow } from '@/components/EmptyView';
import { SearchBar } from '@/components/SearchBar';
import { Tick } from '@/components/Tick';
import { useDebounced } from '@/components/useDebounced';
import { useLoad } from '@/components/useLoad';
import { AppConstants } from '@/config/AppConstants';
import { useAnswer } from '@/navigation/answers';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import type { Point } from '../coordinates';
import { HuaweiMapWebView } from '../map/HuaweiMapWebView';
import { toMapPoint } from '../map/MapPathUtils';
import { DEFAULT_CENTER } from '../map/overlays';
import { barePlace, isSamePlace, type PickedPlace, placeAt, sitesOf, toAddress } from './places';

const PlaceRow = ({ place, chosen, onPress }: { place: PickedPlace; chosen: boolean; onPress: () => void }) => (
  <button
    type="button"
    role="radio"
    aria-checked={chosen}
    onClick={onPress}
    className={`flex min-h-14 w-full items-center gap-3 px-4 py-2 text-left ${chosen ? 'bg-picked' : ''}`}
  >
    <span className="min-w-0 flex-1">
      <span className="type-15 block font-semibold">{place.name}</span>
      <span className="type-13 block text-soft">{place.address}</span>
    </span>
    <Tick checked={chosen} />
  </button>
);

/**
 * Lets the user choose a place on the map or from a list, and hands it to the screen that asked. The start point is only
 * where the map begins, and may be no more than a guess: nothing is chosen before somebody chooses.
 */
export default function WorkOutsideSignAddress2() {
  const { params } = useScreen<'WorkOutsideSignAddress2'>();
  const answer = useAnswer<'WorkOutsideSignAddress2'>();
  const { type, loc } = params;
  // `toMapPoint` makes a new object at each call, and `start` may become `around`, a dependency of
  // the load below. The memo keeps it the same object while `loc` is the same.
  const start = useMemo(() => toMapPoint(loc), [loc]);
  const [tapped, setTapped] = useState<Point>();
  const [picked, setPicked] = useState<PickedPlace>();
  const [resolving, setResolving] = useState(false);
  // A ref, since it must be readable after an await with its present value and needs no render.
  const lastPick = useRef(0);
  const [words, setWords] = useState('');
  const query = useDebounced(words.trim());

  // Who adjusts the place where they stand finds only what lies around it.
  const nearbyOnly = type === AppConstants.CURRENT_LOCATION_ADDRESS_ADJUST;
  // With `nearbyOnly` a tap doesn't move the search; otherwise the list follows the tapped point.
  const around = (nearbyOnly ? start : tapped) ?? start;
  const places = useLoad(
    async () => {
      // Stays empty when there are neither words to search by nor a point to search around. Inside
      // this function the name hides the outer `answer`, which closes the screen's request.
      let answer: SitesAnswer = {};
      if (query && !nearbyOnly) answer = await HuaweiMapApiService.searchByText(query, around);
      else if (around) {
        const { longitude, latitude } = around;
        // Longitude comes first here, as in `reverseGeocode`. With `nearbyOnly` the typed words go
        // along as `query`; in the other case they are empty at this point.
        answer = await HuaweiMapApiService.nearbySearch(longitude, latitude, { query });
      }
      return sitesOf(answer).flatMap((site) => toAddress(site) ?? []);
    },
    { deps: [query, around] },
  );

  const pick = async (point: Point) => {
    const thisPick = ++lastPick.current;
    const isLatest = () => thisPick === lastPick.current;
    // The marker moves at once, before the address is known. Clearing `picked` disables the
    // confirm button, so the previous place can't be handed back for the new point.
    setTapped(point);
    setPicked(undefined);
    setResolving(true);
    try {
      const sites = sitesOf(await HuaweiMapApiService.reverseGeocode(point.longitude, point.latitude));
      if (isLatest()) setPicked(placeAt(point, sites));
    } catch {
      if (!isLatest()) return;
      // A failed lookup still leaves something to confirm, made from the point alone.
      setPicked(barePlace(point));
      ToastUtils.show('地址解析失败，请选择附近地点', 1);
    } finally {
      // An outdated tap must not end the loading note of the one after it.
      if (isLatest()) setResolving(false);
    }
  };
  const choose = (place: PickedPlace) => {
    // Raising the number makes a lookup still on its way outdated. Its `finally` then no longer
    // clears `resolving`, so the next line has to. `tapped` stays as it is, and the list isn't
    // loaded around the chosen row.
    lastPick.current++;
    setResolving(false);
    setPicked(place);
  };

  const listed = places.data ?? [];
  // The marker needs a position even before any choice, so it falls back step by step. It may
  // therefore stand at a point that nobody has picked; only `picked` counts for the answer.
  const marked = picked ?? tapped ?? start ?? DEFAULT_CENTER;

  useHeader({
    right: {
      label: '确定',
      disabled: !picked,
      onPress: () => {
        if (picked) answer(picked);
      },
    },
  });

  return (
    <>
      <SearchBar value={words} onChangeText={setWords} placeholder={nearbyOnly ? '搜索附近地点' : '搜索地点'} />
      <HuaweiMapWebView
        className="h-[40vh] w-full"
        mode="cluster"
        markers={[{ id: 'picked', name: '', latitude: marked.latitude, longitude: marked.longitude }]}
        selectedMarkerId="picked"
        onMapPress={pick}
      />
      <div role="status" className="wide sides-4 flex-none border-b border-line bg-card py-3">
        <p className="type-17 font-semibold">{resolving ? '正在查找地址…' : (picked?.name ?? '还没有选择地点')}</p>
        <p className="type-13 text-soft">{picked?.address || '点地图上的位置，或从下面的列表中选择'}</p>
      </div>
      <h2 className="type-13 flex-none px-4 pt-3 pb-1 text-soft">{query ? '搜索结果' : '附近地点'}</h2>
      <div
        role="radiogroup"
        aria-label="地点"
        className="wide sides-0 min-h-0 flex-1 divide-y divide-line overflow-y-auto bg-card"
      >
        {places.failed && <RetryRow error={places.failed} text="地点没有加载出来，点此重试" onRetry={places.reload} />}
        {listed.map((place, index) => (
          <PlaceRow
            key={place.siteId ?? index}
            place={place}
            chosen={!!picked && isSamePlace(picked, place)}
            onPress={() => choose(place)}
          />
        ))}
        {!listed.length && !places.loading && !places.failed && (
          <p className="type-15 px-4 py-10 text-center text-soft">附近没有找到地点，请点地图选择</p>
        )}
      </div>
    </>
  );
}
