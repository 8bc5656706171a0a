/*
 * Offers the workers of the chosen order and answers the one picked, each shown with a face and a
 * note that tells people of the same name apart.
 */
import { Face } from '@/components/Face';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { whoExactly } from '@/utils/people';
import { PGApiService } from '../api';
import type { TaskWorker } from '../records';

/** Choosing one of those who work on an order. */
export default function PGProTaskJobUserList() {
  // Without a chosen order nothing is asked of the server and the list is empty.
  const { selectedTaskItem, selectedPersonItem } = useScreen<'PGProTaskJobUserList'>().params;
  return (
    <PickScreen<TaskWorker>
      load={async () => (selectedTaskItem ? PGApiService.GetProTaskJobUserList({ JobId: selectedTaskItem.id }) : [])}
      rowKey={({ id }) => id}
      text={({ personName }) => personName}
      note={whoExactly}
      sign={({ personName, image }) => <Face name={personName} url={image} />}
      chosen={selectedPersonItem}
      onPick={useAnswer<'PGProTaskJobUserList'>()}
    />
  );
}
