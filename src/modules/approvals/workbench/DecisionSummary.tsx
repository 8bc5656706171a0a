/*
 * Draws the few facts that count for a decision: amount, kind, department and current step. A risk
 * takes over both the step shown and the strip below; without one, a green note appears if
 * isReviewed finds that earlier steps passed.
 */
import type { ApprovalStep } from '@/components/ApprovalSteps';
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { Yuan } from '@/components/Yuan';
import { RiskStrip } from '../parts/ApprovalBody';
import { riskStages } from '../parts/flow';
import type { ApprovalView } from '../parts/view';

/** Whether everybody before the current approver has looked at it and found nothing. */
const isReviewed = ({ risk, steps }: Pick<ApprovalView, 'risk' | 'steps'>) => {
  // Gives -1 when all steps are done; the slice then takes the whole list, where -1 itself would
  // drop the last step.
  const current = steps.findIndex(({ state }) => state !== 'done');
  // Handing in is no review. With submission and finance done and the boss waiting, the index is 2
  // and only finance remains, which is enough; with submission alone nothing remains and the
  // answer is no.
  const before = steps
    .slice(0, current < 0 ? undefined : current)
    .filter(({ name, word }) => word !== '提交申请' && name !== '申请提交');
  return !risk && before.length > 0 && steps.every(({ state }) => state !== 'refused');
};

/** Where nobody is named, the step itself is. */
const nodeOf = (step?: ApprovalStep) => (!step ? '老板审批' : step.word?.includes(' · ') ? step.word : step.name);

/** What counts for the decision, beside the document where the screen is wide. */
export const DecisionSummary = ({ view }: { view: ApprovalView }) => {
  const { type, dept, amount, risk, owner, steps, status } = view;
  // May be undefined, for example when no step waits any more; nodeOf then has its own words.
  const current = steps.find(({ state }) => state === 'waiting');
  return (
    <Card title="老板决策摘要">
      <Facts
        rows={[
          type === '资产借出'
            ? ['申请数量', '1台']
            : amount !== 0 && ['申请金额', <Yuan key="amount" value={amount} />],
          ['审批类型', type],
          ['申请部门', dept],
          ['当前节点', risk ? riskStages[status[0] === 'done' ? 4 : 0] : nodeOf(current)],
        ]}
      />
      {risk ? (
        <RiskStrip risk={`异常审批 · ${risk}`} note={owner && `责任人：${owner}`} />
      ) : (
        isReviewed(view) && (
          <p className="type-13 mt-3 rounded-m bg-good-pale px-3 py-2 text-good">
            <span className="block font-semibold">前置审核通过</span>
            真实性、专业审核及附件均已完成核对。
          </p>
        )
      )}
    </Card>
  );
};
