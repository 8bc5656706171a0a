/*
 * Checks how keys answer to fingers that tap twice, tap impatiently or tap fast on purpose. Taps
 * are sent to fixed coordinates, so they hit whatever has come to lie there, and a counter in the
 * page tells when each click has arrived, even one that does nothing. Most tests install the
 * page's clock before opening a screen and then move it by hand, which makes the pauses between
 * taps exact. Requests or rows are counted to see which taps took effect.
 */
import type { Locator, Page } from '@playwright/test';
import { addPhotos, expect, inFront, inNoTime, open, press, signIn, test } from './fixtures';

const clicks = (page: Page) => page.evaluate(() => Number(document.documentElement.dataset.clicks ?? 0));

/** Taps with a finger, again and again where the key was, and waits until each tap has done its work, or none. */
async function tap(key: Locator, times: number) {
  // The key's middle is measured once, before the first tap, so a second tap falls on the same
  // spot even if the key has gone by then.
  const page = key.page();
  // Once it stands still and takes presses.
  await key.click({ trial: true });
  const { x, y, width, height } = (await key.boundingBox())!;
  const before = await clicks(page);
  for (let tapped = 0; tapped < times; tapped++) await page.touchscreen.tap(x + width / 2, y + height / 2);
  await expect.poll(() => clicks(page)).toBe(before + times);
}

/** Whoever signs in where somebody else's home is still loading hears that another account has signed in: each test has one person. */
test.beforeEach(async ({ page }, { tags }) => {
  await page.addInitScript(() => {
    const count = () => {
      const { dataset } = document.documentElement;
      dataset.clicks = String(Number(dataset.clicks ?? 0) + 1);
    };
    // Listening on the window in the capture phase counts a click before handlers further down can
    // stop it. That is how a swallowed tap still shows up in the count.
    addEventListener('click', count, { capture: true });
  });
  // A test's tag picks its account; without one it runs as the employee.
  await signIn(
    page,
    tags.includes('@leader') ? 'leader' : tags.includes('@administrator') ? 'administrator' : 'employee',
  );
});

test('the second tap of a double tap does nothing to what the first one has brought under the finger', async ({
  page,
}) => {
  await page.clock.install();
  await open(page, 'AskForLeave');
  // With three pictures, two left mean that one tap counted. One left would mean that the second
  // tap deleted the picture that had moved up.
  await addPhotos(page, '照片', 'invoice-taxi.svg', 'invoice-fuel.svg', 'invoice-train.svg');
  await inNoTime(page, async () => {
    await tap(page.getByRole('button', { name: '删除照片 1' }), 2);
    await expect(page.getByRole('button', { name: /^删除照片/ })).toHaveCount(2);
  });

  await open(page, 'WorkOutside');
  await press(page, '添加同行人员');
  await page.getByRole('button', { name: '制造部' }).waitFor();
  // A second tap that took effect here would leave the form as well.
  await inNoTime(page, async () => {
    await tap(page.getByRole('button', { name: '返回' }), 2);
    await expect(inFront(page, 'WorkOutside')).toBeVisible();
  });

  await open(page, 'AdministrativeVehicleRequest');
  const form = inFront(page, 'AdministrativeVehicleRequest');
  const [start, end] = [/^用车时间/, /^预计结束/].map((name) => form.getByRole('button', { name })) as [
    Locator,
    Locator,
  ];
  const choose = page.getByRole('button', { name: '选定' });

  // Once the form stands still.
  await end.click({ trial: true });
  // The place of the end field is noted while nothing covers it, because the raw tap further down
  // aims there as soon as the dialog has been confirmed.
  const { x, y } = (await end.boundingBox())!;
  await start.click();
  await choose.waitFor();
  await inNoTime(page, async () => {
    await tap(choose, 2);
    await expect(choose).toBeHidden();
    await expect(page.getByRole('alert')).toHaveCount(0);
  });

  // Whoever goes on to another key isn't held up.
  await start.click();
  await choose.waitFor();
  await inNoTime(page, async () => {
    // Only a repeated tap on the same spot is to be ignored: this one goes elsewhere straight
    // after the first, and has to open the other dialog.
    await tap(choose, 1);
    await page.touchscreen.tap(x + 40, y + 20);
    await expect(page.getByRole('dialog', { name: '预计结束' })).toBeVisible();
  });
});

test('a double tap on a hosted page’s way back closes that page alone', async ({ page }) => {
  await page.clock.install();
  // This list lies beneath the hosted page, so that closing one screen too many would show.
  await open(page, 'ApplyList');
  await open(page, 'FSSchoolQuestionnaireSurvey', { url: '/sandbox/pages/canteen/survey?id=1' });
  const back = inFront(page, 'FSSchoolQuestionnaireSurvey').getByRole('button', { name: '返回' });
  await inNoTime(page, async () => {
    await tap(back, 2);
    await expect(inFront(page, 'ApplyList')).toBeVisible();
  });
});

