/*
 * Passes a code from the reader through `useOneCode` to one of two handlers, picked by the route's
 * parameter. Both ask the server first, then push the next screen with its answer and return true.
 * Starting a repair also needs the position and returns false without one. Neither handler catches
 * a failed request, so the rejection reaches `useOneCode`.
 */
import { Page } from '@/components/Page';
import { CodeReader } from '@/components/scanner/CodeReader';
import { useOneCode } from '@/components/scanner/useOneCode';
import { whileHere } from '@/components/whileHere';
import { useScreen } from '@/navigation/useScreen';
import { companyNow } from '@/utils/companyTime';
import { WBApiService } from '../api';
import { withOrder } from '../repair/running';
import { titleOf } from '../sheets/sheet';
import { useWhereabouts } from '../useWhereabouts';

/** The code on a machine begins a report, or for a repairman (`isRepairMan` false) the repair that they have taken. */
export default function ScanEquipmentCode() {
  const { params, push } = useScreen<'ScanEquipmentCode'>();
  // Without the parameter the screen reports a fault; only an explicit false starts a repair.
  const { isRepairMan: reports = true } = params;
  const { need } = useWhereabouts();

  const reportError = async (code: string) => {
    const item = await WBApiService.ReportError({ code });
    // True opens the conversation as the one who reports, whatever this screen was opened with.
    void push('Demo', { item, title: titleOf(item), isRepairMan: true });
    return true;
  };
  const startRepair = async (code: string) => {
    const place = await whileHere(need);
    // Without a position nothing is sent and no screen opens.
    if (!place) return false;
    const started = await WBApiService.StartRepair({ code, ...place });
    // Taken as soon as the answer is there and before the wait for `withOrder`, so that this wait
    // doesn't shift it. In the merge below, a `currentTime` from the answer replaces
    // `companyNow()`, because the spread comes last.
    const receivedAt = Date.now();
    // The phone's own clock may be wrong.
    const item = await withOrder({ currentTime: companyNow(), ...started });
    void push('MaintenanceProcessTime', { item, receivedAt });
    return true;
  };
  const onCode = useOneCode(reports ? reportError : startRepair);

  return (
    <Page>
      <CodeReader onCode={onCode} once="single" hint="请把设备码粘贴后扫描" className="min-h-[60vh]" />
      <p className="type-15 px-4 pt-3 text-center text-balance text-soft">
        {reports
          ? '设备码贴在机身上。扫描后告诉我们哪里不对，维修工会来处理。'
          : '扫描要修的设备，计时就开始。请先接单。'}
        <br />
        多次扫描失败？尝试手动输入
      </p>
    </Page>
  );
}
