import { Page } from '@/components/Page';
import { CodeReader } from '@/components/scanner/CodeReader';
import { useOneCode } from '@/components/scanner/useOneCode';
import { push } from '@/navigation/NavigationService';

/** The code on a new machine, under which it is then registered. */
export default function InputDevice() {
  const onCode = useOneCode(async (code) => {
    void push('ImportEquiment', { code });
    return true;
  });
  return (
    <Page>
      <CodeReader onCode={onCode} once="stay" hint="扫描新设备的码" className="min-h-[60vh]" />
      <p className="type-15 px-4 pt-3 text-center text-balance text-soft">请把设备码粘贴后扫描</p>
    </Page>
  );
}
