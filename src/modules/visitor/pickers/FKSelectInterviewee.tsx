/*
 * Lets one person be picked from a paged list of interviewees. The search text goes to the service
 * as `filter`, and the chosen row is handed to the answer callback of this screen.
 */
import { Face } from '@/components/Face';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { whoExactly } from '@/utils/people';
import { FKApiService, type Interviewee } from '../api';

/** Whom the visitors come to see. */
export default function FKSelectInterviewee() {
  // `useAnswer` is a hook, so it has to stay a direct call during rendering, not move into a
  // callback.
  return (
    <PickScreen<Interviewee>
      load={({ search }, page, size) => FKApiService.GetOperatorIntervieweeList({ filter: search }, page, size)}
      rowKey={({ id }) => id}
      text={({ operatorName }) => operatorName}
      note={whoExactly}
      sign={({ operatorName, imageUrl }) => <Face name={operatorName} url={imageUrl} />}
      search={{ placeholder: '搜索姓名' }}
      onPick={useAnswer<'FKSelectInterviewee'>()}
    />
  );
}
