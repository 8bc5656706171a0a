/**
 * Draws the sample film and the sample documents that lie in public/samples:
 *
 *     npx tsx e2e/samples.ts
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { chromiumPath } from './browser';

/**
 * Printed to leave-rules.pdf further down. Each section after the first starts on a new page, so
 * the two sections give a file with more than one page.
 */
const rules = `<!doctype html><meta charset="utf-8"><title>请假制度</title>
<style>
  body { font: 12pt/1.9 sans-serif; margin: 0; color: #14212e }
  h1, h2 { font-weight: 400 }
  h1 { text-align: center; font-size: 22pt }
  h2 { font-size: 14pt; margin: 24pt 0 4pt }
  section + section { break-before: page }
</style>
<section>
  <h1>请假制度</h1>
  <h2>一、申请</h2>
  <p>员工请假应当提前一个工作日在手机上提交申请，写明请假类型、起止时间和事由。突发疾病可以当天补交，并附上病历或病假条的照片。</p>
  <h2>二、审批</h2>
  <p>一天以内由班组长审批，三天以内由部门负责人审批，超过三天由人事部门审批。审批结果会在手机上通知。</p>
</section>
<section>
  <h2>三、年假</h2>
  <p>工作满一年有五天年假，满十年有十天，满二十年有十五天。年假可以按半天使用，当年未用完的可以顺延到第二年三月底。</p>
  <h2>四、销假</h2>
  <p>提前返岗的，应当撤回未使用的部分，系统会退回相应的天数。</p>
</section>`;

/** Boxes on a conveyor belt, for six seconds; they end where they began. */
async function film() {
  // The function is sent to the page as source text, so it can use only what it declares itself
  // and what the browser offers, nothing from this module.
  const [width, height, seconds] = [480, 270, 6];
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const paper = canvas.getContext('2d')!;
  const box = (x: number, y: number, wide: number, high: number, colour: string) => {
    paper.fillStyle = colour;
    paper.fillRect(x, y, wide, high);
  };
  const draw = (time: number) => {
    box(0, 0, width, height, '#f4f6f7');
    box(0, 190, width, 14, '#475665');
    for (let place = -1; place < 4; place++) {
      // Boxes stand 160 apart and move 160 in 3 seconds, so the picture repeats: at 1.5 seconds
      // box 0 is at 80 + 30 = 110, at 6 seconds it is back at 30. Box -1 starts at -130, out of
      // sight, and fills the gap on the left.
      const x = place * 160 + (time % 3) * (160 / 3) + 30;
      box(x, 120, 90, 70, '#ff8a00');
      box(x + 38, 120, 14, 70, '#ffc27a');
    }
    box(width * 0.02, 250, (width * 0.96 * time) / seconds, 4, '#1890ff');
    paper.fillStyle = '#14212e';
    paper.font = '600 26px sans-serif';
    paper.fillText('包装线操作演示', 24, 56);
  };
  const chunks: Blob[] = [];
  const options = { mimeType: 'video/mp4;codecs=avc1.42E01E', videoBitsPerSecond: 150_000 };
  const recorder = new MediaRecorder(canvas.captureStream(25), options);
  recorder.ondataavailable = ({ data }) => chunks.push(data);
  // The recorder hands over its last data before it reports the stop, so the chunks are complete
  // only once this promise is settled.
  const ended = new Promise((done) => {
    recorder.onstop = done;
  });
  draw(0);
  recorder.start();
  const start = performance.now();
  await new Promise<void>((done) => {
    const next = () => {
      const time = (performance.now() - start) / 1000;
      // The last frame usually comes a little late. Capping the time at 6 makes it match the start
      // exactly.
      draw(Math.min(time, seconds));
      if (time < seconds) requestAnimationFrame(next);
      else done();
    };
    next();
  });
  recorder.stop();
  await ended;
  // The bytes leave the page as a plain array of numbers, from which Buffer.from rebuilds them.
  return [...new Uint8Array(await new Blob(chunks).arrayBuffer())];
}

const browser = await chromium.launch({ executablePath: chromiumPath() });
const page = await browser.newPage();
// What runs in the page may not count on the helpers that the compiler of this file brings along.
await page.addInitScript('globalThis.__name = (named) => named');
// An init script takes effect only with the next navigation, so the blank page has to be loaded
// before the film is drawn.
await page.goto('about:blank');
writeFileSync('public/samples/packing.mp4', Buffer.from(await page.evaluate(film)));
await page.setContent(rules);
const edge = '2cm';
const margin = { top: edge, right: edge, bottom: edge, left: edge };
await page.pdf({ path: 'public/samples/leave-rules.pdf', format: 'A4', margin, tagged: false });
// The drawing is put into the page itself, without a margin, so that it starts at the very corner
// of the sheet.
await page.setContent(`<style>body { margin: 0 }</style>${readFileSync('public/samples/invoice-hotel.svg')}`);
await page.pdf({
  path: 'public/samples/invoice-hotel.pdf',
  width: 1100,
  height: 640,
  printBackground: true,
  tagged: false,
});
await browser.close();
