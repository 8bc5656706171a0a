/*
 * Shows a mission with its facts and, below them, its visit logs. The mission comes from the plan
 * API, and its recordList feeds the logs. RecordDetail gets planChanges as its events and the id
 * as the dependency of the load.
 */
import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import { planChanges } from '../events';
import { PlanApi } from '../plans/api';
import { VisitLogs } from '../plans/VisitLogs';
import { MissionFacts } from './MissionFacts';

export default function CrmSpecialMissionDetail() {
  const { id } = useScreen<'CrmSpecialMissionDetail'>().params;
  return (
    <RecordDetail load={() => PlanApi.androidGetPlanDetailInfo({ id })} deps={[id]} events={planChanges}>
      {(mission) => (
        <>
          <MissionFacts mission={mission} />
          <VisitLogs records={mission.recordList} />
        </>
      )}
    </RecordDetail>
  );
}
