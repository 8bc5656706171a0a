import { show } from '@/components/overlay/overlay';
import { Sheet } from '@/components/overlay/Sheet';
import { QrCode } from '@/components/QrCode';
import { AppConstants } from '@/config/AppConstants';
import type { Kind } from './application';

/** What an approver scans to open an application at once. */
export const approvalCode = (type: Kind, id: string) => AppConstants.MIAN_QIAN + JSON.stringify({ type, id });

/** Shows the code of an application, for an approver who stands beside the applicant. */
export const showApprovalCode = (type: Kind, id: string) =>
  show<void>(({ visible, answer }) => (
    <Sheet visible={visible} title="当面审批码" onClose={() => answer()}>
      <div className="flex flex-col items-center gap-3 px-4 pt-4 pb-8">
        <QrCode text={approvalCode(type, id)} label="当面审批码" />
        <p className="type-15 text-soft">请审批人扫一扫，直接打开这份申请</p>
      </div>
    </Sheet>
  ));
