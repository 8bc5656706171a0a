import { useSyncExternalStore } from 'react';
import { onSessionEnd } from '@/api/session';
import { asRead } from '@/components/asRead';
import { useLoad } from '@/components/useLoad';
import { emit, event, useEvent } from '@/events/bus';
import { cents } from '@/utils/money';
import { type CartEntry, type Product, SMApiService, type Ware } from '../api';

/** What is in the cart, or was just put into it. */
export type Entry = Ware & Pick<CartEntry, 'qty'>;
type Key = Pick<Ware, 'productId' | 'crmCustomerId'>;
export const keyOf = ({ productId, crmCustomerId }: Key) => `${productId}/${crmCustomerId}`;

/** The newest count of a product that somebody asked for, and the number of that press. */
interface Step {
  ware: Ware;
  qty: number;
  press: number;
}
/** The server has heard of every change of the cart. */
const CART_SENT = event('ShoppingCartSent');
/** One queue for all screens that show the cart: what is still on its way from one is waited for on the next. */
let steps: ReadonlyMap<string, Step> = new Map();
/** What went out, also in vain: no later press sends it again. */
const sent = new WeakSet<Step>();
let presses = 0;
/** The last press that a cart from the server includes. */
let included = 0;
let sending: Promise<void> | undefined;
const readers = new Set<() => void>();

function change(next: typeof steps) {
  steps = next;
  for (const tell of readers) tell();
}
onSessionEnd(() => change(new Map()));

function sendCount({ productId, crmCustomerId }: Key, qty: number) {
  // Only the cart is another one then, not the shop.
  const quiet = { showLoading: false, harmless: true };
  return qty
    ? SMApiService.UpdateShoppingCart({ productId, crmCustomerId, qty }, quiet)
    : SMApiService.DeleteShoppingCart({ ProductId: productId, CrmCustomerId: crmCustomerId }, quiet);
}

/** One request at a time and only the newest count of each product, so that an old count never wins. */
async function sendAll() {
  for (;;) {
    const open = [...steps.values()].find((step) => !sent.has(step));
    if (!open) break;
    sent.add(open);
    // The request has said why it failed; the cart that is loaded next shows what the server holds.
    await sendCount(open.ware, open.qty).catch(() => {});
  }
  sending = undefined;
  emit(CART_SENT);
}

function step(ware: Ware, qty: number) {
  change(new Map(steps).set(keyOf(ware), { ware, qty, press: ++presses }));
  sending ??= sendAll();
}

/** What the server holds once it has heard of every press before. */
async function loadCart() {
  while (sending) await sending;
  const known = presses;
  const entries = await SMApiService.GetShoppingCartInfo();
  included = Math.max(included, known);
  return { known, entries };
}

/** What is ordered: the page and the server have to agree on it, in whichever order. */
const contents = (entries: readonly Entry[]) =>
  entries.map((entry) => [keyOf(entry), entry.qty, Number(entry.productPresentPrice)]).sort();

/** The person's cart, which the server keeps. A step shows at once and is sent in the background. */
export function useCart() {
  const loaded = useLoad(loadCart);
  useEvent(CART_SENT, () => void loaded.reload());
  const pressed = useSyncExternalStore(
    (tell) => {
      readers.add(tell);
      return () => readers.delete(tell);
    },
    () => steps,
  );
  const { known = included, entries: held } = loaded.data ?? {};
  const wares = new Map<string, Entry>(held?.map((entry) => [keyOf(entry), entry]));
  // What was pressed after the cart was asked for counts already.
  for (const [key, { ware, qty, press }] of pressed)
    if (press > known) wares.set(key, { ...(wares.get(key) ?? ware), qty });
  const entries = held ? [...wares.values()].filter(({ qty }) => qty) : [];
  return {
    loaded,
    entries,
    count: entries.reduce((sum, { qty }) => sum + qty, 0),
    /** In cents. */
    total: entries.reduce((sum, { productPresentPrice, qty }) => sum + cents(Number(productPresentPrice) * qty), 0),
    /** How many of a product the cart holds; before the cart has come, what the product itself says. */
    countOf: (product: Product) => wares.get(keyOf(product))?.qty ?? (held ? 0 : product.shoppingCartQty),
    step,
    /** The cart as the server has it, if it holds what the page shows; otherwise the page shows it, and this fails. */
    async asRead() {
      let now = { known, entries: held ?? [] };
      const load = async () => {
        now = await loadCart();
        return contents(now.entries);
      };
      await asRead(contents(entries), load, () => loaded.setData(now));
      return now.entries;
    },
  };
}
