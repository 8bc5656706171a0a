import { Page } from '@/components/Page';
import { CodeReader } from '@/components/scanner/CodeReader';
import { useOneCode } from '@/components/scanner/useOneCode';

/** Reads the code on a device; `onCode` leads to another screen with it. */
export const EquipmentScanner = ({ onCode }: { onCode: (code: string) => void }) => (
  <Page>
    <CodeReader
      onCode={useOneCode(async (code) => {
        onCode(code);
        return true;
      })}
      once="stay"
      hint="请把设备码粘贴后扫描"
      className="min-h-[60vh]"
    />
    <p className="type-15 px-4 pt-3 text-center text-soft">多次扫描失败？尝试手动输入</p>
  </Page>
);
