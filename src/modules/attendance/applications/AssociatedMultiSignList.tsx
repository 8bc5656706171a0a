/*
 * Lets people pick several of their own field sign-ins and answers the screen that asked. Their id
 * is awaited first because the list is requested by it, and the sign-ins already attached come in
 * as a parameter to start from.
 */
import type { AttachedSign } from '@/api/kqRecords';
import { me } from '@/api/me';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { ApplicationApi } from './api';
import { signPlaces, signWords } from './application';

/** Choosing field sign-ins for a form. */
export default function AssociatedMultiSignList() {
  return (
    <PickScreen<AttachedSign>
      many
      load={async () => ApplicationApi.ChooseSign({ OperatorGuid: (await me()).userGuid })}
      rowKey={({ guid }) => guid}
      text={signPlaces}
      note={signWords}
      chosen={useScreen<'AssociatedMultiSignList'>().params.associatedOrder}
      onPick={useAnswer<'AssociatedMultiSignList'>()}
    />
  );
}
