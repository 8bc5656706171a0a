import { ScanView } from '@/components/scanner/ScanView';
import { push } from '@/navigation/NavigationService';

/** Reads the code of an order that is being handed over. */
export default function SMScanCodeConfirmReceipt() {
  return (
    <ScanView
      title="扫码签收"
      tip="请扫描签收码"
      once="stay"
      onCode={(orderId) => push('SMProductOrderConfirmReceiptDetail', { orderId })}
    />
  );
}
