import { useAnswer } from '@/navigation/answers';
import { ScanView } from './ScanView';

/** Reads one QR or bar code, closes itself and answers with its text. */
export default function BarcodeScanner() {
  return <ScanView once="stay" onCode={useAnswer<'BarcodeScanner'>()} />;
}
