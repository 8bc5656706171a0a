/*
 * Shows the interviewees through OrderedList, with a face beside the name, and wires removing,
 * sorting and adding to the server. New ones are picked in the department tree.
 */
import { Face } from '@/components/Face';
import { useAsk } from '@/navigation/answers';
import { FKApiService, type Interviewee } from '../api';
import { SettingsApi } from './api';
import { OrderedList } from './OrderedList';

/** The people whom visitors may come to see. */
export default function FKIntervieweeSetting() {
  // Runs with the people picked there. Their ids go out under another name: a person with the id
  // '7' is sent as { operatorId: '7' }.
  const askWhom = useAsk('FKDeptTree', async (people) => {
    await SettingsApi.AddOperatorIntervieweeList({
      operatorIntervieweeEditDtos: people.map(({ id }) => ({ operatorId: id })),
    });
  });
  return (
    <OrderedList<Interviewee>
      title="被访人员"
      load={(page, size) => FKApiService.GetOperatorIntervieweeList({}, page, size)}
      text={({ operatorName }) => operatorName}
      sign={({ operatorName, imageUrl }) => <Face name={operatorName} url={imageUrl} />}
      remove={({ id }) => SettingsApi.DeleteOperatorIntervieweeList({ list: [id] })}
      saveOrder={(list) => SettingsApi.SortOperatorInterviewee({ list })}
      add={{ text: '添加新的被访人', onPress: () => askWhom() }}
    />
  );
}
