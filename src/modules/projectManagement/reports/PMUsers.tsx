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
        (await ProjectApi.GetUsers({ filter: search })).map(({ userId, ...person }) => ({ id: userId, ...person }))
      }
      // Of a large company it names only some.
      end="没有看到的同事，请搜索姓名"
      chosen={useScreen<'PMUsers'>().params.chosen}
      onPick={useAnswer<'PMUsers'>()}
    />
  );
}
