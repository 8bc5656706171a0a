import { afterEach, expect, it } from 'vitest';
import { shellModule } from './shell';

afterEach(() => {
  delete window.nativeModules;
});

it('turns whatever goes wrong in a module into a rejection, and leaves absent what callers look for', async () => {
  const Printer = {
    PAPER: 'A6',
    paper() {
      return this.PAPER;
    },
    print() {
      throw new Error('no ink');
    },
  };
  window.nativeModules = { Printer: Object.freeze(Printer) };
  const printer = shellModule<typeof Printer & { scan?(): void; wake(): Promise<void>; SIZE?: number }>(
    'Printer',
    'scan',
  )!;
  expect([printer.PAPER, printer.paper(), printer.scan, printer.SIZE]).toEqual(['A6', 'A6', undefined, undefined]);
  await expect(printer.print()).rejects.toThrow('no ink');
  await expect(printer.wake()).rejects.toThrow('Printer.wake is missing');
  expect(shellModule('Scanner')).toBeUndefined();
});
