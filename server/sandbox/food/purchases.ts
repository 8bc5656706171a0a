/*
 * Records the kitchen's purchases as receiving sheets and lists them by day. A sheet stores
 * ingredient ids with price and count; names, pictures and line totals are added when
 * GetReceivingSheetDetails reads it. Wasting a sheet deletes nothing: it sets a flag that takes
 * the sheet off the day's list.
 */
import dayjs from 'dayjs';
import type { ReceivingSheet } from '../../../src/modules/food/api';
import type { SheetLine } from '../../../src/modules/food/purchasing/api';
import { cents } from '../../../src/utils/money';
import { collection } from '../base/collection';
import type { Person } from '../base/company';
import { may } from '../base/permissions';
import { samplePicture } from '../base/pictures';
import { allow, main, refuse } from '../base/sandbox';
import { dayFromNow } from './canteen';
import { ingredients } from './ingredients';

/** What the kitchen has bought: a receiving sheet for each purchase. */
interface Sheet extends ReceivingSheet {
  /**
   * The price belongs to the purchase and is kept here, while the total is left out because it
   * follows from price and count.
   */
  lines: (Omit<SheetLine, 'imgUrl' | 'meterialName' | 'totalPrice'> & { meterialId: string })[];
  picture: string;
  isWaste?: boolean;
}
const sheets = collection<Sheet>('receivingSheet', () => {
  const sheet = (id: string, from: number, time: string, memo: string, lines: [string, number, number][]): Sheet => ({
    id,
    createTime: `${dayFromNow(from)} ${time}:00`,
    handlerName: '吴丽萍',
    memo,
    lines: lines.map(([meterialId, price, count]) => ({ meterialId, price, count, unit: '斤' })),
    picture: samplePicture('采购单'),
  });
  return [
    sheet('1', 0, '06:40', '早市采购，已过秤', [
      ['1100', 42.5, 30],
      ['1101', 16.8, 45.5],
      ['1200', 3.2, 60],
    ]),
    sheet('2', 0, '07:10', '', [['1201', 5.5, 40]]),
    sheet('3', -1, '06:35', '青菜涨价', [
      ['1202', 4.8, 50],
      ['1204', 2.1, 80],
    ]),
  ];
});

const at = (action: string) => `/api/Cafeteria/${action}`;
const buys = (me: Person) => allow(may(me, 'FSPurchasingReport') || may(me, 'FSFoodMaterialsBuyRecordsList'));

main.post(at('CreateReceivingSheetReceiving'), 'args', ({ company, me, args, files }) => {
  buys(me);
  const lines = (args.args as Record<string, string>[]).map(({ meterialId, price, count, unit }) => {
    const { id, name } = ingredients(company).get(meterialId!);
    // The test is negated as a whole so that NaN, from text that is no number, is refused along
    // with zero and negative values.
    if (!(Number(price) > 0 && Number(count) > 0)) refuse(`${name}的单价或重量不对`);
    return { meterialId: id, price: Number(price), count: Number(count), unit: unit ?? '' };
  });
  const [picture] = files;
  // Only the first uploaded file is kept, and a sheet that lacks either lines or a picture is not
  // stored.
  if (!lines.length || !picture) return refuse('采购单需要食材和照片');
  sheets(company).add({
    createTime: dayjs().format('YYYY-MM-DD HH:mm:ss'),
    handlerName: me.realName,
    memo: args.Memo ?? '',
    lines,
    picture: picture.path,
  });
});

main.get(at('GetReceivingSheetPageListAsync'), 'date', ({ company, me, args }) => {
  buys(me);
  // createTime begins with the day in this format, so the argument is brought to the same form for
  // the prefix test, and a time of day in it is dropped.
  const day = dayjs(args.date).format('YYYY-MM-DD');
  return {
    rows: sheets(company)
      .all.filter(({ createTime, isWaste }) => !isWaste && createTime.startsWith(day))
      .map(({ id, createTime, handlerName, memo }): ReceivingSheet => ({ id, createTime, handlerName, memo })),
  };
});
main.post(at('WasteReceivingSheet'), 'id', ({ company, me, args }) => {
  buys(me);
  sheets(company).change(args.id, { isWaste: true });
});
main.get(at('GetReceivingSheetDetails'), 'id', ({ company, me, args }) => {
  buys(me);
  return sheets(company)
    .get(args.id)
    .lines.map(({ meterialId, price, count, unit }): SheetLine => {
      const { name, imgUrl } = ingredients(company).get(meterialId);
      // Multiplies in cents and rounds once per line: 45.5 at a price of 16.8 is 1680 × 45.5 =
      // 76440 cents, or 764.4.
      const totalPrice = Math.round(cents(price) * count) / 100;
      return { imgUrl, meterialName: name, price, count, unit, totalPrice };
    });
});
main.get(at('GeteFilesInfoFileInfos'), 'fkId', ({ company, me, args }) => {
  buys(me);
  return [{ filePath: sheets(company).get(args.fkId).picture }];
});
