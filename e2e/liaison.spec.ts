import type { Page } from '@playwright/test';
import { addPhotos, expect, open, press, said, sign, test } from './fixtures';

const title = '交接班记录要能导出';

async function openSheet(page: Page, list: string) {
  await open(page, list);
  await page.getByRole('button', { name: new RegExp(`^${title}`) }).click();
}

async function writeReply(page: Page, name: string) {
  await page.getByRole('textbox', { name: '问题名称' }).fill(name);
  await page.getByRole('textbox', { name: '答复意见' }).fill('增加导出按钮');
  await page.getByRole('textbox', { name: '预计工期' }).fill('3 个工作日');
  await page.getByRole('textbox', { name: '预计工时' }).fill('12.5');
  await press(page, /^指派人员/);
  await press(page, '制造部');
  await page.getByRole('radio', { name: '选择装配三车间' }).click();
  await page.getByRole('radio', { name: '林晓梅' }).click();
}

test('a demand is answered, returned, answered better, passed and signed', async ({ phone }) => {
  const [customer, developer, business] = await Promise.all([
    phone('administrator'),
    phone('leader'),
    phone('salesManager'),
  ]);
  await open(customer, 'LLCustomerContactList');
  await press(customer, '新增联络单');
  await customer.getByRole('textbox', { name: '标题名称' }).fill(title);
  await addPhotos(customer, '图像资料', 'id-card-front.svg', 'id-card-back.svg');
  await press(customer, '提交');
  await expect(customer.getByRole('button', { name: new RegExp(`^${title}`) })).toContainText('未处理');

  await openSheet(developer, 'LLDevContactList');
  await press(developer, '受理答复');
  await writeReply(developer, '缺少导出');
  await press(developer, '确认提交');
  await said(developer, '问题答复成功');

  await openSheet(business, 'LLBusinessContactList');
  await press(business, '不通过');
  const question = business.getByRole('dialog');
  await question.getByRole('textbox').fill('请写明什么时候上线');
  await question.getByRole('button', { name: '不通过', exact: true }).click();
  await expect(business.getByRole('heading', { name: '驳回意见' })).toBeVisible();

  // The other reply comes back as it was.
  await openSheet(developer, 'LLDevContactList');
  await expect(developer.getByText('请写明什么时候上线')).toBeVisible();
  await press(developer, '修改答复');
  await developer.getByRole('textbox', { name: '答复意见' }).fill('增加导出按钮，下周一上线');
  await press(developer, '确认提交');
  await said(developer, '问题答复成功');

  await openSheet(business, 'LLBusinessContactList');
  await expect(business.getByText('增加导出按钮，下周一上线')).toBeVisible();
  await press(business, '审核通过');
  await expect(business.getByRole('heading', { name: '问题已受理' })).toBeVisible();

  await openSheet(customer, 'LLCustomerContactList');
  await press(customer, '确认提交');
  await said(customer, '请先确认签字');
  await press(customer, '开始签字');
  await sign(customer);
  await press(customer, '保存');
  await expect(customer.getByRole('heading', { name: '客户签字' })).toBeVisible();
  await press(customer, '确认提交');
  await expect(customer.getByRole('button', { name: new RegExp(`^${title}`) })).toContainText('已受理签字');
});
