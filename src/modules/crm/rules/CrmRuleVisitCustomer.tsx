/*
 * Edits the monthly limit and the visit rewards of each position in one form. The server's flat
 * list, with one entry per position and kind of staff, becomes one row per position through
 * rewardRows; on saving, rewardItems splits each row into two entries again. Limit and entries are
 * posted together.
 */
import { Card } from '@/components/Card';
import { RecordForm } from '@/components/form/RecordForm';
import { RuleApi } from './api';
import { type RewardRow, rewardItems, rewardRows, VISIT_RULE } from './rules';

interface Draft {
  /** At most so much in a month. */
  totalAmount: string;
  /**
   * Each row also carries the rules it was made from; rewardItems takes the ids from them, so they
   * have to survive editing.
   */
  rows: RewardRow[];
}

/** What a visit earns by the position of the person visited. The rules are written back whole. */
export default function CrmRuleVisitCustomer() {
  return (
    <RecordForm<Draft>
      changes
      initial={async () => {
        // The answer may be null; the empty object then gives an empty limit and no rows.
        const { totalAmount, items } = (await RuleApi.visitCustomerOutput()) ?? {};
        return { totalAmount: String(totalAmount ?? ''), rows: rewardRows(items) };
      }}
      top={
        <Card title="规则说明">
          <p className="type-15 text-soft">{VISIT_RULE}</p>
        </Card>
      }
      groups={[
        {
          title: '当月拜访奖励合计上限',
          fields: [
            {
              name: 'totalAmount',
              label: '合计上限',
              kind: 'amount',
              unit: '元',
              required: '请输入当月拜访奖励合计上限',
            },
          ],
        },
        {
          title: '拜访对象职位',
          fields: [
            {
              name: 'rows',
              label: '拜访对象职位',
              kind: 'rows',
              fixed: true,
              // The name is optional in a stored rule, so a row without one gets an empty title.
              line: ({ attrDefName = '' }: RewardRow) => ({ title: attrDefName }),
              columns: [
                { name: 'amount0', label: '试用期', unit: '元', kind: 'amount' },
                { name: 'amount1', label: '正式', unit: '元', kind: 'amount' },
              ],
            },
          ],
        },
      ]}
      submitText="保存"
      send={({ totalAmount, rows }) => RuleApi.editVisitCustomerInfos({ totalAmount, items: rewardItems(rows) })}
      done={{ toast: '保存成功', list: 'nowhere' }}
    />
  );
}
