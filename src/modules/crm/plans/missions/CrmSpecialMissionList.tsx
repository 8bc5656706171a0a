/*
 * Lists special missions, searched by their content and narrowed by customer, person and dates.
 * ListScreen hands the search text and the filter values to load, which renames them for the
 * request. A row opens the mission's detail by its id, and the footer opens the form for a new
 * one.
 */
import type { Field } from '@/components/form/fields';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { RecordCard } from '@/components/RecordCard';
import type { Tone } from '@/components/Status';
import { push } from '@/navigation/NavigationService';
import { momentWords } from '@/utils/momentWords';
import { PlanApi } from '../api';
import type { SpecialMission } from '../records';

/**
 * These keys tie the fields to load: from is sent as execBeginDate and to as execEndDate. A name
 * changed in one place must change in the others.
 */
interface MissionFilter {
  customerName: string;
  operName: string;
  from: string;
  to: string;
}
const fields: Field<MissionFilter>[] = [
  { name: 'customerName', label: '客户名称', kind: 'text' },
  { name: 'operName', label: '派发人', kind: 'text' },
  { name: 'from', label: '开始时间', kind: 'date' },
  { name: 'to', label: '结束时间', kind: 'date' },
];

/**
 * The keys are the very words of followPlanStateName, so a reworded state loses its tone. A state
 * that is not listed shows as 'running'; a mission without a state shows no status at all.
 */
const tones: Record<string, Tone> = {
  审批中: 'waiting',
  已计划: 'waiting',
  已完成: 'done',
  已驳回: 'refused',
  已过期: 'withdrawn',
};

/** Tasks that one was sent on or sends others on. */
export default function CrmSpecialMissionList() {
  return (
    <ListScreen<SpecialMission, MissionFilter>
      load={({ search, customerName, operName, from, to }) =>
        PlanApi.specialPlanPage({
          content: search,
          customerName,
          operName,
          execBeginDate: from,
          execEndDate: to,
          pagingSearchClose: true,
        })
      }
      empty="没有特派任务"
      rowKey={({ id }) => id}
      row={(mission) => (
        <RecordCard
          title={mission.content}
          text={mission.customerName}
          who={`${mission.chargeOperName ?? ''} 指派给 ${mission.operNames ?? ''}`}
          when={momentWords(mission.planEndTimeName)}
          status={
            mission.followPlanStateName
              ? [tones[mission.followPlanStateName] ?? 'running', mission.followPlanStateName]
              : undefined
          }
          onPress={() => push('CrmSpecialMissionDetail', { id: mission.id })}
        />
      )}
      search={{ placeholder: '任务名称' }}
      filter={{ fields }}
      footer={<NorBtn text="新增任务" opens={() => push('CrmSpecialMissionAdd')} />}
    />
  );
}
