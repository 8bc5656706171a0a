/*
 * Shows how many intangible assets there are and, below that, a fold for each category with its
 * assets inside. The count and the categories are two independent loads: the total is not summed
 * from the folds, and either can arrive first. An empty category keeps its fold, with the figure 0
 * and a line saying there is no data.
 */
import { Fold } from '@/components/Fold';
import { Facts } from '@/components/FormRow';
import { VirtualRows } from '@/components/list/VirtualRows';
import { Missing } from '@/components/Missing';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { Overview } from '../../parts/FigureCard';
import { displayValue } from '../../parts/values';
import { AssetApi, type IntangibleAsset } from './api';
import { formatPrice, formatTotalCount } from './values';

/**
 * One asset in an opened category; its price goes through formatPrice, the other facts through
 * displayValue.
 */
const Asset = ({ name, industryName, owner, grade, price }: IntangibleAsset) => (
  <div className="py-3">
    <h3 className="type-15 mb-1 font-semibold">{displayValue(name)}</h3>
    <Facts
      rows={[
        ['行业标签', displayValue(industryName)],
        ['所有者', displayValue(owner)],
        ['标准', displayValue(grade)],
        ['估值', formatPrice(price)],
      ]}
    />
  </div>
);

/** What the company owns that nobody can touch: patents, marks, software. */
export default function IntangibleAssetPage() {
  const total = useLoad(() => AssetApi.GetIntangibleAssetCount());
  const categories = useLoad(() => AssetApi.GetIntangibleAssetsByCategory());
  // No categories and an empty list of them both end in Missing, which gets the load itself and
  // the words for an empty answer. A category without an id is keyed by its place, such as
  // "category-0".
  return (
    <Page>
      <Overview title="无形资产概况" figures={[['无形资产总数', formatTotalCount(total.data)]]} />
      {categories.data?.length ? (
        categories.data.map(({ categoryId, categoryName, assets = [] }, place) => (
          <Fold
            key={categoryId ?? `category-${place}`}
            title={displayValue(categoryName)}
            figure={assets.length}
            unit="件"
          >
            {assets.length ? (
              <VirtualRows rows={assets}>{(asset) => <Asset {...asset} />}</VirtualRows>
            ) : (
              <p className="type-15 py-3 text-soft">暂无数据</p>
            )}
          </Fold>
        ))
      ) : (
        <Missing of={categories} place="page" empty="暂无数据" />
      )}
    </Page>
  );
}
