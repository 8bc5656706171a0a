/*
 * Lists repair requests in four tabs, each of which loads its pages from `getMyApply` with its own
 * `DisplayStatus`. A pressed card leads to the form or to the detail screen, depending on the
 * request's state. New requests start from the header by scanning, or from the footer by hand.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import type { ListTab } from '@/components/list/tab';
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import { AsmApi } from '../api';
import type { RepairRequest } from '../records';
import { RequestCard } from './RequestCard';
import { requestState } from './requestState';

/**
 * `DisplayStatus` is a different scale from `applyState`: finished is 4 here and 5 there.
 */
const tab = (label: string, DisplayStatus: 1 | 2 | 3 | 4): ListTab<RepairRequest> => ({
  key: String(DisplayStatus),
  label,
  count: 'total',
  load: (_, page, size) => AsmApi.getMyApply({ DisplayStatus }, page, size),
});
const tabs = [tab('未受理', 1), tab('已受理', 2), tab('已开始', 3), tab('已完成', 4)];

/** What one has reported. A request that was only held opens its form again. */
export default function AsmMyRepairList() {
  // Only the id travels; both screens load the record anew.
  const open = ({ id, applyState }: RepairRequest) =>
    void push(applyState === 1 ? 'AsmRepairAppointmentAdd' : 'AsmMyRepairDetail', { preData: { id } });
  return (
    <ListScreen<RepairRequest>
      tabs={tabs}
      rowKey={({ id }) => id}
      row={(request) => <RequestCard request={request} status={requestState(request)} onPress={() => open(request)} />}
      head={{ buttons: [{ label: '扫码报修', onPress: () => push('AsmRepairAppointmentAddByScan') }] }}
      empty={<EmptyView title="没有报修" text="设备坏了，拍张照片就能报修" />}
      footer={<NorBtn text="报修" opens={() => push('AsmRepairAppointmentAdd')} />}
    />
  );
}