test('a slow phone hears of the second tap long after the first one has done its work', async ({ page }) => {
  await open(page, 'WorkOutside');
  await press(page, '添加同行人员');
  await page.getByRole('button', { name: '制造部' }).waitFor();
  const { x, y } = (await page.getByRole('button', { name: '返回' }).boundingBox())!;
  const goBack = () => page.touchscreen.tap(x + 20, y + 20);
  const before = await clicks(page);
  let second: Promise<void> | undefined;
  // The request arrives while the page is stuck in drawing, so the second tap is sent at just that
  // time. The handler keeps its promise instead of awaiting it: the page can't take the tap until
  // the request is answered, and waiting here could block both.
  await page.route('**/drawn', (route) => {
    second = goBack();
    return route.fulfill();
  });
  // Drawing what the first tap has opened takes until the second one has come, and a second more.
  await page.evaluate(() => {
    // The synchronous request holds the page's main thread until the route answers, and the loop
    // holds it for another 1000 ms.
    const draw = () => {
      const request = new XMLHttpRequest();
      request.open('GET', '/drawn', false);
      request.send();
      for (const end = performance.now() + 1000; performance.now() < end; );
    };
    // The next animation frame comes after the click's handlers have run, so the first tap has
    // done its work before the page gets stuck.
    addEventListener('click', () => requestAnimationFrame(draw), { once: true });
  });
  await goBack();
  await second;
  // Both clicks must have arrived first; otherwise the form would be seen in front merely because
  // the second tap was still under way.
  await expect.poll(() => clicks(page)).toBe(before + 2);
  await expect(inFront(page, 'WorkOutside')).toBeVisible();
});

test('whoever presses fast but on purpose loses no press', async ({ page }) => {
  // Each pair is a key and the screen it must bring to the front, starting from the home. The
  // order is a real path, so a single lost press stops the walk at the next wait.
  const way: [key: string | RegExp, opens: string][] = [
    ['工作台', 'WorkSpace'],
    ['我的考勤', 'StatisticalList'],
    ['返回', 'WorkSpace'],
    ['我', 'Me'],
    ['账号设置', 'AccountSettings'],
    ['字体大小', 'FontSizeSliderAdjust'],
    ['返回', 'AccountSettings'],
    ['返回', 'Me'],
    ['我的申请', 'ApplyList'],
    [/^年假 2 天/, 'ApplyDetail'],
    ['返回', 'ApplyList'],
    ['返回', 'Me'],
    ['我的申请', 'ApplyList'],
    [/^年假 2 天/, 'ApplyDetail'],
  ];
  const go = async ([name, screen]: (typeof way)[0]) => {
    await page.getByRole('button', { name, exact: true }).last().tap();
    await inFront(page, screen).waitFor();
  };
  await page.clock.install();
  await inNoTime(page, async () => {
    for (const step of way) {
      await go(step);
      await page.clock.runFor(400);
    }
    // The phone's own back key is no tap: what it uncovers answers at once.
    await page.evaluate(() => history.back());
    await inFront(page, 'ApplyList').waitFor();
    // The last step is done again without moving the clock, unlike the 400 ms between the others,
    // so any hold-off after going back would show.
    await go(way.at(-1)!);
  });
});

/** What a key does that pays or deletes has to be read first, where it comes to lie under the finger. */
const deeds = [
  {
    what: 'orders no meal',
    who: 'employee',
    screen: 'FSOrderMealsList',
    first: '去下单',
    next: '去支付',
    sends: 'OrderDinnerAppMeal',
  },
  {
    what: 'deletes one picture',
    who: 'administrator',
    screen: 'EnterpriseBannerManagement',
    first: '删除',
    next: '删除',
    sends: 'DeleteBanner',
  },
] as const;

