import { useRef, useState } from 'react';
import { useLoad } from '@/components/useLoad';
import { type EventName, emit } from '@/events/bus';
import { cents } from '@/utils/money';
import { type CartEntry, type Product, SMApiService } from '../api';

type Ware = Pick<Product, 'productId' | 'crmCustomerId'>;
const keyOf = ({ productId, crmCustomerId }: Ware) => `${productId}/${crmCustomerId}`;

function sendCount({ productId, crmCustomerId }: Ware, qty: number) {
  const quiet = { showLoading: false };
  return qty
    ? SMApiService.UpdateShoppingCart({ productId, crmCustomerId, qty }, quiet)
    : SMApiService.DeleteShoppingCart({ ProductId: productId, CrmCustomerId: crmCustomerId }, quiet);
}

interface CartOptions {
  /** The events after which the cart is loaded again. */
  events?: EventName[];
  /** Emitted after each change. */
  changed?: EventName;
}

/**
 * The person's cart, which the server keeps. A step shows at once and is sent in the background, one request at a time and
 * only the newest count of each product, so that an old count never wins. After the last one the cart is loaded again.
 */
export function useCart({ events, changed }: CartOptions = {}) {
  const loaded = useLoad(async () => (await SMApiService.GetShoppingCartInfo()) ?? [], { events });
  /** What was pressed and isn't in the loaded cart yet. */
  const [steps, setSteps] = useState<ReadonlyMap<string, { ware: Ware; qty: number }>>(new Map());
  const latest = useRef(steps);
  const work = useRef<Promise<void>>(undefined);

  const change = (edit: (next: Map<string, { ware: Ware; qty: number }>) => void) => {
    const next = new Map(latest.current);
    edit(next);
    latest.current = next;
    setSteps(next);
  };
  const sendAll = async () => {
    const sent = new Map<string, number>();
    const unsent = () => [...latest.current].find(([key, { qty }]) => sent.get(key) !== qty);
    do {
      for (let open = unsent(); open; open = unsent()) {
        const [key, { ware, qty }] = open;
        sent.set(key, qty);
        // The request has said why it failed; the cart that is loaded next shows what the server holds.
        await sendCount(ware, qty).catch(() => {});
      }
      await loaded.reload();
    } while (unsent());
    work.current = undefined;
    change((next) => next.clear());
    if (changed) emit(changed);
  };

  const entries = (loaded.data ?? []).flatMap((entry): CartEntry[] => {
    const qty = steps.get(keyOf(entry))?.qty ?? entry.qty;
    return qty ? [{ ...entry, qty }] : [];
  });
  return {
    loaded,
    entries,
    count: entries.reduce((sum, { qty }) => sum + qty, 0),
    /** In cents. */
    total: entries.reduce((sum, { productPresentPrice, qty }) => sum + cents(productPresentPrice) * qty, 0),
    /** How many of a product the cart holds; before the cart has come, what the product itself says. */
    countOf: (product: Product) => {
      const step = steps.get(keyOf(product));
      if (step || !loaded.data) return step?.qty ?? product.shoppingCartQty;
      return loaded.data.find((entry) => keyOf(entry) === keyOf(product))?.qty ?? 0;
    },
    step: (ware: Ware, qty: number) => {
      change((next) => next.set(keyOf(ware), { ware, qty }));
      work.current ??= sendAll();
    },
    /** Resolves once the server has heard of every step. */
    settled: async () => work.current,
  };
}
