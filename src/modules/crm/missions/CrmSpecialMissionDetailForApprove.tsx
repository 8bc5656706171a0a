/*
 * Shows the facts of a mission to somebody who decides on it. CrmDecisionDetail takes the id and
 * isCanBeApproved from the route as they came, and visit logs are left out.
 */
import { useScreen } from '@/navigation/useScreen';
import { CrmDecisionDetail } from '../parts/CrmDecisionDetail';
import { PlanApi } from '../plans/api';
import { MissionFacts } from './MissionFacts';

export default function CrmSpecialMissionDetailForApprove() {
  const { id, isCanBeApproved } = useScreen<'CrmSpecialMissionDetailForApprove'>().params;
  return (
    <CrmDecisionDetail id={id} isCanBeApproved={isCanBeApproved} load={() => PlanApi.androidGetPlanDetailInfo({ id })}>
      {(mission) => <MissionFacts mission={mission} />}
    </CrmDecisionDetail>
  );
}
