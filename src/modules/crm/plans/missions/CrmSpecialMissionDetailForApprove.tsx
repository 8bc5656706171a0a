/*
 * Loads a mission by its id and draws its facts inside the decision frame, which gets the id and
 * the isCanBeApproved parameter unchanged.
 */
import { useScreen } from '@/navigation/useScreen';
import { CrmDecisionDetail } from '../../parts/CrmDecisionDetail';
import { loadPlan } from '../load';
import { MissionFacts } from './MissionFacts';

export default function CrmSpecialMissionDetailForApprove() {
  const { id, isCanBeApproved } = useScreen<'CrmSpecialMissionDetailForApprove'>().params;
  return (
    <CrmDecisionDetail id={id} isCanBeApproved={isCanBeApproved} load={() => loadPlan(id)}>
      {(mission) => <MissionFacts mission={mission} />}
    </CrmDecisionDetail>
  );
}
