import { onTestFinished, vi } from 'vitest';
import * as barcodes from '@/platform/barcodes';
import * as camera from '@/platform/camera';

/** A camera for the running test: `sees` are the codes in its picture. The files share their modules, so nothing is mocked for good. */
export function fakeCamera() {
  const seen = { sees: [] as string[] };
  const spies = [
    vi.spyOn(barcodes, 'readBarcodes').mockImplementation(async () => seen.sees),
    vi.spyOn(camera, 'willAskForCamera').mockResolvedValue(false),
    vi.spyOn(camera, 'openCamera').mockResolvedValue({ picture: null as unknown as MediaStream, close() {} }),
    vi.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue(),
  ];
  onTestFinished(() => {
    for (const spy of spies) spy.mockRestore();
  });
  return seen;
}
