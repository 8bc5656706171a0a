import type { ReactNode } from 'react';
import { refusal } from '@/api/ApiException';
import type { PageOperation } from '@/api/client';
import { findRow } from '@/api/findRow';
import { EmptyView } from '@/components/EmptyView';
import type { Option } from '@/components/form/fields';
import { Loaded } from '@/components/Loaded';
import type { ListTab } from '@/components/list/ListScreen';
import type { CatalogueDish, CatalogueItem, Ingredient } from '../api';
import { DishPicture, IngredientPicture } from '../DishLine';
import { type CatalogueQuery, KitchenApi } from './api';

/** One of the kitchen's two catalogues. */
export interface Catalogue<Item extends CatalogueItem> {
  catagoryType: 1 | 2;
  load: PageOperation<CatalogueQuery, Item>;
  search: string;
  Picture: typeof DishPicture;
}

export const dishCatalogue: Catalogue<CatalogueDish> = {
  catagoryType: 1,
  load: KitchenApi.GetFoodPageListAsync,
  search: '搜索菜名',
  Picture: DishPicture,
};
export const ingredientCatalogue: Catalogue<Ingredient> = {
  catagoryType: 2,
  load: KitchenApi.GetMeterialPageListAsync,
  search: '搜索食材',
  Picture: IngredientPicture,
};

const categoriesOf = async (catagoryType: 1 | 2) => KitchenApi.GetDinnerCatagoryPageListAsync({ catagoryType });

/** The categories as the options of a form. */
export const categoryOptions = async (catagoryType: 1 | 2): Promise<Option[]> =>
  (await categoriesOf(catagoryType)).map(({ id, name }) => ({ value: id, label: name }));

/** What a list and a picker need to know of it. */
interface Rows<Item> {
  tabs: Pick<ListTab<Item>, 'key' | 'label' | 'load'>[];
  rowKey: (item: { id: string }) => string;
  search: { placeholder: string };
}

interface ByCategoryProps<Item extends CatalogueItem> {
  catalogue: Catalogue<Item>;
  /** Draws them, as a list or to choose from. */
  children: (rows: Rows<Item>) => ReactNode;
}

/** A catalogue with a tab for each category. */
export const ByCategory = <Item extends CatalogueItem>({ catalogue, children }: ByCategoryProps<Item>) => (
  <Loaded load={() => categoriesOf(catalogue.catagoryType)} empty={<EmptyView title="还没有分类" />}>
    {(categories) =>
      children({
        tabs: categories.map(({ id, name }) => ({
          key: id,
          label: name,
          load: ({ search }, page, size) =>
            catalogue.load({ Filter: search, categoryId: id, isWaste: false }, page, size),
        })),
        rowKey: ({ id }) => id,
        search: { placeholder: catalogue.search },
      })
    }
  </Loaded>
);

/** A thing as it is now. Only the lists tell that, and it may have moved to another category. */
export async function asItStands<Item extends CatalogueItem>(catalogue: Catalogue<Item>, { id, catagoryId }: Item) {
  const categories = await categoriesOf(catalogue.catagoryType);
  for (const categoryId of new Set([catagoryId, ...categories.map((category) => category.id)])) {
    const query = { Filter: '', categoryId, isWaste: false } as const;
    const found = await findRow(
      (page, size) => catalogue.load(query, page, size),
      (item) => item.id === id,
    );
    if (found) return found;
  }
  throw refusal('记录不存在或已被删除');
}

/** What the forms of both catalogues hold. */
export interface ItemDraft {
  id?: string;
  name?: string;
  catagoryId?: string;
  sn?: string;
  memo?: string;
  imgUrl?: string | null;
  /** A new one; the server has the other. */
  picture?: File;
}

export const draftOf = (item?: CatalogueItem): ItemDraft => ({
  id: item?.id,
  name: item?.name,
  catagoryId: item?.catagoryId,
  sn: item?.sn ?? '',
  memo: item?.memo ?? '',
  imgUrl: item?.imgUrl,
});

/** The fields that both send alike. Empty texts stay away. */
export const sentOf = ({ id, name, catagoryId, sn, memo, picture }: ItemDraft) => ({
  id,
  name,
  catagoryId,
  sn: sn || undefined,
  memo: memo || undefined,
  imgFile: picture,
});
