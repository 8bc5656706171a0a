import { Face } from '@/components/Face';
import { emit } from '@/events/bus';
import { useAsk } from '@/navigation/answers';
import { FKApiService, type Interviewee } from '../api';
import { FKEventNames } from '../events';
import { SettingsApi } from './api';
import { OrderedList } from './OrderedList';

/** The people whom visitors may come to see. */
export default function FKIntervieweeSetting() {
  const askWhom = useAsk('FKDeptTree', async (people) => {
    await SettingsApi.AddOperatorIntervieweeList({
      operatorIntervieweeEditDtos: people.map(({ id }) => ({ operatorId: id })),
    });
    emit(FKEventNames.ADD_SETTING_SELECTED_INTERVIEWEE);
  });
  return (
    <OrderedList<Interviewee>
      title="被访人员"
      load={(page, size) => FKApiService.GetOperatorIntervieweeList({}, page, size)}
      events={[FKEventNames.ADD_SETTING_SELECTED_INTERVIEWEE]}
      text={({ operatorName }) => operatorName}
      sign={({ operatorName, imageUrl }) => <Face name={operatorName} url={imageUrl} />}
      remove={({ id }) => SettingsApi.DeleteOperatorIntervieweeList({ list: [id] })}
      saveOrder={(list) => SettingsApi.SortOperatorInterviewee({ list })}
      add={{ text: '添加新的被访人', onPress: () => askWhom() }}
    />
  );
}
