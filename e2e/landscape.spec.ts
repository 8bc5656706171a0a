import type { Page } from '@playwright/test';
import { expect, inFront, open, press, signIn, test } from './fixtures';

/** A phone lying on its side has its camera at one end, and what its system keeps free at the other. */
const CAMERA = 59;
test.use({ viewport: { width: 844, height: 390 } });
test.beforeEach(async ({ page }) => {
  const devtools = await page.context().newCDPSession(page);
  const insets = { left: CAMERA, right: CAMERA, bottom: 21 };
  await devtools.send('Emulation.setSafeAreaInsetsOverride', { insets });
});

/** The words, keys and fields that can be seen and reach under the camera. */
const covered = (page: Page) =>
  page.evaluate((camera) => {
    const isUnder = (part: Element | Range) => {
      const element = part instanceof Range ? part.startContainer.parentElement! : part;
      if (element.closest('[inert]') || !element.checkVisibility({ visibilityProperty: true })) return false;
      let { left, right } = part.getBoundingClientRect();
      // What is scrolled sideways may go on outside its box.
      for (let box = element.parentElement; box && box !== document.body; box = box.parentElement) {
        if (getComputedStyle(box).overflowX === 'visible') continue;
        const edges = box.getBoundingClientRect();
        left = Math.max(left, edges.left);
        right = Math.min(right, edges.right);
      }
      return left < right && (left < camera || right > innerWidth - camera);
    };
    const found = [...document.querySelectorAll('button svg, input, textarea')]
      .filter(isUnder)
      .map((part) => part.outerHTML.slice(0, 80));
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    for (let text = texts.nextNode(); text; text = texts.nextNode()) {
      const range = document.createRange();
      range.selectNodeContents(text);
      if (text.textContent?.trim() && isUnder(range)) found.push(text.textContent);
    }
    return found;
  }, CAMERA);

/** A screen that is still sliding in gets there. */
const nothingCovered = (page: Page, message?: string) => expect.poll(() => covered(page), { message }).toEqual([]);

test('no word and no key lies under the camera of a phone on its side, whose bars reach to its edges', async ({
  page,
}) => {
  await page.goto('/');
  await press(page, '同意并继续');
  await expect(page.getByRole('textbox', { name: '账号' })).toBeVisible();
  await nothingCovered(page);

  await signIn(page, 'administrator');
  await nothingCovered(page);
  const tabs = page.getByRole('navigation');
  expect(await tabs.boundingBox()).toMatchObject({ x: 0, width: 844 });
  await press(tabs, '工作台');
  await page.getByRole('button', { name: '请假' }).waitFor();
  await nothingCovered(page);

  // A list, a form, a menu with a rail, a map, and screens that take the whole window.
  const shown = {
    ApprovalWorkbenchHomeRoute: '待审批金额',
    AskForLeave: '提交申请',
    FSOrderMealsList: '主食',
    RealtimeGPSDeviceQuery: '林晓梅',
    CEODashboard: '一键催办',
    BarcodeScanner: '照片',
    FSVelkorScanToPaySuccess: '支付成功',
  };
  for (const [screen, words] of Object.entries(shown)) {
    const { example } = await page.evaluate(
      async (name) => (await window.velkor.routes())[name as 'AskForLeave'] as { example?: object },
      screen,
    );
    await open(page, screen, example);
    await inFront(page, screen).getByText(words).first().waitFor();
    await nothingCovered(page, screen);
  }
});

test('the approvals stand side by side where the phone is wide', async ({ page }) => {
  await signIn(page, 'leader');
  await open(page, 'ApprovalWorkbenchHomeRoute');
  const cards = inFront(page, 'ApprovalWorkbenchHomeRoute').getByRole('listitem');
  await cards.nth(1).waitFor();
  const [first, second] = await cards.evaluateAll((all) => all.map((card) => card.getBoundingClientRect().toJSON()));
  expect(second.y).toBeCloseTo(first.y, 0);
  expect(second.x).toBeGreaterThan(first.right);
  expect(second.width).toBeCloseTo(first.width, 0);
});
