/*
 * Lets a number plate be typed box by box on keys drawn by the screen itself and gives the
 * finished plate back as an answer to the screen that asked. `plate` holds the boxes and, in `at`,
 * the place being filled. A key, an erasure or a press on a box works out the next state and
 * passes it to `go`, which stores it and picks the matching keys.
 */
import { Delete } from 'lucide-react';
import { useState } from 'react';
import { Card } from '@/components/Card';
import { usePersistedState } from '@/components/form/usePersistedState';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useUnsavedChanges } from '@/components/useUnsavedChanges';
import { useAnswer } from '@/navigation/answers';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { areaList, engKeyBoardList, erase, isForbidden, licenseOf, plateOf, type } from './plate';

/** The number plate of a visitor's car, typed on keys that only have what plates have. */
export default function FKAddInfoVisitingVehicles() {
  const { item, title } = useScreen<'FKAddInfoVisitingVehicles'>().params;
  useHeader({ title: title || '新增车辆' });
  const answer = useAnswer<'FKAddInfoVisitingVehicles'>();
  const [plate, setPlate] = usePersistedState('plate', () => plateOf(item?.carLicense), { answers: true });
  const [isEnKeyboard, setIsEnKeyboard] = useState(false);
  // Compares the joined boxes with the plate that came in. For a new car that is the empty text,
  // so the form counts as changed as soon as one box is filled, and no longer once it is erased
  // again.
  useUnsavedChanges(plate.boxes.join('') !== (item?.carLicense ?? ''));

  /** The first place names the province, the others have letters and figures. */
  const go = (next: typeof plate) => {
    setPlate(next);
    // With `at` 0 the provinces show, from 1 on the letters and figures. The 省份/字母 button can
    // switch by hand, but only until the next key, erasure or press on a box, which sets the keys
    // by place again.
    setIsEnKeyboard(next.at > 0);
  };
  const save = () => {
    // When `licenseOf` gives no text, nothing is answered: the toast shows and the screen stays
    // open with what has been typed.
    const carLicense = licenseOf(plate);
    if (carLicense) answer({ carLicense });
    else ToastUtils.show('请输入正确的车牌', 1);
  };
  return (
    <Page
      footer={
        <>
          <div className="flex w-full flex-col gap-1.5">
            {(isEnKeyboard ? engKeyBoardList : areaList).map((row) => (
              <div key={row} className="grid grid-cols-10 gap-1">
                {[...row].map((key) => (
                  <button
                    key={key}
                    type="button"
                    disabled={isForbidden(key)}
                    onClick={() => go(type(plate, key))}
                    className="min-h-11 rounded-s bg-fill text-[min(calc(17px*var(--font-scale)),6vw)] shadow-edge active:opacity-60 disabled:text-mute disabled:opacity-50 disabled:shadow-none"
                  >
                    {key}
                  </button>
                ))}
              </div>
            ))}
          </div>
          <NorBtn text={isEnKeyboard ? '省份' : '字母'} look="plain" onPress={() => setIsEnKeyboard(!isEnKeyboard)} />
          <NorBtn
            text={<Delete aria-hidden className="box-20" />}
            spoken="退格"
            look="plain"
            onPress={() => go(erase(plate))}
          />
          <NorBtn text={translate('platform.save_btn')} onPress={save} className="flex-1" />
        </>
      }
    >
      <Card title="车牌号" note="新能源车牌有 8 位">
        <div className="grid grid-cols-[repeat(auto-fit,minmax(calc(26px*var(--font-scale)),1fr))] gap-1.5">
          {plate.boxes.map((box, place) => (
            <button
              key={place}
              type="button"
              aria-label={`第 ${place + 1} 位 ${box}`}
              aria-pressed={place === plate.at}
              onClick={() => go({ ...plate, at: place })}
              className={`type-22 min-h-13 rounded-m font-semibold ${place === plate.at ? 'bg-picked text-link ring-2 ring-select ring-inset' : 'bg-page'}`}
            >
              {box}
            </button>
          ))}
        </div>
      </Card>
    </Page>
  );
}
