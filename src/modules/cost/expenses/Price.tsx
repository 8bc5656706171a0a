/*
 * Edits the amount, the currency and the kind of an expense draft that the parent holds. Price and
 * Kinds keep no copy of it: they work out a partial change with withCurrency, withKind or
 * withTrips and pass it to patch, so fields that depend on each other change together. For a
 * mileage allowance the amount follows the trips, which Kinds asks for as soon as that kind is
 * chosen.
 */
import { ChevronDown, Ellipsis } from 'lucide-react';
import { useEffect } from 'react';
import { tellFailure } from '@/api/failures';
import { RetryRow } from '@/components/EmptyView';
import type { Patch } from '@/components/form/turns';
import { asKept } from '@/components/form/typing';
import { heroSize } from '@/components/heroSize';
import { Tile } from '@/components/Tile';
import { useLoad } from '@/components/useLoad';
import { yuan } from '@/components/Yuan';
import { useAsk } from '@/navigation/answers';
import { DateUtils } from '@/utils/DateUtils';
import { cents } from '@/utils/money';
import { type Choice, loadKinds, loadMileageKind } from '../choices';
import { MILEAGE, signOf } from '../kinds';
import { baseAmount, isRmbCurrency } from '../money';
import { type ExpenseDraft, withCurrency, withKind, withTrips } from './expense';

interface PriceProps {
  draft: ExpenseDraft;
  patch: Patch<ExpenseDraft>;
  /** It is opened for a mileage allowance. */
  isAboutTrips?: boolean;
}

/** How much, and in which money: the first thing that one notes. */
export function Price({ draft, patch, isAboutTrips, onType }: PriceProps & { onType: (amount: string) => void }) {
  const { totalAmount, currencyId, currencyCode, feeItemName } = draft;
  // An allowance is the sum of its trips and is kept in yuan, so its amount is read-only and the
  // currency button is left out.
  const isMileage = feeItemName === MILEAGE;
  const askCurrency = useAsk(
    'ExpenseSelector',
    (chosen) => {
      // The change is a promise, since another currency needs the rate of its month from the
      // service. The failure is told here, and patch still receives the original promise, not the
      // one that catch returns.
      const change = withCurrency(draft, chosen);
      change.catch(tellFailure);
      patch(change);
    },
    'currency',
  );
  const isRmb = isRmbCurrency(currencyCode);
  const currencyName = isRmb ? '人民币' : currencyCode;
  // A draft without a currencyId stands for the company's own currency, so nothing is passed on as
  // chosen.
  const currency = currencyId ? { id: String(currencyId), name: currencyName, code: currencyCode } : undefined;
  // The typed text becomes a number by way of whole cents: "46.50" gives 4650 and then 46.5. The
  // result is in cents again, hence the division by 100 where it is shown; zero hides the line.
  const base = baseAmount({ ...draft, totalAmount: cents(totalAmount) / 100 });
  return (
    <>
      <div className="flex flex-wrap items-center gap-x-2">
        <label className="@container min-w-0 flex-1 basis-[calc(208px*var(--font-scale))]">
          <span
            className="flex min-h-[calc(57px*var(--font-scale))] items-baseline leading-[1.1] font-semibold"
            style={heroSize(`${isRmb ? '' : currencyCode}${totalAmount || '0.00'}`, 96)}
          >
            <span className="mr-1 text-[.56em]">{isRmb ? '¥' : currencyCode}</span>
            <input
              aria-label="金额"
              inputMode="decimal"
              placeholder="0.00"
              // biome-ignore lint/a11y/noAutofocus: noting begins with the amount
              autoFocus={!draft.id && !isAboutTrips}
              readOnly={isMileage}
              value={totalAmount}
              onChange={({ target }) => onType(asKept('amount', target.value))}
              className="w-full min-w-0 flex-1 bg-transparent outline-none placeholder:text-mute"
            />
          </span>
        </label>
        {!isMileage && (
          <button
            type="button"
            aria-label={`币种：${currencyName}`}
            onClick={() => askCurrency({ field: 'currency', chosen: currency })}
            className="type-15 flex min-h-11 items-center gap-1 text-soft active:opacity-60"
          >
            {currencyName}
            <ChevronDown aria-hidden className="box-16" />
          </button>
        )}
      </div>
      {!isRmb && !!base && (
        <p className="type-13 text-soft">
          约 {yuan(base / 100)}，{draft.rateDate && DateUtils.dayWords(draft.rateDate)} 汇率 {draft.exchangeRate}
        </p>
      )}
    </>
  );
}

