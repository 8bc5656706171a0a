import { useRef } from 'react';
import { ScanView } from '@/components/scanner/ScanView';
import { push } from '@/navigation/NavigationService';
import { useOnFocus } from '@/navigation/useScreen';
import { FKApiService } from '../api';

/** The guard's scanner: it asks whether a visitor's code opens the gate, of each code once until the guard comes back. */
export default function FKSecurityGuardValidationScan() {
  const taken = useRef(new Set<string>()).current;
  useOnFocus(() => taken.clear());
  const check = async (code: string) => {
    if (!code || taken.has(code)) return;
    taken.add(code);
    const item = await FKApiService.CheckVisitorRecordDoorer({ code }, { showLoading: false });
    void push('FKSecurityGuardValidationResult', { item });
  };
  return <ScanView onCode={check} />;
}
