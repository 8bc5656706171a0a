/*
 * Lists the fuel trips and other costs it was given and lets the user tick those that an invoice
 * belongs to. The ticks live here as ids until they are confirmed; then the whole selection is the
 * answer.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { CostLine } from '@/components/claims/CostLine';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { costOf } from './costs';
import type { CrmExpenseItem } from './records';

/** Which costs of the claim an invoice covers. */
export default function CrmInvoiceInfoRelatedExpensesList() {
  const { params } = useScreen<'CrmInvoiceInfoRelatedExpensesList'>();
  const answer = useAnswer<'CrmInvoiceInfoRelatedExpensesList'>();
  const [ticked, setTicked] = useState(params.relatedExpensesData ?? []);
  // Builds a new array each time: pressing b on [a, b] leaves [a], and pressing it again gives [a,
  // b].
  const toggle = (id: string) =>
    setTicked(ticked.includes(id) ? ticked.filter((each) => each !== id) : [...ticked, id]);
  // A group without items draws nothing, not even its title.
  const costs = (title: string, items: CrmExpenseItem[] = []) =>
    items.length > 0 && (
      <Card title={title} className="px-4 pt-3 pb-1">
        <ul>
          {items.map((item) => (
            <CostLine
              key={item.id}
              {...costOf(item)}
              sign={false}
              checked={ticked.includes(item.id)}
              onPress={() => toggle(item.id)}
            />
          ))}
        </ul>
      </Card>
    );
  // An empty selection can't be confirmed: the press shows a hint and the screen stays. The key
  // leaves out the count at zero, since 0 falls through to the empty text.
  return (
    <Page
      footer={
        <NorBtn
          text={`确认 ${ticked.length || ''}`}
          onPress={() => (ticked.length ? answer(ticked) : ToastUtils.info('请选择费用项'))}
        />
      }
    >
      {costs('行程油费', params.travelFuelChargeData)}
      {costs('差旅费用', params.travelExpensesData)}
    </Page>
  );
}