/** So many kinds are in sight; the last place leads to all of them. */
const IN_SIGHT = 7;

/** What the money was for. */
export function Kinds({ draft, patch, isAboutTrips }: PriceProps) {
  const { feeItemId, feeItemName } = draft;
  // Both requests succeed or fail together, so the retry row loads both again. The mileage kind is
  // fetched just when the screen was opened for trips and no kind is set yet.
  const { data, failed, reload } = useLoad(async () => {
    const [{ rows }, wanted] = await Promise.all([
      loadKinds('', 1, 20),
      isAboutTrips && !feeItemId ? loadMileageKind() : undefined,
    ]);
    return { known: rows, wanted };
  });
  // The answer sets the trips together with their sum and puts the currency back to yuan.
  const askTrips = useAsk('MileagePicker', (mileages) => patch(withTrips(mileages)), 'kind');
  // byItself tells patch that the choice came from the screen and not from a press.
  const choose = (chosen: Choice, byItself?: boolean) => {
    patch(withKind(draft, chosen), byItself);
    // feeItemName is still the one from before the patch, so pressing the mileage kind again
    // doesn't reopen the picker. The patch goes first because withKind empties the trips and the
    // amount, which the picker's answer then fills.
    if (chosen.name === MILEAGE && feeItemName !== MILEAGE) askTrips({ chosen: [] });
  };
  const askKind = useAsk('ExpenseSelector', choose, 'type');

  const { known = [], wanted } = data ?? {};
  // Depends on the loaded kind alone. choose is new in each render, so listing it too would run
  // this again and overwrite a kind picked later.
  useEffect(() => {
    if (wanted) choose(wanted, true);
  }, [wanted]);

  // Eight known kinds are all shown, because the eighth fits where the button for more would
  // stand. With nine, seven are shown and the button takes the last place.
  const first = known.slice(0, known.length > IN_SIGHT + 1 ? IN_SIGHT : undefined);
  const kind = feeItemId ? { id: feeItemId, name: feeItemName ?? '' } : undefined;
  // A chosen kind that isn't among the first ones takes the seventh place, after six others, so
  // the selection stays visible. While the list loads, it stands alone before the placeholders.
  const isFar = kind && !first.some(({ id }) => id === kind.id);
  const kinds = isFar ? [...first.slice(0, IN_SIGHT - 1), kind] : first;
  return (
    <>
      {failed && <RetryRow error={failed} text="费用类型没有加载出来，点此重试" onRetry={reload} />}
      <div
        role="radiogroup"
        aria-label="费用类型"
        className="grid grid-cols-[repeat(auto-fit,minmax(calc(76px*var(--font-scale)),1fr))] gap-1"
      >
        {kinds.map((one) => (
          <Kind key={one.id} name={one.name} checked={one.id === feeItemId} onPress={() => choose(one)} />
        ))}
        {!data && !failed && Array.from({ length: IN_SIGHT + 1 }, (_, place) => <KindBones key={place} />)}
        {known.length > kinds.length && (
          <button type="button" onClick={() => askKind({ field: 'type', chosen: kind })} className={kindLook}>
            <Tile icon={Ellipsis} hue="flow" />
            更多
          </button>
        )}
      </div>
    </>
  );
}

/**
 * Shared by the kinds, the button for more and the placeholders, so that they line up in the grid.
 */
const kindLook = 'type-13 flex flex-col items-center gap-1 rounded-m px-1 pt-2 pb-1.5 active:opacity-60';

const Kind = ({ name, checked, onPress }: { name: string; checked: boolean; onPress: () => void }) => (
  <button
    type="button"
    role="radio"
    aria-checked={checked}
    onClick={onPress}
    className={`${kindLook} ${checked ? 'bg-picked font-semibold text-link ring-2 ring-select ring-inset' : ''}`}
  >
    <Tile icon={signOf(name)} hue="flow" />
    {name}
  </button>
);

/**
 * Eight of these stand in while loading, as many as the loaded grid holds at most.
 */
const KindBones = () => (
  <span className={kindLook}>
    <span className="bone box-36 rounded-m" />
    <span className="bone h-[1lh] w-10 rounded-s" />
  </span>
);
