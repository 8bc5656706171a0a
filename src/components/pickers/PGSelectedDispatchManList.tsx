import { EMPLOYED, FKApiService } from '@/api/FKApiService';
import type { PickedPerson } from '@/api/people';
import { emit } from '@/events/bus';
import { PGEventNames } from '@/events/pg';
import { useScreen } from '@/navigation/useScreen';
import { ListScreen } from '../list/ListScreen';
import { PersonRow } from './PersonRow';

/** The second step of choosing one person: a tap answers and closes both steps. */
export default function PGSelectedDispatchManList() {
  const { params, close } = useScreen<'PGSelectedDispatchManList'>();
  const chosen = params.selectedPersonItem ?? params.selectedAuditPerson;
  return (
    <ListScreen<PickedPerson>
      load={({ search }, page, size) =>
        FKApiService.GetOperatorListByPage(
          { Status: EMPLOYED, filter: search, DepartmentGuid: params.item.id },
          page,
          size,
          { showLoading: false },
        )
      }
      rowKey={(person) => person.id}
      search={{ placeholder: '搜索' }}
      joined
      row={(person) => (
        <PersonRow
          person={person}
          checked={person.id === chosen?.id}
          onPress={() => {
            emit(PGEventNames.ADD_DISPATCH_MAN_FINISH, person);
            close(2);
          }}
        />
      )}
    />
  );
}
