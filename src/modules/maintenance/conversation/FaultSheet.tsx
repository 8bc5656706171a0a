/*
 * Offers the faults as a group of radio rows and answers with one of them. A press on a row only
 * moves the mark; the key in the footer hands the marked fault over, while closing the sheet
 * answers with nothing.
 */
import { useState } from 'react';
import { NorBtn } from '@/components/NorBtn';
import type { OverlayProps } from '@/components/overlay/overlay';
import { Sheet } from '@/components/overlay/Sheet';
import { ChoiceRow } from '@/components/pickers/ChoiceRow';
import { translate } from '@/translations';
import type { FaultType } from '../api';

interface FaultSheetProps extends OverlayProps<FaultType> {
  faults: FaultType[];
  /** The one that was chosen last. */
  chosen?: FaultType;
}

/** What kind of fault it is; the key below hands it over. */
export function FaultSheet({ faults, visible, answer, ...props }: FaultSheetProps) {
  // Starts at the last choice, so pressing the key at once gives the same fault again. `useState`
  // reads the prop only on the first render, so a later change of it has no effect here.
  const [chosen, setChosen] = useState(props.chosen);
  return (
    <Sheet
      visible={visible}
      title="故障类型"
      onClose={() => answer()}
      footer={<NorBtn text={translate('food.complete_button')} onPress={() => answer(chosen)} />}
    >
      <div role="radiogroup" className="divide-y divide-line">
        {faults.map((fault) => (
          <ChoiceRow
            key={fault.id}
            checked={fault.id === chosen?.id}
            note={fault.content}
            onPress={() => setChosen(fault)}
          >
            {fault.name}
          </ChoiceRow>
        ))}
      </div>
    </Sheet>
  );
}
