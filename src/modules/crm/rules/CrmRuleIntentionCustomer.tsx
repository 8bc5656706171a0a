/*
 * Edits the two amounts that an intention customer earns, one for staff on probation and one for
 * regular staff. Loading splits the server's list into two texts for the form and keeps the stored
 * rules beside them. Saving spreads each stored rule under its new amount, so that its other
 * fields go back unchanged.
 */
import { Card } from '@/components/Card';
import { RecordForm } from '@/components/form/RecordForm';
import { RuleApi } from './api';
import type { IntentionReward } from './records';
import { INTENTION_RULE, written } from './rules';

interface Draft {
  /**
   * An emptied amount is sent as null if a rule was stored, and as undefined if there was none.
   */
  amount0: string;
  amount1: string;
  /** The rules as the server has them, for what else stands in them. */
  probation?: IntentionReward;
  /**
   * Its own employeeType overrides the default 1 on saving, so a stored 7 goes back as 7.
   */
  regular?: IntentionReward;
}

/** What a customer earns who was found to think of buying. */
export default function CrmRuleIntentionCustomer() {
  return (
    <RecordForm<Draft>
      changes
      initial={async () => {
        const rules = await RuleApi.prospectiveCustomerInfos();
        // Of several rules for the same kind of staff the last one counts, as in rewardRows.
        const probation = rules.findLast(({ employeeType }) => employeeType === 0);
        // Any type but 0 is regular: of the types 0, 1, 7 this picks the 7.
        const regular = rules.findLast(({ employeeType }) => employeeType !== 0);
        return {
          amount0: String(probation?.amount ?? ''),
          amount1: String(regular?.amount ?? ''),
          probation,
          regular,
        };
      }}
      top={
        <Card title="规则说明">
          <p className="type-15 text-soft">{INTENTION_RULE}</p>
        </Card>
      }
      groups={[
        {
          title: '奖励金额',
          fields: [
            { name: 'amount0', label: '试用期员工', kind: 'amount', unit: '元/个' },
            { name: 'amount1', label: '正式员工', kind: 'amount', unit: '元/个' },
          ],
        },
      ]}
      submitText="保存"
      send={({ amount0, amount1, probation, regular }) =>
        RuleApi.editProspectiveCustomerInfos([
          { employeeType: 0, ...probation, amount: written(amount0, probation) },
          { employeeType: 1, ...regular, amount: written(amount1, regular) },
        ])
      }
      done={{ toast: '保存成功', list: 'nowhere' }}
    />
  );
}
