import { writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, type Page } from '@playwright/test';
import { barCode } from '../server/sandbox/base/barCode';
import { qrCode } from '../src/utils/qrCode';
import { launchOptions } from './browser';

const [WIDTH, HEIGHT] = [640, 480];

/** A place for a spec's film. */
export const filmPath = (name: string) => join(tmpdir(), `velkor-${name}-${process.pid}.y4m`);
/** What a spec uses (`test.use`) to have the film in place of a camera. */
export const filmedBy = (film: string) => ({
  permissions: ['camera'],
  launchOptions: launchOptions('--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${film}`),
});

/** Writes a film for Chromium's pretended camera: a QR code that is held still, or several that take turns. */
export const filmQrCode = (texts: string | string[], path: string) => film([texts].flat().map(qrCode), 9, path);
/** Nobody holds anything before the camera from its next opening on. */
export const filmNothing = (path: string) => film([[[]]], 1, path);
/** Films a printed bar code in the same way. */
export const filmBarCode = (text: string, path: string) => film([Array(40).fill(barCode(text))], 5, path);

/** In pictures, ten a second. */
const TURN = 15;

/** Waits until the camera has had each of these codes before it once more. */
export async function showFilm(page: Page, codes: string[]) {
  const seconds = () => page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime);
  const begun = await seconds();
  await expect.poll(seconds).toBeGreaterThan(begun + (codes.length * TURN) / 10);
}

/** Films codes of dark and light squares, each so many dots wide. */
function film(codes: boolean[][][], dot: number, path: string) {
  const head = Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F10:1 Ip A1:1 C420\n`);
  writeFileSync(path, Buffer.concat([head, ...codes.flatMap((code) => Array(TURN).fill(picture(code, dot)))]));
}

function picture(code: boolean[][], dot: number) {
  const left = Math.floor((WIDTH - code[0]!.length * dot) / 2);
  const top = Math.floor((HEIGHT - code.length * dot) / 2);
  const light = Buffer.alloc(WIDTH * HEIGHT, 235);
  for (const [y, row] of code.entries())
    for (const [x, dark] of row.entries())
      for (let line = 0; dark && line < dot; line++) {
        const start = (top + y * dot + line) * WIDTH + left + x * dot;
        light.fill(16, start, start + dot);
      }
  const colourless = Buffer.alloc((WIDTH * HEIGHT) / 2, 128);
  return Buffer.concat([Buffer.from('FRAME\n'), light, colourless]);
}
