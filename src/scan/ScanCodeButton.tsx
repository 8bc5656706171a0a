import { ScanLine } from 'lucide-react';
import { navigate } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';

interface ScanCodeButtonProps {
  /** Runs after a field device was bound to the user. */
  onEquipmentBound?: () => void;
  className?: string;
}

/** Scans a code and does what it asks for. */
export const ScanCodeButton = ({ onEquipmentBound, className = '' }: ScanCodeButtonProps) => {
  const act = async (result: { data: string }) => {
    try {
      const { handleScanCodeResult } = await import('./handleScanCodeResult');
      await handleScanCodeResult({ result, onEquipmentBound });
    } catch (error) {
      console.warn('a scanned code could not be carried out', error);
      ToastUtils.info('二维码异常', 1);
    }
  };
  return (
    <button
      type="button"
      aria-label={translate('platform.scan_and_scan_btn')}
      onClick={() => void navigate('BarcodeScanner', { callback: (result) => void act(result) })}
      className={`grid min-h-11 min-w-11 flex-none place-items-center rounded-m active:opacity-60 ${className}`}
    >
      <ScanLine className="box-24" strokeWidth={1.9} />
    </button>
  );
};
