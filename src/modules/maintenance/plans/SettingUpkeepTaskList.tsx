/*
 * Lists the upkeep plans under four tabs and leads to adding, reading, changing or reactivating
 * one. Each tab has a fixed query for the server's paged list; a row then chooses its screen by
 * isRecur and its button by status. An expired plan offers reactivation, which first asks for a
 * day and then sends it with the plan's id, while the others offer their form. The item travels
 * along in the params.
 */
import { CalendarCog } from 'lucide-react';
import { useRef } from 'react';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { choose, pickDay } from '@/components/overlay/dialogs';
import { RecordCard } from '@/components/RecordCard';
import type { Tone } from '@/components/Status';
import type { Deed } from '@/components/useDeed';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { told } from '@/utils/told';
import { type UpkeepPlan, WBApiService } from '../api';
import { Picture } from '../Picture';
import { tomorrow } from './plan';

const EXPIRED = 1;
const tab = (label: string, query: { IsRec?: boolean; Status?: number }): ListTab<UpkeepPlan> => ({
  key: label,
  label,
  // The first argument isn't needed, as the query is fixed for each tab.
  load: (_, page, size) => WBApiService.GetMaintenanceRulePagedList(query, page, size),
});
const tabs = [
  tab('全部', {}),
  tab('周期保养', { IsRec: true, Status: 0 }),
  tab('单次保养', { IsRec: false, Status: 0 }),
  tab('已失效', { IsRec: false, Status: EXPIRED }),
];

/**
 * Expiry is looked at first, so an expired recurring plan isn't shown as running.
 */
const stateOf = ({ status, isRecur }: UpkeepPlan): [Tone, string] =>
  status === EXPIRED ? ['withdrawn', '已失效'] : isRecur ? ['running', '周期保养'] : ['waiting', '临时保养'];

async function addMaintenanceTask() {
  // Here false is a real answer, a plan for one day, so the test below is against undefined and
  // not for truthiness.
  const isRecur = await choose(
    [
      { text: '临时保养计划', note: '在一个日子保养一次', value: false },
      { text: '周期保养计划', note: '每隔若干天保养一次', value: true },
    ],
    '新增保养计划',
  );
  if (isRecur !== undefined) void push(isRecur ? 'AddCycleUpkeepTask' : 'AddTemp', { isRecur });
}

/** When which machine is due for upkeep. */
export default function SettingUpkeepTaskList() {
  // The day last picked on this screen, whichever plan it was for. A ref keeps it between renders
  // without causing one, so asking again after a failed send starts from that day and not from
  // tomorrow.
  const selectedTime = useRef<string>(undefined);
  const reactivate: Deed<UpkeepPlan> = {
    async asks() {
      const min = tomorrow();
      const value = selectedTime.current ?? min;
      const nextTime = await pickDay({ title: '下一次保养时间', value, min, yes: '重新激活' });
      // A dialog that gives no day leaves the earlier choice as it was.
      selectedTime.current = nextTime ?? selectedTime.current;
      return nextTime;
    },
    send: ({ id }, nextTime) => WBApiService.ActiveMaintenanceRule({ nextTime, id }),
    toast: ({ name }) => told`“${name}”已重新激活`,
  };
  return (
    <ListScreen<UpkeepPlan>
      head={{ buttons: [{ label: '新增', onPress: addMaintenanceTask }] }}
      tabs={tabs}
      rowKey={({ id }) => id}
      empty={<EmptyView title="没有保养计划" />}
      row={(item, deed) => {
        const { isRecur, name, equipmentName, equipmentCode, equipmentImg, nextTime } = item;
        const params = { isRecur, item };
        return (
          <RecordCard
            title={name}
            text={[equipmentName, equipmentCode].filter(Boolean).join(' ')}
            who={`下一次保养时间：${nextTime ? DateUtils.dayWords(nextTime) : '未计划'}`}
            status={stateOf(item)}
            sign={<Picture path={equipmentImg} icon={CalendarCog} />}
            onPress={() => push(isRecur ? 'CycleUpkeepTaskDetail' : 'TempUpkeepJobDetail', params)}
          >
            {item.status === EXPIRED ? (
              <NorBtn look="plain" text="重新激活" onPress={deed(reactivate)} />
            ) : (
              <NorBtn
                look="plain"
                text="修改设置"
                opens={() => void push(isRecur ? 'AddCycleUpkeepTask' : 'AddTemp', params)}
              />
            )}
          </RecordCard>
        );
      }}
    />
  );
}
