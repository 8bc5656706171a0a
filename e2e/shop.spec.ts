/*
 * Orders goods as a buyer on one page and signs for them as a porter on another. The order's id
 * joins the two: it is read from the response to the buyer's order list and given to `filmQrCode`
 * for the film that `test.use` has set up. The film therefore has to be renewed before the porter
 * opens the scanning screen.
 */
import { filmedBy, filmPath, filmQrCode } from './camera';
import { expect, open, press, said, signIn, test } from './fixtures';

const film = filmPath('shop');
// Runs while the file is loaded, ahead of the test; the order's id takes the place of this text
// later.
filmQrCode('nothing yet', film);
test.use(filmedBy(film));

test('goods are ordered to a new address, and signed for by their code', async ({ page: porter, phone }) => {
  const buyer = await phone('employee');

  await open(buyer, 'SMShippingAddressCreate');
  await buyer.getByRole('textbox', { name: '收货人' }).fill('林晓梅');
  await buyer.getByRole('textbox', { name: '手机号码' }).fill('13812906000');
  await press(buyer, /^所在地区/);
  await buyer.getByRole('radio', { name: '广东省' }).click();
  await buyer.getByRole('radio', { name: '东莞市' }).click();
  await buyer.getByRole('textbox', { name: '详细地址' }).fill('松山湖 8 号');
  await buyer.getByRole('switch', { name: '设为默认地址' }).click();
  await press(buyer, '保存');

  await open(buyer, 'SMProductCatalogueList');
  for (let count = 0; count < 3; count++) await press(buyer, '增加茉莉花茶 500毫升');
  await press(buyer, '方便速食');
  await press(buyer, '增加红烧牛肉面 桶装');
  await press(buyer, '去结算');
  await press(buyer, '减少茉莉花茶 500毫升');
  // Three teas less one leave two, and with one noodles they cost 11.50: the sum follows a change
  // made at the checkout.
  await expect(buyer.getByRole('contentinfo').getByText('11.50')).toBeVisible();
  await press(buyer, '确认下单');
  await expect(buyer.getByRole('heading', { name: '超市购物' })).toBeVisible();
  await expect(buyer.getByText('已选 0 件')).toBeVisible();

  // Waiting starts before the list is opened, or the response could be missed. The first row is
  // taken for the new order.
  const listed = buyer.waitForResponse(/GetAllOrderBaseInfo/);
  await open(buyer, 'SMProductOrdersList');
  const [{ orderId, orderCode }] = (await (await listed).json()).data.rows;
  filmQrCode(orderId, film);

  await signIn(porter, 'leader');
  await open(porter, 'SMScanCodeConfirmReceipt');
  await expect(porter.getByText('广东省东莞市松山湖 8 号')).toBeVisible();
  await press(porter, '确认签收');
  await porter.getByRole('dialog').getByRole('button', { name: '确认签收', exact: true }).click();
  await said(porter, '订单已签收');

  await buyer.getByRole('tab', { name: '已完成' }).click();
  await expect(buyer.getByText(`订单号：${orderCode}`)).toBeVisible();
});
