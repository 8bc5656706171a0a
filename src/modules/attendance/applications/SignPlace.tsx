/*
 * Shows the place of a sign-in and reports every change through `onChange`; the place itself lives
 * with the parent. It comes either from the device's position or from the map screen, and the
 * shared `cancel` keeps one source from overwriting the other.
 */
import { MapPin } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { KQConstants } from '@/api/KQConstants';
import { NorBtn } from '@/components/NorBtn';
import { AppConstants } from '@/config/AppConstants';
import { getCurrentLocationWithAddress, handleIsMockingLocation } from '@/location/LocationUtils';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import type { SignSupplementDraft } from './signSupplement';

type Place = Pick<SignSupplementDraft, 'data' | 'location'>;

/** Where the sign-in was: found by itself when the form opens, and adjustable on the map. */
export function SignPlace({ data, location, onChange }: Place & { onChange: (place: Place) => void }) {
  const [locating, setLocating] = useState(false);
  // Starts as an empty function so that it can be called before any search has begun.
  const cancel = useRef(() => {});
  const locate = () => {
    // A second search ends the first, so only the latest one reports.
    cancel.current();
    setLocating(true);
    cancel.current = getCurrentLocationWithAddress(
      {},
      (fix) => {
        setLocating(false);
        handleIsMockingLocation(fix, KQConstants.uploadPositionSourceType[2]);
        const { latitude, longitude, address, city } = fix;
        // Coordinates without an address are still kept: the place can then be adjusted on the
        // map, and `data` stays undefined until an address is known.
        onChange({ location: { latitude, longitude }, data: fix.addressError ? undefined : { address, city } });
        if (fix.addressError) ToastUtils.show('地址解析失败，请重新定位或手动选择地址');
      },
      () => setLocating(false),
    );
  };
  useEffect(() => {
    // Runs once, on opening. A place that the draft already holds is left alone, and closing the
    // form ends a running search.
    if (!location) locate();
    return () => cancel.current();
  }, []);
  const adjust = () => {
    if (!location) return void ToastUtils.show(translate('attendance.obtain_location_first_tips'), 1);
    // A late position must not overwrite the chosen place.
    cancel.current();
    // A cancelled search may never call back, so the flag is lowered here.
    setLocating(false);
    void push('WorkOutsideSignAddress2', {
      type: AppConstants.COUNTRYWIDE_ADDRESS_ADJUST,
      loc: { city: data?.city ?? '', address: data?.address ?? '', ...location },
      // An empty name falls back to the address. Both parts are replaced together, so address and
      // coordinates always belong to the same place.
      returnData: ({ name, address, city, latitude, longitude }) =>
        onChange({ data: { address: name || address, city }, location: { latitude, longitude } }),
    });
  };
  return (
    <div className="flex flex-wrap items-center gap-x-3 gap-y-2">
      <MapPin aria-hidden className="box-20 text-soft" strokeWidth={1.9} />
      <p className={`type-15 flex-1 basis-[9em] break-words ${data ? '' : 'text-mute'}`}>
        {data?.address ?? (locating ? translate('attendance.locate_ing_tips') : '还没有获取到位置')}
      </p>
      {location ? (
        <NorBtn text="调整地点" look="plain" onPress={adjust} />
      ) : (
        !locating && <NorBtn text={translate('attendance.retry_location')} look="plain" onPress={locate} />
      )}
    </div>
  );
}
