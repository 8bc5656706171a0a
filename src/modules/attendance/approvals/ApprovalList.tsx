/*
 * Shows an approver's attendance applications in two tabs, waiting and decided, both filled by
 * `loadAudits` for the kinds that the screen's params may name. Loading either tab ends up setting
 * the waiting count, so the badge keeps up with decisions. A scan started from the header goes to
 * the general code handler. One started from a row that needs a meeting goes through
 * `openFaceToFace`, which opens the application only if the scanned person is its applicant.
 */
import { ScanLine } from 'lucide-react';
import { useState } from 'react';
import { HealthApi } from '@/api/HealthApi';
import type { AuditItem } from '@/api/kqRecords';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { AppConstants } from '@/config/AppConstants';
import { useAsk } from '@/navigation/answers';
import { fromHere } from '@/navigation/here';
import { useScreen } from '@/navigation/useScreen';
import { handleScanCodeResult } from '@/scan/handleScanCodeResult';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { whose } from '../applications/application';
import { AuditRow, openAudit } from './AuditRow';
import { decidedStates, loadAudits, waitingStates } from './auditList';

/** Opens an application once the scanned pass is its applicant's. */
async function openFaceToFace(item: AuditItem, hashid: string) {
  // Taken before the request, so that an answer arriving after the user has moved on neither opens
  // a screen nor shows a toast.
  const here = fromHere();
  const person = await HealthApi.GetInfoViaQRCode({ hashid }, { showLoading: true });
  if (!here.isInFront()) return;
  // An unknown pass ends like a wrong one: the application stays closed and the toast names whose
  // it is.
  if (person && person.id === item.operatorGuid) openAudit(item);
  else ToastUtils.show(`${whose(item)}，请核对申请人`);
}

/** Scans the code of an application or, for an application that has to be decided face to face, its applicant's pass. */
const useScan = (item?: AuditItem) =>
  useAsk(
    'BarcodeScanner',
    (data) => {
      // Even with an item, a code that contains `MIAN_QIAN` goes to the general handler; whatever
      // else is scanned counts as a pass.
      const isPass = item && !data.includes(AppConstants.MIAN_QIAN);
      const work = isPass ? openFaceToFace(item, data) : handleScanCodeResult({ result: { data } });
      // Nobody awaits this work, so a failure has to be caught here or it would be an unhandled
      // rejection.
      work.catch((error) => console.warn('a scanned code could not be carried out', error));
    },
    item?.id,
  );

const WaitingRow = ({ item }: { item: AuditItem }) => {
  const scan = useScan(item);
  // This return has to stay below the hook, because React needs the same hooks on every render of
  // a row.
  if (!item.scanCodeAndSign) return <AuditRow item={item} />;
  return <AuditRow item={item} note="需当面审批，请扫申请人的通行证" onPress={() => scan()} />;
};

/** The attendance applications that wait for one's decision, and those that one has decided. */
export default function ApprovalList() {
  const { typestrs = [] } = useScreen<'ApprovalList'>().params;
  const scan = useScan();
  const [waiting, setWaiting] = useState<number>();
  const loadWaiting = async () => {
    const rows = await loadAudits(waitingStates, typestrs);
    setWaiting(rows.length);
    return rows;
  };
  return (
    <ListScreen<AuditItem>
      tabs={[
        {
          key: 'waiting',
          label: translate('attendance.wait_approval_segment'),
          badge: waiting,
          load: loadWaiting,
          row: (item) => <WaitingRow item={item} />,
          empty: <EmptyView title="都处理完了" text="新的申请会出现在这里，并给您发消息" />,
        },
        {
          key: 'decided',
          label: translate('attendance.have_approvaled_segment'),
          load: async () => {
            const rows = await loadAudits(decidedStates, typestrs);
            // What changed here may have changed what waits.
            loadWaiting().catch(() => {});
            // Returned without waiting for the count; if that refresh fails, the badge just keeps
            // its old number.
            return rows;
          },
          row: (item) => <AuditRow item={item} />,
          empty: '还没有处理过申请',
        },
      ]}
      rowKey={({ type, id }) => type + id}
      head={{ buttons: [{ label: '扫一扫', icon: ScanLine, onPress: () => scan() }] }}
    />
  );
}
