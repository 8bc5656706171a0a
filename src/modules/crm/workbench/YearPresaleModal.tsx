/*
 * Loads the certified products together with the year's saved target, lets quantities be typed
 * over them, and saves the result as a new target list. Typed texts live apart from the loaded
 * data and are laid over it at each render, so rows, total and the check for changes all read the
 * same combined forecast. Saving loads once more, merges, sends, waits for the caller's refresh
 * and only then closes. The arithmetic and the shape of what is sent come from the presale
 * helpers.
 */
import { useState } from 'react';
import { failureWords, sayOnPage } from '@/api/failures';
import { quiet } from '@/api/Request';
import { Bones, RetryRow } from '@/components/EmptyView';
import { NorBtn } from '@/components/NorBtn';
import { Sheet } from '@/components/overlay/Sheet';
import { useLoad } from '@/components/useLoad';
import { useOnePress } from '@/components/useOnePress';
import { mayDropChanges } from '@/components/useUnsavedChanges';
import { merged } from '@/utils/content';
import { told } from '@/utils/told';
import { SalesApi } from './api';
import {
  amountText,
  asQuantity,
  byIndustry,
  type Forecast,
  type ForecastProduct,
  forecastBody,
  forecastOf,
  incomeFrom,
  isChanged,
  quantityOf,
  totalIncome,
} from './presale';

interface YearPresaleModalProps {
  /**
   * Used for loading and for saving alike, so both concern the same target.
   */
  year: number;
  onClose: () => void;
  /** Waited for before the sheet closes. */
  onSaved: () => Promise<unknown>;
}

/** Asks how many pieces of each product somebody expects to sell this year, and reckons what that earns. */
export const YearPresaleModal = ({ year, onClose, onSaved }: YearPresaleModalProps) => {
  // Serves the first display and the fresh look just before saving. If either request fails, or an
  // answer has the wrong shape, the whole load fails, so a forecast is never built from one half.
  const load = async () => {
    const [certified, target] = await Promise.all([
      SalesApi.personalCertifiedAssetList(quiet),
      SalesApi.personalYearSalesTarget({ year }, quiet),
    ]);
    return forecastOf(certified, target);
  };
  const { data, loading, failed, reload } = useLoad(load, { deps: [year] });
  // Holds only the products somebody has typed in. An emptied field stays here as '' and so still
  // covers the loaded number: loaded '7' with typed '' shows an empty field that counts as 0.
  const [typed, setTyped] = useState<Forecast['quantities']>({});
  const [fault, setFault] = useState('');
  // What is loaded again stands only where nothing was typed.
  const forecast = data && { ...data, quantities: { ...data.quantities, ...typed } };
  const { busy, press: save } = useOnePress(async () => {
    // Until the first load has succeeded there is nothing to compare with or to save.
    if (!data || !forecast) return;
    setFault('');
    try {
      // What was entered on another phone meanwhile stays.
      const now = await load();
      // Three states go in: as first loaded, as it stands with the typed texts, and as the service
      // has it now. The first is the common ground by which a change made here can be told from
      // one made elsewhere.
      const quantities = merged(data.quantities, forecast.quantities, now.quantities);
      // Products, id and memo come from the fresh load, only the quantities from the merge.
      // Products at 0 are left out of the list that is sent, so setting one to 0 takes it out of
      // the target.
      await SalesApi.savePersonalYearSalesTarget(forecastBody(year, { ...now, quantities }), quiet);
      await onSaved();
      onClose();
    } catch (error) {
      sayOnPage(error);
      // The sheet stays open with the typed texts intact, so the save can be pressed again. The
      // fixed words stand in when the failure has none of its own.
      setFault(failureWords(error) || '保存失败，请重试');
    }
  });
  // Compares numbers, not texts: '007' equals '7', and '' equals '0'. Typing a number and then
  // putting the old one back therefore disables the save key again.
  const hasChanged = !!data && !!forecast && isChanged(data, forecast.quantities);
  // Ignored while a save is running. Without changes it closes at once; otherwise it closes only
  // if `mayDropChanges` agrees.
  const leave = async () => {
    if (!busy && (!hasChanged || (await mayDropChanges()))) onClose();
  };
  return (
    <Sheet
      high
      visible
      title="今年预推"
      onClose={leave}
      footer={
        <>
          {fault && (
            <p role="alert" className="type-15 basis-full font-semibold text-alert">
              {fault}
            </p>
          )}
          <span className="flex-1 basis-[7em] leading-tight">
            <span className="type-22 font-semibold">{amountText(forecast && totalIncome(forecast))}</span>
            <span className="type-13 block text-soft">目标预计收入</span>
          </span>
          <NorBtn
            text={busy ? '保存中…' : '保存'}
            spoken="保存今年预推"
            btnDisabled={busy || loading || !hasChanged}
            onPress={() => save()}
            className="min-h-12 flex-1 basis-[5em]"
          />
        </>
      }
    >
      <p className="type-13 px-4 pb-2 text-soft">填写 {year} 年已认证产品的预推销售数量</p>
      <div className="flex flex-1 flex-col gap-2 bg-page p-3">
        {!data && loading && <Bones count={4} />}
        {!!failed && <RetryRow error={failed} text="年度预推加载失败，点击重试" onRetry={reload} />}
        {data && !data.products.length && <p className="type-15 py-8 text-center text-soft">暂无已认证产品</p>}
        {byIndustry(data?.products ?? []).map(({ industry, products }) => (
          <section key={industry}>
            <h3 className="type-13 px-1 pt-1 pb-1.5 text-soft">{industry}</h3>
            <ul className="divide-y divide-line rounded-l bg-card px-4 shadow-card">
              {products.map((product) => (
                <ProductRow
                  key={product.intangibleAssetId}
                  product={product}
                  quantity={forecast?.quantities[product.intangibleAssetId]}
                  disabled={busy}
                  onChange={(text) => {
                    // The message belongs to the last attempt, so the next keystroke removes it.
                    setFault('');
                    // Keeps digits only, nine at most: '1a2' becomes '12'. It stays a text so that
                    // a field can be empty while somebody types.
                    setTyped({ ...typed, [product.intangibleAssetId]: asQuantity(text) });
                  }}
                />
              ))}
            </ul>
          </section>
        ))}
      </div>
    </Sheet>
  );
};

