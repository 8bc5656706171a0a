import { Card } from '@/components/Card';
import { DishLine } from '../DishLine';
import { portions } from './cart';
import type { Terms } from './useTerms';

/** What is about to be ordered, and whose place it takes. */
export const CartCard = ({ title, selectMap, ordered }: Pick<Terms, 'selectMap' | 'ordered'> & { title: string }) => (
  <Card title={title} note={`${portions(selectMap)} 份`}>
    <ul>
      {[...selectMap.values()].map(({ id, name, imgUrl, count, price }) => (
        <DishLine key={id} name={name} url={imgUrl} count={count} amount={Number(price)} each />
      ))}
    </ul>
    {ordered && (
      <p className="type-13 mt-1 border-t border-line pt-2 text-warm">已经订了 {ordered}，支付后换成上面这些</p>
    )}
  </Card>
);
