/*
 * Lists the canteens in use as radio rows and passes the marked one to `onSave` when the header's
 * save button is pressed. Tapping a row only changes local state; what saving means is left to the
 * screen that renders this.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { Loaded } from '@/components/Loaded';
import { Page } from '@/components/Page';
import { ChoiceRow } from '@/components/pickers/ChoiceRow';
import { useHeader } from '@/navigation/useScreen';
import { translate } from '@/translations';
import type { Canteen } from '../public';
import { canteensInUse } from './canteensInUse';

interface CanteenChoiceProps {
  /** What is marked at first. */
  selected?: Canteen | null;
  /**
   * Gets the whole canteen, not just its id.
   */
  onSave: (canteen: Canteen) => unknown;
}

/** Where to eat: the canteens that are in use. */
export function CanteenChoice({ selected, onSave }: CanteenChoiceProps) {
  // `selected` is read on the first render only; a later change of the prop doesn't move the mark.
  // Null becomes undefined, so nothing is marked and saving stays disabled.
  const [chosen, setChosen] = useState(selected ?? undefined);
  useHeader({
    right: { label: translate('platform.save_btn'), disabled: !chosen, onPress: () => chosen && onSave(chosen) },
  });
  return (
    <Page>
      <Loaded load={canteensInUse} empty={<EmptyView title="没有可选的食堂" />}>
        {(canteens) => (
          <>
            <h2 className="type-13 px-1 text-soft">选择就餐地点</h2>
            <Card className="overflow-hidden">
              <div role="radiogroup" aria-label="选择就餐地点" className="divide-y divide-line">
                {canteens.map((canteen) => (
                  <ChoiceRow key={canteen.id} checked={canteen.id === chosen?.id} onPress={() => setChosen(canteen)}>
                    {canteen.name}
                  </ChoiceRow>
                ))}
              </div>
            </Card>
          </>
        )}
      </Loaded>
    </Page>
  );
}
