import { AppConfig } from '@/config/AppConfig';
import { pressed } from './code';
import type { Label } from './printLabel';
import { platform, shellModule } from './shell';

/** The Bluetooth label printer, chosen on a page of the native shell. A browser has only its own print dialog. */
interface AndroidShell {
  startActivityByClassName(name: string): void;
}
interface AndroidPrinter {
  attemptPrint(label: object): void;
}
interface IosShell {
  rnPrintWorkOrderInfo(label: object, baseUrl: string): void;
  rnShowBELListViewController(current: string): void;
}

const android = () => (platform() === 'android' ? shellModule<AndroidShell>('TovanCommonModule') : undefined);
const ios = () => (platform() === 'ios' ? shellModule<IosShell>('NativeInteraction') : undefined);

export const labelPrinter = {
  available: () => !!(android() ?? ios()),
  choose(current: string) {
    android()?.startActivityByClassName('com.tovan.qxmt.print.BTPrinterConfigActivity');
    ios()?.rnShowBELListViewController(current);
  },
  /** Prints a person's label as the back end describes it. */
  async print(label: Label) {
    const printer = platform() === 'android' ? shellModule<AndroidPrinter>('TovanPrintModule') : undefined;
    if (printer) return printer.attemptPrint(label);
    const shell = ios();
    if (shell) return shell.rnPrintWorkOrderInfo(label, new URL(AppConfig.BASE_URL, location.href).href);
    const { printLabel } = await pressed(() => import('./printLabel'));
    printLabel(label);
  },
  /** Hears the name of the chosen printer; returns the function that stops listening. */
  onChosen(listener: (name: string) => void) {
    const event = platform() === 'ios' ? 'blePrint' : 'BtConfig';
    const hear = ({ detail }: Event & { detail?: { name?: string } }) => detail?.name && listener(detail.name);
    addEventListener(event, hear);
    return () => removeEventListener(event, hear);
  },
};
