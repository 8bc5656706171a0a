/*
 * Asks the server about the codes that the scanner reads and opens the result screen with the
 * answer, be it a pass or not. The codes already asked are kept in `taken`, which outlives renders
 * and is emptied, together with the message, when the screen gets the focus.
 */
import { useRef, useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { sayOnPage } from '@/api/failures';
import { ScanView } from '@/components/scanner/ScanView';
import { useOnFocus, useScreen } from '@/navigation/useScreen';
import { GateApi } from './api';

/** The guard's scanner: it asks whether a visitor's code opens the gate, of each code once until the guard comes back. */
export default function FKSecurityGuardValidationScan() {
  const { push } = useScreen();
  const taken = useRef(new Set<string>()).current;
  const [refusal, setRefusal] = useState<string>();
  useOnFocus(() => {
    taken.clear();
    setRefusal(undefined);
  });
  const check = async (code: string) => {
    if (!code || taken.has(code)) return;
    // Noted before the request starts, so a second reading of the same code during the wait is
    // dropped.
    taken.add(code);
    setRefusal(undefined);
    try {
      const item = await GateApi.CheckVisitorRecordDoorer({ code }, { showLoading: false });
      void push('FKSecurityGuardValidationResult', { item });
    } catch (error) {
      const words = sayOnPage(error);
      const isAnswered = error instanceof ApiException && error.isRefusal;
      // A refusal by the server keeps the code in the set, and the tip says to go back first.
      // After another failure, such as a lost connection, the same code may be tried again at
      // once.
      if (!isAnswered) taken.delete(code);
      setRefusal(isAnswered ? `${words}\n要再扫同一个码，请先返回` : words);
    }
  };
  return <ScanView onCode={check} once="showing" tip={refusal} />;
}
