/*
 * Lists the work groups and answers with the chosen one and its stations, which take a second
 * request. A press on a row and the save button in the head share one path, so confirming the
 * group already chosen loads its stations anew.
 */
import { Face } from '@/components/Face';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useOnePress } from '@/components/useOnePress';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { PGApiService2 } from './api';
import type { WorkGroup } from './records';

/** Choosing the work group of a shift. It is handed over with its stations, so a group whose stations don't load isn't. */
export default function RWWorkGroupSelect() {
  const { selectedGroupItem } = useScreen<'RWWorkGroupSelect'>().params;
  const answer = useAnswer<'RWWorkGroupSelect'>();
  const { press } = useOnePress(async ({ id, groupName, image }: WorkGroup) => {
    // Has to finish before the answer: a failed request leaves the function here, and nothing is
    // handed over.
    const stations = await PGApiService2.GetWorkGroupDetailList({ Id: id }, { showLoading: true });
    // A group for which the server returns no list is still handed over, with an empty one.
    answer({ id, groupName, image, stations: stations ?? [] });
  });
  return (
    <PickScreen<WorkGroup>
      load={() => PGApiService2.GetWorkGroupList()}
      rowKey={({ id }) => id}
      text={({ groupName }) => groupName}
      sign={({ groupName, image }) => <Face name={groupName} url={image} />}
      chosen={selectedGroupItem}
      head={{
        buttons: [
          selectedGroupItem && { label: translate('platform.save_btn'), onPress: () => press(selectedGroupItem) },
        ],
      }}
      onPick={press}
    />
  );
}
