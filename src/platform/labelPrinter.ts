import { AppConfig } from '@/config/AppConfig';
import { ToastUtils } from '@/utils/toast';
import { ledAway } from './apps';
import { pressed } from './code';
import type { Label } from './printLabel';
import { platform, shellModule } from './shell';

/** The Bluetooth label printer, chosen on a page of the native shell. A browser has only its own print dialog. */
interface AndroidShell {
  startActivityByClassName(name: string): Promise<void>;
}
interface AndroidPrinter {
  attemptPrint(label: object): Promise<void>;
}
interface IosShell {
  rnPrintWorkOrderInfo(label: object, baseUrl: string): Promise<void>;
  rnShowBELListViewController(current: string): Promise<void>;
}

const android = () => (platform() === 'android' ? shellModule<AndroidShell>('TovanCommonModule') : undefined);
const ios = () => (platform() === 'ios' ? shellModule<IosShell>('NativeInteraction') : undefined);

export const labelPrinter = {
  available: () => !!(android() ?? ios()),
  async choose(current: string) {
    const opening =
      android()?.startActivityByClassName('com.tovan.qxmt.print.BTPrinterConfigActivity') ??
      ios()?.rnShowBELListViewController(current);
    if (opening && !(await ledAway(opening))) ToastUtils.fail('没有打开打印机列表，请再试一次');
  },
  /** Prints a person's label as the back end describes it. */
  async print(label: Label) {
    const printer = platform() === 'android' ? shellModule<AndroidPrinter>('TovanPrintModule') : undefined;
    const printing =
      printer?.attemptPrint(label) ??
      ios()?.rnPrintWorkOrderInfo(label, new URL(AppConfig.BASE_URL, location.href).href);
    // The shell says nothing when it has printed.
    if (printing) return void printing.catch(() => ToastUtils.fail('没有打印出来，请再试一次'));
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
