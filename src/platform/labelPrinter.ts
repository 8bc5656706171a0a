import { platform, shellModule } from './shell';

/** The Bluetooth label printer, chosen on a page of the native shell. There is none in a browser. */
interface AndroidShell {
  startActivityByClassName(name: string): void;
}
interface IosShell {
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
  /** Hears the name of the chosen printer; returns the function that stops listening. */
  onChosen(listener: (name: string) => void) {
    const event = platform() === 'ios' ? 'blePrint' : 'BtConfig';
    const hear = ({ detail }: Event & { detail?: { name?: string } }) => detail?.name && listener(detail.name);
    addEventListener(event, hear);
    return () => removeEventListener(event, hear);
  },
};
