import { collection } from '../base/collection';
import { ingredientPicture } from './dishPictures';

/** What the kitchen cooks with, and what goes into its dishes. */

interface IngredientRecord {
  id: string;
  name: string;
  catagoryId: string;
  /** The value of one of `units`. */
  unit: string;
  imgUrl: string;
  specs?: string;
  sn?: string;
  memo?: string;
  /** Nobody can choose it any more; the dishes that have it keep it. */
  isWaste?: boolean;
}

/** Weights of ingredients are kept in grams; what is bought is measured in these. */
export const units = [
  { value: '1', text: '斤' },
  { value: '2', text: '公斤' },
  { value: '3', text: '袋' },
  { value: '4', text: '桶' },
  { value: '5', text: '箱' },
];

const samples: Record<string, string> = {
  11: '牛腩 五花肉 鸡腿肉 鲈鱼 猪肉馅 鸡蛋 排骨 牛里脊 鸡翅 虾仁 带鱼',
  12: `番茄 西兰花 生菜 北豆腐 土豆 南瓜 黄瓜 胡萝卜 洋葱 青椒 大葱 生姜 大蒜 香菜 白菜 菠菜 芹菜 莲藕 冬瓜 茄子 豆芽
    豆角 香菇 木耳`,
  13: '大米 小米 面粉 黄豆 花生米 紫菜 食用油 生抽 老抽 食盐 白糖 豆瓣酱',
};
const sold: Record<string, [unit: string, specs: string]> = {
  大米: ['3', '25公斤/袋'],
  面粉: ['3', '25公斤/袋'],
  食用油: ['4', '20升/桶'],
  鸡蛋: ['5', '360枚/箱'],
};

const known = (): IngredientRecord[] =>
  Object.entries(samples).flatMap(([catagoryId, names]) =>
    names.split(/\s+/).map((name, place) => {
      const [unit, specs] = sold[name] ?? ['1', undefined];
      return { id: `${catagoryId}${String(place).padStart(2, '0')}`, name, catagoryId, unit, specs, imgUrl: '' };
    }),
  );
export const ingredients = collection('ingredient', (company) =>
  known().map((ingredient) => {
    const picture = ingredientPicture(ingredient.name);
    return picture
      ? { ...ingredient, imgUrl: company.putFile(`ingredient/${ingredient.id}.svg`, picture) }
      : ingredient;
  }),
);

/** An ingredient of a dish, with its weight in one portion. */
export interface BoundIngredient {
  meterialId: string;
  /** In grams. */
  count?: number;
}

const recipes: Record<string, Record<string, number>> = {
  番茄牛腩: { 牛腩: 150, 番茄: 120, 洋葱: 30 },
  红烧肉: { 五花肉: 180, 生姜: 5, 老抽: 10 },
  宫保鸡丁: { 鸡腿肉: 140, 花生米: 25, 大葱: 20 },
  清蒸鲈鱼: { 鲈鱼: 250, 大葱: 10, 生姜: 8 },
  清炒西兰花: { 西兰花: 180, 大蒜: 8 },
  蒜蓉生菜: { 生菜: 200, 大蒜: 12 },
  番茄炒蛋: { 番茄: 150, 鸡蛋: 100 },
  麻婆豆腐: { 北豆腐: 200, 猪肉馅: 30, 豆瓣酱: 12 },
  酸辣土豆丝: { 土豆: 200, 青椒: 20 },
  米饭: { 大米: 100 },
  紫菜蛋花汤: { 紫菜: 3, 鸡蛋: 25 },
  南瓜小米粥: { 南瓜: 60, 小米: 40 },
  鲜肉小笼包: { 面粉: 80, 猪肉馅: 60 },
  现磨豆浆: { 黄豆: 25 },
};

/** What goes into a sample dish. */
export const recipeOf = (dish: string): BoundIngredient[] =>
  known().flatMap(({ id, name }) => {
    const count = recipes[dish]?.[name];
    return count ? [{ meterialId: id, count }] : [];
  });
