/*
 * Draws an icon button that opens the scanner and passes the text it answers with to
 * handleScanCodeResult, whose code is imported only once something was scanned. An error on that
 * way ends in one toast for the user and a warning in the console.
 */
import { ScanLine } from 'lucide-react';
import { useAsk } from '@/navigation/answers';
import { fromHere } from '@/navigation/here';
import { pressed } from '@/platform/code';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';

interface ScanCodeButtonProps {
  /** Runs after a field device was bound to the user. */
  onEquipmentBound?: () => void;
  className?: string;
}

/** Scans a code and does what it asks for. */
export const ScanCodeButton = ({ onEquipmentBound, className = '' }: ScanCodeButtonProps) => {
  const scan = useAsk(
    'BarcodeScanner',
    async (data) => {
      // Taken before the import, which may last a while: a user who has gone to another screen by
      // then gets no action from the old scan.
      const here = fromHere();
      try {
        const { handleScanCodeResult } = await pressed(() => import('./handleScanCodeResult'));
        if (!here.isInFront()) return;
        await handleScanCodeResult({ result: { data }, onEquipmentBound });
      } catch (error) {
        console.warn('a scanned code could not be carried out', error);
        ToastUtils.info('二维码异常', 1);
      }
    },
    'do',
  );
  return (
    <button
      type="button"
      aria-label={translate('platform.scan_and_scan_btn')}
      onClick={() => scan()}
      className={`grid min-h-11 min-w-11 flex-none place-items-center rounded-m active:opacity-60 ${className}`}
    >
      <ScanLine className="box-24" />
    </button>
  );
};
