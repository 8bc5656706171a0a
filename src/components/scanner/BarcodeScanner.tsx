import { useRef } from 'react';
import { useAnswer } from '@/navigation/answers';
import { ScanView } from './ScanView';

/** Reads one QR or bar code, closes itself and answers with its text. */
export default function BarcodeScanner() {
  const answer = useAnswer<'BarcodeScanner'>();
  const answered = useRef(false);
  return (
    <ScanView
      once="stay"
      onCode={(data) => {
        if (answered.current) return;
        answered.current = true;
        answer(data);
      }}
    />
  );
}
