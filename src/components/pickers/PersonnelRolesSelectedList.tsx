/*
 * Hands the people from the params to `StayingList`, where all start ticked. `answer` is passed as
 * a whole because the list also calls its `soFar` at each change, not only the function itself.
 */
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { whoExactly } from '@/utils/people';
import { Face } from '../Face';
import { StayingList } from './StayingList';

/** The people chosen so far; it answers those who stay. */
export default function PersonnelRolesSelectedList() {
  return (
    <StayingList
      rows={useScreen<'PersonnelRolesSelectedList'>().params.people}
      rowKey={({ id }) => id}
      text={({ realName }) => realName}
      note={whoExactly}
      sign={({ realName, image }) => <Face name={realName} url={image} />}
      empty="还没有选择人员"
      unit="人"
      answer={useAnswer<'PersonnelRolesSelectedList'>()}
    />
  );
}
