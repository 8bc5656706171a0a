/*
 * Shows one mission by the id from the screen's parameters: loadPlan fetches it with that id as
 * the dependency, and the one record feeds both its facts and its visit logs.
 */
import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import { loadPlan } from '../load';
import { VisitLogs } from '../VisitLogs';
import { MissionFacts } from './MissionFacts';

export default function CrmSpecialMissionDetail() {
  const { id } = useScreen<'CrmSpecialMissionDetail'>().params;
  return (
    <RecordDetail load={() => loadPlan(id)} deps={[id]}>
      {(mission) => (
        <>
          <MissionFacts mission={mission} />
          <VisitLogs records={mission.recordList} />
        </>
      )}
    </RecordDetail>
  );
}