interface ProductRowProps {
  product: ForecastProduct;
  /**
   * Missing for a certified product that the saved target doesn't list.
   */
  quantity?: string;
  /**
   * Makes the field read-only, not disabled.
   */
  disabled: boolean;
  onChange: (text: string) => void;
}
/**
 * The default '0' applies only to a missing quantity; an emptied field stays empty. Products of
 * the past are read-only but still show their income and count in the total. Price 1.5, quantity
 * 10 and a rate of 8 percent show as 1.2.
 */
const ProductRow = ({ product, quantity = '0', disabled, onChange }: ProductRowProps) => {
  const { intangibleAssetName, productClass, salesPriceYuan, commissionRate, isPast } = product;
  return (
    <li className="flex flex-wrap items-center gap-x-3 gap-y-1 py-3">
      <span className="min-w-0 flex-1 basis-[9em]">
        <span className="type-15 line-clamp-2 font-semibold">{intangibleAssetName || '未命名产品'}</span>
        <span className="type-13 block text-soft">
          {isPast ? '历史目标产品 · 保留原数量' : productClass || '已认证·可销售'}
        </span>
        <span className="type-13 block text-mute">
          单价 {amountText(salesPriceYuan)} · 提成 {Number(commissionRate) || 0}%
        </span>
      </span>
      <span className="flex flex-col items-end gap-1">
        <input
          inputMode="numeric"
          maxLength={9}
          aria-label={told`${intangibleAssetName}今年预推数量`}
          value={quantity}
          readOnly={isPast || disabled}
          onFocus={({ target }) => target.select()}
          onChange={({ target }) => onChange(target.value)}
          className="type-17 min-h-11 w-[5em] rounded-m bg-page px-3 text-right font-semibold ring-select outline-none ring-inset read-only:text-mute focus:bg-card focus:ring-2"
        />
        <span className="type-13 text-soft">预计 {amountText(incomeFrom(product, quantityOf(quantity)))}</span>
      </span>
    </li>
  );
};
