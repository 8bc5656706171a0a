import { readFileSync } from 'node:fs';
import { vi } from 'vitest';

/** A sample card of `public/samples`. */
export const sampleCard = (name: 'id-card-front' | 'id-card-back' | 'business-license') =>
  new File([readFileSync(`public/samples/${name}.svg`)], `${name}.svg`, { type: 'image/svg+xml' });

/** The phone's camera and album: each opening gives the next of these pictures, or none where the user gives up. */
export function fakeAlbum(...pictures: (File | undefined)[]) {
  // Pictures stay as they are.
  vi.stubGlobal('createImageBitmap', () => Promise.reject(new Error('no pictures here')));
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
    const picture = pictures.shift();
    Object.defineProperty(this, 'files', { value: picture ? [picture] : [] });
    if (picture) this.onchange?.(new Event('change'));
    else this.oncancel?.(new Event('cancel'));
  });
}
