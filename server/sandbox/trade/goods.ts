/*
 * Builds the shop's sample stock from one nested table of categories, subcategories and goods.
 * Positions in that table become the ids, both in `categories` and in `sampleGoods`, so the two
 * must go on counting alike. For each article a small picture is drawn from its pack and colour
 * and stored as a company file, whose address goes into the article.
 */
import type { Company } from '../base/company';

/** How goods are packed, with the drawing of each in its colour. */
const packs = {
  // Each function returns only the inner shapes, drawn for a square of 80 by 80; `sampleGoods`
  // adds the surrounding svg element and the background.
  bottle: (colour: string) =>
    `<rect x="34" y="9" width="12" height="8" rx="2" fill="#fff" stroke="${colour}"/><path d="M34 17h12c0 7 8 8 8 17v31a5 5 0 0 1-5 5H31a5 5 0 0 1-5-5V34c0-9 8-10 8-17Z" fill="${colour}"/><path d="M26 38h28v19H26Z" fill="#fff"/><path d="M31 44h18M31 49h12" stroke="${colour}" stroke-width="2.6"/>`,
  bag: (colour: string) =>
    `<path d="M18 12c7 3 37 3 44 0l-2 58c-8 2-32 2-40 0Z" fill="${colour}"/><path d="M18 12c7 3 37 3 44 0v6c-7 3-37 3-44 0Z" fill="#fff" opacity=".35"/><circle cx="40" cy="40" r="14" fill="#fff"/><path d="M31 37h18M34 43h12" stroke="${colour}" stroke-width="3"/>`,
  box: (colour: string) =>
    `<path d="M17 24 48 20v49l-31-3Z" fill="${colour}"/><path d="M48 20 64 25v40l-16 4Z" fill="${colour}"/><path d="M48 20 64 25v40l-16 4Z" fill="#14212e" opacity=".2"/><path d="M21 34 44 32v18l-23 1Z" fill="#fff"/><path d="M25 39.5 40 38.5M25 45l10-.5" stroke="${colour}" stroke-width="2.6"/>`,
  cup: (colour: string) =>
    `<path d="M20 22h40l-5 46a4 4 0 0 1-4 3H29a4 4 0 0 1-4-3Z" fill="${colour}"/><rect x="17" y="16" width="46" height="7" rx="3.5" fill="#fff"/><path d="m22.5 38 35 0-1.5 16H24.5Z" fill="#fff"/><path d="M30 43h20M34 49h12" stroke="${colour}" stroke-width="2.6"/>`,
  roll: (colour: string) =>
    `<rect x="13" y="26" width="54" height="43" rx="7" fill="${colour}"/><ellipse cx="22" cy="27" rx="8.5" ry="5" fill="#fdfdfb"/><ellipse cx="40" cy="27" rx="8.5" ry="5" fill="#fdfdfb"/><ellipse cx="58" cy="27" rx="8.5" ry="5" fill="#fdfdfb"/><rect x="24" y="40" width="32" height="15" rx="3" fill="#fff"/><path d="M30 45h20M34 50h12" stroke="${colour}" stroke-width="2.4"/>`,
};
/**
 * Taken from the keys above, so a row with an unknown pack fails type checking, and a new drawing
 * can be used on the shelves at once.
 */
type Pack = keyof typeof packs;

