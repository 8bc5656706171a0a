/*
 * Pages through the repairmen and lets the user add or remove them. Adding goes through the people
 * picker, whose answer is sent to the server as ids. Removing belongs to each row: `Deletable`
 * gets the request and the list's `deed` to run it with.
 */
import { EmptyView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { ListScreen } from '@/components/list/ListScreen';
import { useAsk } from '@/navigation/answers';
import { translate } from '@/translations';
import { type Repairman, WBApiService } from '../api';
import { Deletable } from '../SettingRow';

/** Who repairs the machines. */
export default function WBConfigureStaff() {
  // The function is what happens with the picker's answer; the picker opens only when the header
  // button calls `askPeople`.
  const askPeople = useAsk('SelectPersonnelRoles', async (people) => {
    // Several people go in one request: picking a and b sends the ids [a, b]. A failure isn't
    // caught here and rejects the handler's promise.
    await WBApiService.AddRepairman({ args: people.map(({ id }) => id) });
  });
  return (
    <ListScreen<Repairman>
      joined
      head={{ title: '人员配置', buttons: [{ label: translate('platform.add'), onPress: () => askPeople() }] }}
      load={(_, page, size) => WBApiService.GetRepairmanPagedList(undefined, page, size)}
      rowKey={({ id }) => id}
      top={<h2 className="type-13 px-1 text-soft">维修工</h2>}
      empty={<EmptyView title="还没有维修工" text="添加以后，他们能看到新的报修单。" />}
      row={({ id, realName, imgUrl }, deed) => (
        <Deletable remove={() => WBApiService.RemoveRepairman({ id })} deed={deed}>
          <div className="flex min-h-14 items-center gap-3 bg-card px-4 py-2">
            <Face name={realName} url={imgUrl} />
            <span className="type-15 min-w-0 flex-1 font-semibold wrap-anywhere">{realName}</span>
          </div>
        </Deletable>
      )}
    />
  );
}
