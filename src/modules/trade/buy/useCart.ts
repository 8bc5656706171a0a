import { useSyncExternalStore } from 'react';
import { onSessionEnd } from '@/api/session';
import { useLoad } from '@/components/useLoad';
import { emit } from '@/events/bus';
import { cents } from '@/utils/money';
import { type CartEntry, type Product, SMApiService } from '../api';
import { SMEventNames } from '../events';

type Ware = Pick<Product, 'productId' | 'crmCustomerId'>;
const keyOf = ({ productId, crmCustomerId }: Ware) => `${productId}/${crmCustomerId}`;

/** The newest count of a product that somebody asked for, and the number of that press. */
interface Step {
  ware: Ware;
  qty: number;
  press: number;
}
/** One queue for all screens that show the cart: what is still on its way from one is waited for on the next. */
let steps: ReadonlyMap<string, Step> = new Map();
let presses = 0;
let sending: Promise<void> | undefined;
const readers = new Set<() => void>();

function change(next: typeof steps) {
  steps = next;
  for (const tell of readers) tell();
}
onSessionEnd(() => change(new Map()));

function sendCount({ productId, crmCustomerId }: Ware, qty: number) {
  const quiet = { showLoading: false };
  return qty
    ? SMApiService.UpdateShoppingCart({ productId, crmCustomerId, qty }, quiet)
    : SMApiService.DeleteShoppingCart({ ProductId: productId, CrmCustomerId: crmCustomerId }, quiet);
}

/** One request at a time and only the newest count of each product, so that an old count never wins. */
async function sendAll() {
  const sent = new Set<Step>();
  for (;;) {
    const open = [...steps.values()].find((step) => !sent.has(step));
    if (!open) break;
    sent.add(open);
    // The request has said why it failed; the cart that is loaded next shows what the server holds.
    await sendCount(open.ware, open.qty).catch(() => {});
  }
  sending = undefined;
  emit(SMEventNames.CART_SENT);
}

function step(ware: Ware, qty: number) {
  change(new Map(steps).set(keyOf(ware), { ware, qty, press: ++presses }));
  sending ??= sendAll();
}

/** What the server holds once it has heard of every press before. */
async function loadCart() {
  await sending;
  const known = presses;
  return { known, entries: (await SMApiService.GetShoppingCartInfo()) ?? [] };
}

/** What is ordered: the page and the server have to agree on it. */
const contents = (entries: readonly CartEntry[]) =>
  JSON.stringify(entries.map((entry) => [keyOf(entry), entry.qty, Number(entry.productPresentPrice)]));

/** The person's cart, which the server keeps. A step shows at once and is sent in the background. */
export function useCart() {
  const loaded = useLoad(loadCart, {
    events: [SMEventNames.CART_SENT, SMEventNames.VREATE_ORDER_PRODUCT_ORDER_FINISH_REFRESH],
  });
  const pressed = useSyncExternalStore(
    (tell) => {
      readers.add(tell);
      return () => readers.delete(tell);
    },
    () => steps,
  );
  const { known = 0, entries: held } = loaded.data ?? {};
  /** What was pressed after the cart was asked for. */
  const stepOf = (ware: Ware) => {
    const step = pressed.get(keyOf(ware));
    return step && step.press > known ? step : undefined;
  };
  const entries = (held ?? []).flatMap((entry): CartEntry[] => {
    const qty = stepOf(entry)?.qty ?? entry.qty;
    return qty ? [{ ...entry, qty }] : [];
  });
  return {
    loaded,
    entries,
    count: entries.reduce((sum, { qty }) => sum + qty, 0),
    /** In cents. */
    total: entries.reduce((sum, { productPresentPrice, qty }) => sum + cents(productPresentPrice) * qty, 0),
    /** How many of a product the cart holds; before the cart has come, what the product itself says. */
    countOf: (product: Product) =>
      stepOf(product)?.qty ??
      (held ? (held.find((entry) => keyOf(entry) === keyOf(product))?.qty ?? 0) : product.shoppingCartQty),
    step,
    /** Loads the cart again. Answers whether it still holds what the page shows, and shows it otherwise. */
    isAsShown: async () => {
      const now = await loadCart();
      if (contents(now.entries) === contents(entries)) return true;
      loaded.setData(now);
      return false;
    },
  };
}
