import { PickPeople } from '@/components/pickers/PickPeople';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { ProjectApi } from '../api';

/** Chooses colleagues from the project system's own directory. */
export default function PMUsers() {
  return (
    <PickPeople
      many
      placeholder="搜索姓名"
      load={async ({ search }) =>
        (await ProjectApi.GetUsers({ filter: search })).map(({ userId, realName, departmentName }) => ({
          id: userId,
          realName,
          position: departmentName,
        }))
      }
      chosen={useScreen<'PMUsers'>().params.chosen}
      onPick={useAnswer<'PMUsers'>()}
    />
  );
}
