import { useRef } from 'react';
import { Page } from '@/components/Page';
import { CodeReader } from '@/components/scanner/CodeReader';
import { push } from '@/navigation/NavigationService';
import { useOnFocus } from '@/navigation/useScreen';

/** Reads the pass of somebody who leaves the company; the next one after coming back from their account. */
export default function FSScanDepartureAccount() {
  const armed = useRef(true);
  useOnFocus(() => {
    armed.current = true;
  });
  const open = (code: string) => {
    if (!armed.current || !code) return;
    armed.current = false;
    void push('FSDepartureFinishedSettlement', { code });
  };
  return (
    <Page>
      <CodeReader hint="请扫描将离职人员的员工码" className="aspect-square" onCode={open} once="stay" />
    </Page>
  );
}
