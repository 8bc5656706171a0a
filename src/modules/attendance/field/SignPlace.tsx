import { LoaderCircle, MapPin } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { KQConstants } from '@/api/KQConstants';
import { NorBtn } from '@/components/NorBtn';
import { AppConstants } from '@/config/AppConstants';
import { getCurrentLocationWithAddress, handleIsMockingLocation, isPermissionError } from '@/location/LocationUtils';
import { useAsk } from '@/navigation/answers';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { openPosition } from '../clock/Nearness';
import type { Visit, VisitPlace } from './visit';

export type Here = Pick<Visit, 'data' | 'location'>;

interface SignPlaceProps extends Here {
  /** Gets the place where the phone was found, or the one that the user has chosen instead. */
  onChange: (here: Here, found: boolean) => void;
  /** For a sign-in that is filed afterwards the map offers the whole country. */
  later?: boolean;
  /** Goes without an address too. */
  bare?: boolean;
}

/** A chosen place in words: its address, with the name behind it. */
const wordsOf = ({ name, address }: { name: string; address: string }) =>
  address.includes(name) ? address : address + name;

/** Where a sign-in is: found by itself when the form opens, and adjustable on the map. */
export function SignPlace({ data, location, onChange, later, bare }: SignPlaceProps) {
  const [state, setState] = useState<'locating' | 'noPermission' | 'failed'>();
  const cancel = useRef(() => {});
  const locate = () => {
    cancel.current();
    setState('locating');
    cancel.current = getCurrentLocationWithAddress(
      { skipCache: true, maximumAge: 0 },
      (fix) => {
        setState(undefined);
        const { latitude, longitude, address, title, province, city, district, addressError } = fix;
        handleIsMockingLocation(fix, KQConstants.uploadPositionSourceType[later ? 2 : 1]);
        const place: VisitPlace = { address, companyAddress: address, companyName: title, province, city, district };
        const nameless = bare ? { address: '' } : undefined;
        onChange({ location: { latitude, longitude }, data: addressError ? nameless : place }, true);
        if (addressError && !bare) ToastUtils.show('地址解析失败，请重新定位或手动选择地址');
      },
      (error) => setState(isPermissionError(error) ? 'noPermission' : 'failed'),
    );
  };
  useEffect(() => {
    // A form that the phone has brought back may hold a place of hours ago; filed afterwards, that is the wanted one.
    if (!location || !later) locate();
    return () => cancel.current();
  }, []);

  const choosePlace = useAsk(
    'WorkOutsideSignAddress2',
    ({ latitude, longitude, ...place }) => {
      const words = { address: wordsOf(place), companyAddress: place.address, companyName: place.name };
      onChange(
        { data: { ...data, city: place.city || data?.city, ...words }, location: { latitude, longitude } },
        false,
      );
    },
    'here',
  );
  const adjust = () => {
    // A phone without a fix may tell zeros.
    if (!location?.latitude || !location.longitude)
      return void ToastUtils.show(translate('attendance.obtain_location_first_tips'), 1);
    // A late position must not overwrite the chosen place.
    cancel.current();
    setState(undefined);
    choosePlace({
      type: later ? AppConstants.COUNTRYWIDE_ADDRESS_ADJUST : AppConstants.CURRENT_LOCATION_ADDRESS_ADJUST,
      loc: { name: data?.companyName, city: data?.city ?? '', address: data?.address ?? '', ...location },
    });
  };

  const words = {
    locating: translate('attendance.locate_ing_tips'),
    noPermission: '请打开定位权限',
    failed: translate('attendance.location_retry_tips'),
  };
  const Icon = state === 'locating' ? LoaderCircle : MapPin;
  return (
    <div className="flex flex-wrap items-center gap-x-3 gap-y-2">
      <Icon aria-hidden className={`box-20 text-soft ${state === 'locating' ? 'animate-spin' : ''}`} />
      <p role="status" className={`type-15 flex-1 basis-[9em] break-words ${data?.address ? '' : 'text-soft'}`}>
        {state ? words[state] : data?.address || '没有查到地址'}
      </p>
      {state === 'noPermission' && <NorBtn text="去设置" look="plain" onPress={openPosition} />}
      {state !== 'locating' && !data?.address && (
        <NorBtn text={translate('attendance.retry_location')} look="plain" onPress={locate} />
      )}
      {location && <NorBtn text="调整地点" look="plain" onPress={adjust} />}
    </div>
  );
}
