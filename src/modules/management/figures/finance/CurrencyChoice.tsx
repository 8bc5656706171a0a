import { Segments } from '@/components/Segments';
import type { CurrencyId } from './api';

const currencies = [
  [1, '人民币'],
  [2, '美元'],
] as const;

/** In which currency the amounts of a page are. */
export const CurrencyChoice = (props: { value: CurrencyId; onChange: (currency: CurrencyId) => void }) => (
  <Segments<CurrencyId> onPage choices={currencies} {...props} />
);