/** What the shop sells, by category: name, specification, unit, price, how many there are, how it is packed. */
const shelves: Record<string, Record<string, [string, string, string, number, number, Pack, string][]>> = {
  食品饮料: {
    牛奶饮料: [
      ['纯牛奶', '250毫升×12盒', '箱', 39.9, 60, 'box', '#2f7fc4'],
      ['茉莉花茶', '500毫升', '瓶', 3.5, 200, 'bottle', '#6d9c3e'],
      ['酸奶 原味', '200克×10杯', '箱', 32, 24, 'cup', '#7a8fd0'],
      ['矿泉水', '550毫升×12瓶', '箱', 14.9, 80, 'bottle', '#3aa0c9'],
      ['苹果汁', '1升', '盒', 12.8, 36, 'box', '#c98a2f'],
      ['豆奶粉', '500克', '袋', 21.5, 15, 'bag', '#a9793f'],
    ],
    方便速食: [
      ['红烧牛肉面', '桶装', '桶', 4.5, 300, 'cup', '#c9402f'],
      ['自热米饭 香菇鸡肉', '320克', '盒', 16.9, 40, 'box', '#7d5a3c'],
      ['速冻水饺 韭菜鸡蛋', '1千克', '袋', 19.8, 22, 'bag', '#4f9e5f'],
    ],
    休闲零食: [
      ['原味瓜子', '260克', '袋', 8.9, 50, 'bag', '#b5532f'],
      ['海苔', '24片', '盒', 25, 18, 'box', '#2f5f4a'],
      ['苏打饼干', '400克', '盒', 11.5, 40, 'box', '#d0a23a'],
    ],
    米面粮油: [
      ['五常大米', '5千克', '袋', 49.9, 30, 'bag', '#3c7a52'],
      ['花生油', '1.8升', '瓶', 45.8, 12, 'bottle', '#d79b1e'],
      ['挂面', '1千克', '包', 7.6, 60, 'roll', '#b78d5a'],
    ],
  },
  日用百货: {
    纸品: [
      ['抽纸', '3层×120抽×6包', '提', 16.8, 90, 'roll', '#4f9e8f'],
      ['厨房用纸', '2卷', '提', 12.9, 40, 'roll', '#d07a5a'],
    ],
    清洁用品: [
      ['洗衣液', '2千克', '瓶', 29.9, 26, 'bottle', '#5a6fc0'],
      ['洗洁精', '1.1千克', '瓶', 9.9, 45, 'bottle', '#3f9d6b'],
      ['垃圾袋', '100只', '包', 8.5, 70, 'roll', '#5b6671'],
    ],
  },
  个人护理: {
    洗护: [
      ['洗发水', '500毫升', '瓶', 38, 20, 'bottle', '#8a5ac0'],
      ['香皂', '4块', '盒', 15.6, 33, 'box', '#d0608a'],
    ],
    口腔: [['牙膏 薄荷', '180克', '支', 13.9, 48, 'box', '#2aa39a']],
  },
  劳保用品: {
    手部防护: [['棉纱手套', '12双', '打', 18, 55, 'bag', '#6b7a86']],
    礼品卡: [],
  },
};

export interface Goods {
  productId: string;
  /**
   * Together with `productId` this identifies an article in the cart and in the shop.
   */
  crmCustomerId: string;
  productName: string;
  productImgUrl: string;
  /**
   * An order must quote this very price, or it is refused as outdated.
   */
  productPresentPrice: number;
  productSpec: string;
  productUnit: string;
  /** How many there are. */
  stock: number;
  /** Its second-level category. */
  category: string;
}

/** Who sells all of it. */
export const supplier = { crmCustomerId: '1', crmCustomerName: '苏州惠民商贸' };

/**
 * The id of a subcategory joins two positions counted from 1: 方便速食 is the second group of the
 * first category and gets '1-2'. Goods carry the same text in `category`, and the product list
 * finds them by it. A group without goods is still listed.
 */
export const categories = Object.entries(shelves).map(([name, below], first) => ({
  id: String(first + 1),
  name,
  productCategoryDetails: Object.keys(below).map((name, second) => ({ id: `${first + 1}-${second + 1}`, name })),
}));

/**
 * Makes new objects on each call. The shop calls it once to fill its state and from then on
 * changes `stock` on the objects it got.
 */
export const sampleGoods = (company: Company): Goods[] =>
  Object.values(shelves).flatMap((below, first) =>
    Object.values(below).flatMap((goods, second) =>
      goods.map(([name, productSpec, productUnit, productPresentPrice, stock, pack, colour], place) => {
        // The positions are written one after the other: 红烧牛肉面 is category 1, group 2, article 1,
        // hence '121'. Moving or inserting rows changes the ids behind it, and the sample orders
        // refer to goods by these ids. Each level must stay below ten entries, because 1, 11, 1
        // and 11, 1, 1 would both give '1111'.
        const productId = `${first + 1}${second + 1}${place + 1}`;
        const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80"><rect width="80" height="80" fill="#eef1ee"/>${packs[pack](colour)}</svg>`;
        return {
          productId,
          crmCustomerId: supplier.crmCustomerId,
          productName: `${name} ${productSpec}`,
          productImgUrl: company.putFile(
            `goods/${productId}.svg`,
            new File([svg], `${productId}.svg`, { type: 'image/svg+xml' }),
          ),
          productPresentPrice,
          productSpec,
          productUnit,
          stock,
          category: `${first + 1}-${second + 1}`,
        };
      }),
    ),
  );
