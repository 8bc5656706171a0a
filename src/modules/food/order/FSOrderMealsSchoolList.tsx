/*
 * Loads the evaluations of dishes first and then opens the order screen, where each dish shows its
 * score and recent sales.
 */
import { Star } from 'lucide-react';
import { Loaded } from '@/components/Loaded';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { type FoodEvaluation, OrderingApi } from './api';
import { OrderScreen } from './OrderScreen';

/**
 * Keyed by foodId, so that a row finds its evaluation by the dish's id. If a food came twice, the
 * later entry would count.
 */
const loadLiked = async () =>
  new Map((await OrderingApi.GetFoodEvaluation()).map((evaluation) => [evaluation.foodId, evaluation]));

/** Pupils and parents see how a dish is liked; no category has a limit. */
export default function FSOrderMealsSchoolList() {
  const { client = null } = useScreen<'FSOrderMealsSchoolList'>().params;
  return (
    <Loaded load={loadLiked}>
      {(liked) => (
        <OrderScreen
          client={client}
          rules={{}}
          about={({ id }) => <Liking {...liked.get(id)} />}
          onOrder={(cart) => push('FSConfirmOrder', { ...cart, client })}
        />
      )}
    </Loaded>
  );
}

/**
 * Partial, because a dish without an evaluation spreads undefined and passes no props. Both
 * figures then read "--", while a real 0 is still shown as 0.
 */
const Liking = ({ score, saleQty }: Partial<FoodEvaluation>) => (
  <p className="type-13 flex flex-wrap items-center gap-x-1 text-soft">
    <Star role="img" aria-label="评分" className="box-16 fill-accent text-accent" />
    {score ?? '--'}
    <span className="ml-1">近期售出 {saleQty ?? '--'} 份</span>
  </p>
);
