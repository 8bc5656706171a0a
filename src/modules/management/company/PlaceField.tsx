/*
 * Shows the company's place and offers two ways to set it: locating the phone through placeHere,
 * or choosing on the map screen, whose answer goes through adjusted. The place belongs to the
 * parent; only the words for a failed search are kept here. Adjusting needs a place to start from,
 * so its button appears once there is one.
 */
import { MapPin } from 'lucide-react';
import { useState } from 'react';
import { sayOnPage } from '@/api/failures';
import { NorBtn } from '@/components/NorBtn';
import { AppConstants } from '@/config/AppConstants';
import { useAsk } from '@/navigation/answers';
import { adjusted, type CompanyPlace, placeHere } from './place';

interface PlaceFieldProps {
  place?: CompanyPlace;
  /** Gets the work that finds the place, too: the form waits for it. */
  onChange: (place: CompanyPlace | Promise<CompanyPlace>) => void;
}

/** Where the company is: found by standing there, then adjusted on the map. */
export function PlaceField({ place, onChange }: PlaceFieldProps) {
  const [fault, setFault] = useState<string>();
  const find = async () => {
    setFault(undefined);
    const work = placeHere();
    // The parent gets the promise before it settles and can wait for it; the same one is awaited
    // below, so a single search serves both.
    onChange(work);
    // This catch only puts the failure into words below the buttons. The promise that the parent
    // holds still rejects.
    await work.catch((error) => setFault(sayOnPage(error)));
  };
  // Province and district are missing from the map's answer, so adjusted carries them over from
  // the current place.
  const choose = useAsk('WorkOutsideSignAddress2', (chosen) => place && onChange(adjusted(place, chosen)));
  const adjust = ({ location, positionData: { address, city } }: CompanyPlace) =>
    choose({
      type: AppConstants.CURRENT_LOCATION_ADDRESS_ADJUST,
      loc: { name: address, address, city, ...location },
    });
  return (
    <div className="flex flex-wrap items-center gap-x-3 gap-y-2">
      <MapPin aria-hidden className="box-20 text-soft" />
      <p role="status" className="type-15 flex-1 basis-[9em] wrap-anywhere">
        {place ? (
          <>
            {place.positionData.address}
            <span className="type-13 block text-soft">{place.positionData.formattedAddress}</span>
          </>
        ) : (
          <span className="text-soft">到公司后定位</span>
        )}
      </p>
      <span className="ml-auto flex flex-wrap gap-2">
        {place && <NorBtn text="调整地点" look="plain" onPress={() => adjust(place)} />}
        <NorBtn text={place ? '重新定位' : '定位'} look="plain" onPress={find} />
      </span>
      {fault && (
        <p role="alert" className="type-13 basis-full text-alert">
          {fault}
        </p>
      )}
    </div>
  );
}
