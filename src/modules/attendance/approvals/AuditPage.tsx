/*
 * Loads one application for the signed-in approver and offers the decisions it waits for, while
 * the given `Audit` supplies how its kind is loaded, decided and voided. The loaded `Case` keeps
 * the approver's guid beside the application, so the buttons judge and send for the same person
 * the load was made for. `waitsFor` answers with a decision, a ruling or nothing, so at most one
 * pair of buttons applies at a time.
 */
import { me } from '@/api/me';
import { DecisionDetail } from '@/components/detail/DecisionDetail';
import { KQEvents } from '@/events/kq';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { ApplicationBody } from '../applications/ApplicationBody';
import { answered } from '../applications/answered';
import { type Application, kinds, whose } from '../applications/application';
import { type Audit, waitsFor } from './audits';

interface Case {
  application: Application;
  /** The approver. */
  me: string;
}

/** An application before its approver: all it says, and the decision. */
export function AuditPage({ load, notMine, withOpinion, decide, ruleOnVoid }: Audit) {
  const { item, title } = useScreen<'AuditDetail'>().params;
  useHeader({ title: title || '审批详情' });
  // Takes the wanted answer first and the loaded case later, as `when` needs it. A ruling also
  // requires `ruleOnVoid`: `makeUpPunch` has none, so its applications never offer the two voiding
  // buttons.
  const waits = (what: 'decision' | 'ruling') => (one: Case) =>
    (what === 'decision' || !!ruleOnVoid) && waitsFor(one.me, one.application) === what;
  return (
    <DecisionDetail<Case>
      load={async () => {
        const { userGuid } = await me();
        const application = item && (await load(item, userGuid));
        // Null stands both for a screen opened without an item and for an application that the
        // loader didn't find.
        return application ? { me: userGuid, application } : null;
      }}
      notMine={item && notMine}
      about={({ application: { operatorName, kind } }) => whose({ operatorName, typeName: kinds[kind].name })}
      decided={KQEvents.PASSAUDIT_OPERATOR_FINISHED_REFRESH}
      decisions={
        item
          ? [
              {
                text: '不同意作废',
                look: 'plain',
                when: waits('ruling'),
                toast: '已保留',
                send: async () => answered(await ruleOnVoid?.(item, 'Passed')),
              },
              {
                text: '同意作废',
                toast: '已作废',
                when: waits('ruling'),
                send: async () => answered(await ruleOnVoid?.(item, 'Invalid')),
              },
              {
                text: 'attendance.not_pass_status',
                look: 'danger',
                when: waits('decision'),
                asks: '拒绝这份申请',
                // `me` is the guid from the case here and hides the imported function of the same
                // name.
                send: async ({ me }, opinion) => answered(await decide(item, 'Nopass', opinion, me)),
              },
              {
                text: 'attendance.pass_status',
                withOpinion,
                when: waits('decision'),
                send: async ({ me }, opinion) => answered(await decide(item, 'Passed', opinion, me)),
              },
            ]
          : []
      }
    >
      {({ application }) => <ApplicationBody application={application} />}
    </DecisionDetail>
  );
}