for (const { what, who, screen, first, next, sends } of deeds)
  test(`a slow double tap ${what}, and a later one is meant`, { tag: `@${who}` }, async ({ page }) => {
    let sent = 0;
    page.on('request', (request) => {
      if (request.url().includes(sends)) sent++;
    });
    await page.clock.install();
    await open(page, screen);
    // Different names mean the meal screen, where a dish has to be chosen before there is anything
    // to order. The banner screen already has its keys.
    if (first !== next) {
      await page.getByRole('tab', { name: '午餐' }).click();
      await press(page, '增加番茄牛腩');
    }
    const keys = page.getByRole('button', { name: first, exact: true });
    await keys.first().click({ trial: true });
    const count = await keys.count();
    const { x, y, width, height } = (await keys.first().boundingBox())!;
    const tapAfter = async (pause: number) => {
      await page.clock.runFor(pause);
      await page.touchscreen.tap(x + width / 2, y + height / 2);
    };
    await inNoTime(page, async () => {
      await tapAfter(0);
      // Requests expected from the first tap: deleting sends one at once, while 去下单 only brings up
      // 去支付 and sends none. The final count is therefore 2 for the banners and 1 for the meal.
      const done = first === next ? 1 : 0;
      // Each attempt moves the clock by just 10 ms, so little of the page's time passes before the
      // first tap's result is seen and the 400 ms pause begins.
      await expect(async () => {
        await page.clock.runFor(10);
        if (done) expect(await keys.count()).toBe(count - 1);
        else expect(await page.getByRole('button', { name: next, exact: true }).count()).toBe(1);
      }).toPass();
      // On a screen that still slides a tap may begin on one key and end on another.
      await page.evaluate(() =>
        Promise.all(
          [...document.querySelectorAll('.screen-in')].flatMap((each) =>
            each.getAnimations().map(({ finished }) => finished),
          ),
        ),
      );
      const before = await clicks(page);
      // This tap comes too soon after the new key appeared: its click is counted, yet no key may
      // turn busy. After 1100 ms more, a tap on the same spot is taken as meant.
      await tapAfter(400);
      await expect.poll(() => clicks(page)).toBe(before + 1);
      await expect(page.locator('button[aria-busy=true]')).toHaveCount(0);
      await page.clock.runFor(1100);
      await tapAfter(0);
      await expect.poll(() => sent).toBe(done + 1);
    });
  });

/** How long a thumb goes on where the row has left: until it holds still, if the answer was lost. */
const thumbs = [
  ['a slow answer', [600, 700]],
  ['a lost answer', [600, 700, 700]],
] as const;

for (const [what, pauses] of thumbs)
  test(`an impatient thumb lets in one visitor, and not the next one in the list: ${what}`, { tag: '@leader' }, async ({
    page,
  }) => {
    await page.clock.install();
    // Holds one release function for each request that has arrived. Its length therefore counts
    // the requests, and calling an entry lets that request go on to the server.
    const answers: (() => void)[] = [];
    await page.route('**/AuditInvitationRecord', async (route) => {
      await new Promise<void>((answer) => answers.push(answer));
      const response = await route.fetch();
      await (what === 'a lost answer' ? route.abort('connectionreset') : route.fulfill({ response }));
    });
    await open(page, 'FKVisitorAuditList');
    const keys = page.locator('button', { hasText: '一键通过' });
    await keys.first().click({ trial: true });
    const waiting = await keys.count();
    const { x, y } = (await keys.first().boundingBox())!;
    const tapAfter = async (pause: number) => {
      await page.clock.runFor(pause);
      await page.touchscreen.tap(x + 20, y + 20);
    };
    await inNoTime(page, async () => {
      // Three taps, 700 ms apart, fall on the same key while its answer is held back, and only one
      // request may come of them.
      for (const pause of [0, 700, 700]) await tapAfter(pause);
      await expect.poll(() => answers.length).toBe(1);
      // The row has to go in both cases, as the server lets the visitor in even when its answer is
      // then cut off.
      answers[0]!();
      await expect(async () => {
        await page.clock.runFor(10);
        expect(await keys.count()).toBe(waiting - 1);
      }).toPass();
      // The next visitor's key now lies under the thumb. These pauses are too short to free it;
      // after 1600 ms of quiet it is no longer busy, and one more tap sends the second request.
      // That one is never released, since its arrival is all that counts.
      for (const pause of pauses) await tapAfter(pause);
      await page.clock.runFor(1600);
      await expect(keys.first()).toHaveAttribute('aria-busy', 'false');
      await tapAfter(0);
      await expect.poll(() => answers.length).toBe(2);
    });
  });

test('the arrow keys put rows in another order, also after a finger was at work', { tag: '@administrator' }, async ({
  page,
}) => {
  await open(page, 'FKVisitorCategorySetting');
  const grips = page.locator('[aria-roledescription]');
  // The touch comes first so that the keyboard has to work in a page that has last been used by
  // finger.
  await page.touchscreen.tap(200, 600);
  await grips.first().focus();
  // Space picks the row up, the arrow moves it from place 1 to place 2, and Space puts it down
  // again.
  await page.keyboard.press('Space');
  await expect(page.getByText('第 1 个')).toBeAttached();
  await page.keyboard.press('ArrowDown');
  await expect(page.getByText('第 2 个')).toBeAttached();
  await page.keyboard.press('Space');
  await expect(page.getByRole('button', { name: '保存' })).toBeVisible();
});
