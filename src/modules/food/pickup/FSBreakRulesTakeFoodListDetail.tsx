import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useScreen } from '@/navigation/useScreen';
import { many } from '@/utils/many';
import { OrderedDishes } from '../DishLine';
import { type VerdictLook, verdictOf } from './verdict';

/** Seen from the corner of an eye: the colour says it before the words do. */
const looks: Record<VerdictLook, string> = {
  good: 'bg-good text-white',
  again: 'bg-accent text-ink',
  refused: 'bg-alert text-white',
};

/** What became of a pass that was read, and what its owner has ordered. */
export default function FSBreakRulesTakeFoodListDetail() {
  const { params, back } = useScreen<'FSBreakRulesTakeFoodListDetail'>();
  const { item, fault } = params;
  const verdict = verdictOf(item, fault);
  const dishes = many(item.details);
  return (
    <Page footer={<NorBtn text="下一位" onPress={back} />}>
      {verdict && (
        <p role="status" className={`type-22 rounded-l px-4 py-5 text-center font-semibold ${looks[verdict.look]}`}>
          {verdict.text}
        </p>
      )}
      {dishes.length ? (
        <Card title="订餐菜品">
          <OrderedDishes details={dishes} />
        </Card>
      ) : (
        <EmptyView title="没有订餐菜品" />
      )}
    </Page>
  );
}
