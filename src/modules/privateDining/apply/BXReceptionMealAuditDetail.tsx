/*
 * Lets the user reject or pass an application that is loaded afresh by id. Both decisions are
 * built by decide and are offered while the status is WAITING; with any other status the
 * application is just shown.
 */
import { DecisionDetail } from '@/components/detail/DecisionDetail';
import { RECEPTION_MEAL_DECIDED } from '@/events/dining';
import { useScreen } from '@/navigation/useScreen';
import { BXApiService, type FullApplication, loadApplication } from '../api';
import { PASSED, REFUSED, WAITING } from '../states';
import { ApplicationView } from './ApplicationView';

/** An application to pass or to reject. */
export default function BXReceptionMealAuditDetail() {
  const { id } = useScreen<'BXReceptionMealAuditDetail'>().params.item;
  // Takes the status first and returns the function that sends it with the opinion, so both
  // buttons share one request. An opinion left empty goes out as null.
  const decide = (status: number) => (_: FullApplication, opinion: string) =>
    BXApiService.AuditCafeteriaApplication({ cafeteriaApplicationGuid: id, status, auditIdea: opinion || null });
  // Whose turn it is, the server knows.
  const when = ({ status }: FullApplication) => status === WAITING;
  return (
    <DecisionDetail<FullApplication>
      load={() => loadApplication(id)}
      about={({ operatorName }) => `${operatorName ?? '--'}的申请`}
      decided={RECEPTION_MEAL_DECIDED}
      decisions={[
        { text: '驳回', look: 'danger', asks: '驳回这份申请', when, send: decide(REFUSED) },
        { text: '通过', when, withOpinion: true, send: decide(PASSED) },
      ]}
    >
      {(application) => <ApplicationView application={application} />}
    </DecisionDetail>
  );
}
