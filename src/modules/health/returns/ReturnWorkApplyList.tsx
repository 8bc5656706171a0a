/*
 * Lists one's own applications: a press on a row opens its detail, and the footer leads to the
 * form for a new one. Rows are asked for with an empty filter, up to 100 a page.
 */
import { HealthApi, type ReturnWorkApplication } from '@/api/HealthApi';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { returnRegister } from '@/menus/launch';
import { WorkReturnAuditItem } from '@/modules/attendance/public';
import { push } from '@/navigation/NavigationService';
import { useRoutes } from '@/navigation/useRoutes';

/** One's own applications to return to work. */
export default function ReturnWorkApplyList() {
  // The set of routes may be absent, which makes this undefined; the footer's button then stays
  // away just as it does for false.
  const canRegister = useRoutes()?.has('ReturnRegister');
  return (
    <ListScreen<ReturnWorkApplication>
      load={(_, page, size) => HealthApi.GetOperatorReturnWorkPageListDto({}, page, size)}
      size={100}
      empty="还没有返岗申请"
      rowKey={({ id }) => id}
      row={(item) => <WorkReturnAuditItem {...item} onPress={() => void push('ReturnWorkApplyDetail', { item })} />}
      footer={canRegister && <NorBtn text="登记返岗" opens={returnRegister} />}
    />
  );
}
