/*
 * Lays out an income band with a progress ring, a column of cards that overlaps its lower edge,
 * and a list of products that grows on request. Loaded data and the functions that load it again
 * come in through the props; the only state kept here is whether amounts are readable. Income and
 * products fail separately, each with its own retry, so one failure leaves the other part in use.
 */
import { BadgeCheck, Eye, EyeOff } from 'lucide-react';
import { useState } from 'react';
import { Card } from '@/components/Card';
import { Bones, RetryRow, useFailure } from '@/components/EmptyView';
import { IconKey } from '@/components/IconKey';
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import { ProductCard } from '../products/ProductCard';
import type { IncomeTarget } from './api';
import { KnowledgeCard } from './KnowledgeCard';
import { formatIncomeAmount, incomeOf } from './metrics';
import type { SellableProducts } from './sources';

interface BusinessSupportProps {
  /**
   * `data` may be absent or null; `IncomeBand` turns both into undefined before it works out the
   * figures.
   */
  income: { data?: IncomeTarget | null; loading: boolean; failed?: Error; reload: () => Promise<void> };
  sellable: SellableProducts;
  onOpenPresale: () => void;
}

/** The business side of the workbench: one's income, what one may sell, and what there is to know. */
export const BusinessSupport = ({ income, sellable, onOpenPresale }: BusinessSupportProps) => (
  <>
    <IncomeBand income={income} />
    <div className="-mt-10 flex flex-col gap-2 px-3">
      <Card className="flex flex-wrap items-center gap-3 p-3 pl-4">
        <span className="min-w-0 flex-1 basis-[9em] leading-tight">
          <span className="type-15 block font-semibold">今年预推</span>
          <span className="type-13 text-soft">填写已认证产品的预推数量</span>
        </span>
        <NorBtn text="去填写" spoken="打开今年预推" opens={onOpenPresale} />
      </Card>
      <Card className="flex flex-wrap items-center gap-x-3 px-4 py-3">
        <h2 className="type-15 flex-1 font-semibold">我的账本</h2>
        <span className="type-13 text-mute">还没有数据</span>
      </Card>
      <Products sellable={sellable} />
      <KnowledgeCard />
    </div>
  </>
);

/**
 * The band is drawn whether or not there is data, and a failure adds a retry button under the
 * figures instead of replacing them. Its deep bottom padding makes room for the first card, which
 * a negative margin pulls up over it.
 */
const IncomeBand = ({ income: { data, failed, reload } }: Pick<BusinessSupportProps, 'income'>) => {
  // Lives only as long as the band is mounted, so amounts are readable again after it is mounted
  // anew.
  const [shown, setShown] = useState(true);
  // Called on each render, even without a failure, because hooks must run in the same order;
  // `words` is used only once `failed` is set.
  const { words } = useFailure(failed);
  // `ratio` is a fraction, not a percentage. With 0.42, `Reached` draws a dash 42 long on a path
  // counted as 100 and writes 42 in the middle. At 0 it leaves the arc out, since the round line
  // ends would still paint a dot.
  const { target, achieved, gap, ratio } = incomeOf(data ?? undefined);
  // All three amounts go through here and are masked together. The ring isn't: its percentage
  // stays readable while the amounts are hidden.
  const amount = (value: number) => (shown ? formatIncomeAmount(value) : '****');
  // The icon shows what a press will do, not the present state, in step with the button's label.
  const Sight = shown ? EyeOff : Eye;
  return (
    <section
      aria-label="目标收入"
      className="flex flex-none flex-wrap items-center gap-x-5 gap-y-3 bg-ink wide sides-4 pt-4 pb-14 text-white"
    >
      <Reached ratio={ratio} />
      <div className="min-w-0 flex-1 basis-[10em]">
        <p className="type-13 flex items-center text-on-ink">
          已达成
          <IconKey
            small
            icon={Sight}
            label={shown ? '隐藏金额' : '显示金额'}
            onPress={() => setShown(!shown)}
            className="-my-3"
          />
        </p>
        <p className="type-28 leading-tight font-semibold">
          {amount(achieved)}
          <span className="type-13 ml-0.5 font-normal text-on-ink">万元</span>
        </p>
        <dl className="type-13 mt-2 flex flex-wrap gap-x-5 text-on-ink">
          <div>
            目标 <b className="type-15 font-semibold text-white">{amount(target)}</b> 万
          </div>
          <div>
            缺口 <b className="type-15 font-semibold text-white">{amount(gap)}</b> 万
          </div>
        </dl>
        {failed && (
          <button
            type="button"
            onClick={() => void reload()}
            className="type-15 min-h-11 text-left text-white underline"
          >
            {words}，点击重试
          </button>
        )}
      </div>
    </section>
  );
};

/** The share reached as a ring; its figure stands in the middle. */
const Reached = ({ ratio }: { ratio: number }) => (
  <span className="relative block w-[calc(112px*var(--font-scale))] flex-none">
    <svg viewBox="0 0 100 100" className="block -rotate-90" aria-hidden="true">
      <circle cx="50" cy="50" r="43" fill="none" stroke="#fff" strokeOpacity=".14" strokeWidth="11" />
      {ratio > 0 && (
        <circle
          cx="50"
          cy="50"
          r="43"
          fill="none"
          strokeWidth="11"
          strokeLinecap="round"
          pathLength="100"
          strokeDasharray={`${ratio * 100} 100`}
          className="stroke-sales"
        />
      )}
    </svg>
    <span className="absolute inset-0 grid place-content-center text-center leading-tight">
      <span className="type-28 font-semibold">
        {Math.round(ratio * 100)}
        <span className="type-13 font-normal">%</span>
      </span>
      <span className="type-13 text-on-ink">达成率</span>
    </span>
  </span>
);

/**
 * One element serves all rows, as it depends on nothing in a product. Each row gets it unchecked,
 * so `sellable.rows` must hold only products the person is certified for.
 */
const certified = (
  <span className="type-13 flex items-center gap-1 text-good">
    <BadgeCheck aria-hidden className="box-16" />
    已持证·可销售
  </span>
);

/**
 * Rows stay in place while more are fetched: three placeholders stand in for an empty list, a
 * single one follows existing rows. The empty words wait until loading is over without a failure,
 * so they don't flash up beforehand.
 */
const Products = ({ sellable }: { sellable: SellableProducts }) => {
  // The button for more needs rows, no running load, no failure and an unfinished list; after a
  // failure only the retry row is offered. With 20 rows and a `total` of 45 it reads 20/45, and
  // with a missing or zero `total` just 20.
  const { rows, total, loading, failed, ended, loadMore, retry } = sellable;
  return (
    <Card title="可售产品" more={{ label: '学习更多', onPress: () => void push('SalesProductLearning') }}>
      <div className="divide-y divide-line">
        {rows.map((product) => (
          <div key={product.id} className="pt-2 first:pt-0">
            <p className="type-13 mb-1.5 text-mute">{product.industryName || '未分类行业'}</p>
            <ProductCard product={product} status={certified} />
          </div>
        ))}
      </div>
      {loading && <Bones count={rows.length ? 1 : 3} />}
      {!!failed && <RetryRow error={failed} text="产品加载失败，点击重试" onRetry={retry} />}
      {!loading && !failed && !rows.length && <p className="type-15 text-soft">暂无已认证的可售产品</p>}
      {!loading && !failed && !ended && rows.length > 0 && (
        <button type="button" onClick={loadMore} className="type-15 min-h-11 w-full text-link">
          加载更多（已加载 {total ? `${rows.length}/${total}` : rows.length}）
        </button>
      )}
    </Card>
  );
};
