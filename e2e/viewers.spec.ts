/*
 * Tests the screens that show or produce a file: PDF documents, pictures, a film and a signature.
 * Where a file has to be missing at first or come from another site, a route answers in place of
 * the server. Downloads and new pages are awaited from before the press that causes them, since
 * they could otherwise be missed.
 */
import { expect, open, said, signIn, test } from './fixtures';

/** An empty document of two pages; readers find the objects without an index. */
const pdf = `%PDF-1.4
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj
2 0 obj<</Type/Pages/Kids[3 0 R 4 0 R]/Count 2/MediaBox[0 0 595 842]>>endobj
3 0 obj<</Type/Page/Parent 2 0 R>>endobj
4 0 obj<</Type/Page/Parent 2 0 R>>endobj
trailer<</Root 1 0 R>>`;

test('a PDF document is turned page by page, and a missing one can be asked for again', async ({ page }) => {
  await signIn(page);
  await open(page, 'PDFViewer', { pdfSource: { uri: '/pictures/contract.pdf' }, title: '劳动合同' });
  await expect(page.getByRole('heading', { name: '没有加载出来' })).toBeVisible();
  // Until now nothing usable came from this address. From here on the route delivers the document,
  // so the second attempt succeeds.
  await page.route('**/contract.pdf', (route) => route.fulfill({ contentType: 'application/pdf', body: pdf }));
  await page.getByRole('button', { name: '重新加载' }).click();
  await expect(page.getByText('1 / 2')).toBeVisible();
  // The counter follows the scrolling: the second page in view turns "1 / 2" into "2 / 2".
  await page.getByRole('img', { name: '第 2 页' }).scrollIntoViewIfNeeded();
  await expect(page.getByText('2 / 2')).toBeVisible();
});

test('a PDF document of another site, which can’t be fetched, is opened there', async ({ page, context }) => {
  // Set on the context, because the file is opened in a page of its own, which a route on `page`
  // wouldn't cover.
  await context.route('https://files.example/**', (route) => route.fulfill({ contentType: 'text/plain', body: pdf }));
  await signIn(page);
  await open(page, 'PDFViewer', { pdfSource: { uri: 'https://files.example/price-list.pdf' } });
  await page.getByRole('button', { name: '用外部应用打开' }).click();
  const opened = context.waitForEvent('page');
  await page.getByRole('button', { name: '打开文件' }).click();
  await expect(await opened).toHaveURL('https://files.example/price-list.pdf');
});

test('a picture is saved to the phone, unless the server no longer has it', async ({ page }) => {
  await signIn(page);
  // The first picture is the one shown, so it is saved although the second doesn't exist.
  await open(page, 'ImageViewerScreen', { images: [{ url: '/icon.svg' }, { url: '/pictures/gone.png' }] });
  const saved = page.waitForEvent('download');
  await page.getByRole('button', { name: '保存图片' }).click();
  expect((await saved).suggestedFilename()).toBe('icon.svg');
  await said(page, '图片已保存至“下载”');

  await open(page, 'ImageViewerScreen', { images: [{ url: '/pictures/gone.png' }] });
  await page.getByRole('button', { name: '保存图片' }).click();
  await said(page, '保存失败');
});

// The film is slowed down in a listener for `play`. That event doesn't bubble, so the window hears
// it only in the capture phase. Six seconds at a rate of 0.1 last sixty.
test('a film plays, and offers to start again at its end', async ({ page }) => {
  // Its six seconds become a minute.
  await page.addInitScript(() =>
    addEventListener('play', ({ target }) => Object.assign(target!, { playbackRate: 0.1 }), { capture: true }),
  );
  await signIn(page);
  await open(page, 'VideoPlayerScreen', { videoUrl: '/samples/packing.mp4', title: '操作演示' });
  await expect(page.getByRole('button', { name: '暂停' })).toBeVisible();
  // Jumps to the end, where the button changes from "暂停" to "播放"; pressing that has to start the
  // film again.
  await page.getByRole('slider', { name: '进度' }).press('End');
  await page.getByRole('button', { name: '播放' }).click();
  // The controls withdraw soon after a press.
  await expect.poll(() => page.locator('video').evaluate((film: HTMLVideoElement) => film.paused)).toBe(false);
});

test('a signature is handed back as a picture, but not before there is one', async ({ page }) => {
  await signIn(page);
  // The picture arrives long after this call has returned, so the callback leaves its type and
  // shape in the title, where the test can wait for them.
  await page.evaluate(() =>
    window.velkor.ask('SignatureCapture', async (picture: File) => {
      const { width, height } = await createImageBitmap(picture);
      document.title = `${picture.type} ${width > height ? 'lying' : 'upright'}`;
    }),
  );
  const save = page.getByRole('button', { name: '保存' });
  // Pressed before anything is drawn: the screen must stay open and ask for a signature.
  await save.click();
  await expect(page.getByText('尚未签字，请先签名！')).toBeVisible();
  await page.mouse.move(200, 200);
  await page.mouse.down();
  // The stroke runs 300 pixels down and only 50 to the left, and yet the picture handed back has
  // to be wider than it is high.
  await page.mouse.move(150, 500, { steps: 10 });
  await page.mouse.up();
  await save.click();
  await expect(page).toHaveTitle('image/jpeg lying');
  await expect(page.getByRole('heading', { name: '签名' })).toBeHidden();
});
