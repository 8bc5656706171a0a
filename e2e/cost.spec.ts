/*
 * Notes expenses, claims them and has a claim approved, in a back end with its own sign-in. Each
 * test signs in to the application first and then calls `enter`; `note` adds an expense to the
 * book, and `claim` ticks expenses there and hands their sum back. The tests compare that sum with
 * figures worked out on their own or with the month's total.
 */
import type { Page } from '@playwright/test';
import { expect, gone, open, press, said, signIn, test, withinOneDay } from './fixtures';

// The figures are this month's.
test.beforeEach(withinOneDay);

/** Opens the expenses and signs in there: one account, one tenant, no further press. */
async function enter(page: Page, account: string) {
  await open(page, 'ErpReimbursementOverview');
  await page.getByLabel('用户名').fill(account);
  await page.getByLabel('密码', { exact: true }).fill('Office#2027');
  await page.getByLabel('密码', { exact: true }).press('Enter');
  await expect(page.getByRole('heading', { name: '进行中的报销' })).toBeVisible();
}

/**
 * Notes one expense. What `more` does comes after the amount and the kind but before the press
 * that saves, so it can add an invoice or change the currency on the open form.
 */
async function note(page: Page, kind: string, amount: string, more?: () => Promise<unknown>) {
  await press(page, '记一笔');
  await page.getByLabel('金额', { exact: true }).fill(amount);
  await page.getByRole('radio', { name: kind }).click();
  await more?.();
  await press(page, '记下');
  await said(page, `已记下${kind}`);
}

/** Claims what is ticked in the book, and answers its sum. */
async function claim(page: Page, kinds: RegExp[], reason: string) {
  await press(page, '账本');
  await press(page, '选择费用');
  for (const kind of kinds) await page.getByRole('checkbox', { name: kind }).click();
  // The newest bar at the foot of the page has the sum of what is ticked. It is read before the
  // claim is made, and then looked for on the finished claim.
  const bar = await page.getByRole('contentinfo').last().innerText();
  // Takes the first figure with two decimals and leaves its commas in: "1,234.50" is handed back
  // as it stands, so whoever reckons with it has to take them out.
  const [sum = ''] = /[\d,]+\.\d\d/.exec(bar) ?? [];
  await press(page, '创建报销单');
  await page.getByLabel(/^费用事由/).fill(reason);
  await press(page, '提交');
  await expect(page.getByRole('heading', { name: reason })).toBeVisible();
  await expect(page.getByText(sum).last()).toBeVisible();
  return sum;
}

test('expenses are noted one by one, in dollars and by trips too, and claimed together', async ({ page }) => {
  await signIn(page);
  await enter(page, '20418');
  await note(page, '交通费', '46.5', async () => {
    await press(page, '添加发票');
    await page.getByLabel(/^发票号码/).fill('20270309');
    await press(page, '保存发票');
  });
  let rate = 0;
  await note(page, '住宿费', '120', async () => {
    await press(page, /^币种/);
    await page.getByText('美元').click();
    // Each month has its own.
    rate = Number(/汇率 (6\.7\d+)/.exec((await page.getByText(/汇率 6\.7/).textContent()) ?? '')?.[1]);
  });
  await press(page, '里程补贴');
  for (const trip of [/昆山/, /会展/]) await page.getByRole('checkbox', { name: trip }).click();
  await press(page, '选定 2');
  // Both trips together. The form works the amount out by itself; nothing was typed.
  await expect(page.getByLabel('金额', { exact: true })).toHaveValue('104.80');
  await press(page, '记下');
  const sum = await claim(page, [/^交通费/, /^住宿费/, /^里程补贴/], '苏州客户走访');
  // The rate read from the form begins with 6.7, so the sum stays below 46.5 + 120 × 6.8 + 104.8 =
  // 967.30. It therefore has no comma, which Number couldn't read.
  expect(Number(sum)).toBeCloseTo(46.5 + 120 * rate + 104.8, 2);
});

test('a claim is sent back, corrected and approved', async ({ page, phone }) => {
  await signIn(page);
  await enter(page, '20418');
  /** What was claimed this month, once it has loaded. */
  const claimed = async () => {
    const figure = page.getByText('本月报销').last().locator('..');
    await expect(figure).toContainText('¥');
    // Takes what follows the first ¥ and drops the commas: "¥1,234.50" becomes 1234.5.
    return Number((await figure.innerText()).split('¥')[1]?.replaceAll(',', ''));
  };
  const before = await claimed();
  const sum = await claim(page, [/^加油费/, /^办公用品/], '送样品');
  const leader = await phone('leader');
  await enter(leader, '20107');
  await press(leader, '审批');
  await press(leader, /^送样品/);
  await press(leader, '驳回');
  await press(leader, '缺少发票');
  // The key that opened the sheet has the same name, so the last one is taken.
  await leader.getByRole('button', { name: '驳回' }).last().click();
  await said(leader, '已驳回');

  await open(page, 'ExpenseDocumentsTab');
  await press(page, /^送样品.*已驳回/);
  await press(page, '编辑');
  await press(page, /^办公用品/);
  await press(page, '添加发票');
  const number = page.getByLabel(/^发票号码/);
  // This number belongs to another expense already. It has to be refused with the name of that
  // expense, and the form stays open for the right one.
  await number.fill('27322000000318651000');
  await press(page, '保存发票');
  await expect(page.getByText('发票号码已被使用：FY-0001')).toBeVisible();
  await number.fill('20270310');
  await press(page, '保存发票');
  await press(page, '保存');
  await press(page, '提交');

  // The leader's list has stood open since the rejection; this waits for the claim to come back to
  // it.
  await press(leader, /^送样品/);
  await press(leader, '通过');
  await said(leader, '审批通过');
  await gone(leader.getByRole('button', { name: /^送样品/ }), 'ErpReimbursementOverview');
  await open(page, 'ErpReimbursementOverview');
  // The month's total has to grow by the whole claim. It is asked for repeatedly, as the new
  // figure may take a moment to arrive.
  await expect.poll(claimed).toBeCloseTo(before + Number(sum.replaceAll(',', '')), 2);
});
