import { writeFileSync } from 'node:fs';
import { qrCode } from '../src/utils/qrCode';

const [WIDTH, HEIGHT, DOT] = [640, 480, 9];

/** Writes a film for Chromium's pretended camera: a QR code that is held still. */
export function filmQrCode(text: string, path: string) {
  const code = qrCode(text);
  const left = Math.floor((WIDTH - code.length * DOT) / 2);
  const top = Math.floor((HEIGHT - code.length * DOT) / 2);
  const light = Buffer.alloc(WIDTH * HEIGHT, 235);
  for (const [y, row] of code.entries())
    for (const [x, dark] of row.entries())
      for (let line = 0; dark && line < DOT; line++) {
        const start = (top + y * DOT + line) * WIDTH + left + x * DOT;
        light.fill(16, start, start + DOT);
      }
  const colourless = Buffer.alloc((WIDTH * HEIGHT) / 2, 128);
  const frame = [Buffer.from('FRAME\n'), light, colourless];
  const head = Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F10:1 Ip A1:1 C420\n`);
  writeFileSync(path, Buffer.concat([head, ...frame, ...frame]));
}
