import { useRef } from 'react';
import { ApiException } from '@/api/ApiException';
import { me } from '@/api/me';
import { quiet } from '@/api/Request';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { told } from '@/utils/told';
import { ApprovalApi } from '../api';
import { departmentOf, loadContacts } from '../parts/contacts';
import { sameId } from '../parts/sameId';
import { requireApprovalVersion } from '../parts/source';
import type { Person } from '../settings/rules';
import { WorkbenchText } from '../workbench/display';

interface Draft {
  person?: Person;
  reason?: string;
}

/** The version in which a task stands now, if it can be asked. */
const loadVersion = (taskId: string): Promise<unknown> =>
  ApprovalApi.GetApprovalDetail(taskId, quiet).then(
    (detail) => detail?.summary?.version,
    () => undefined,
  );

/** Asks a colleague for an opinion before one decides. */
export default function ApprovalTransferForm() {
  const { taskId, version, isOa, about } = useScreen<'ApprovalTransferForm'>().params;
  const idOf = useRef(sameId()).current;
  const latest = useRef(version);
  /** The server's own word on it. An OA process has none. */
  const said = useRef<string>(undefined);
  const send = async ({ person, reason = '' }: Draft) => {
    const transfer = {
      operatorId: (await me()).personId,
      transfereeId: String(person!.id),
      reason: reason.trim(),
      expectedTaskVersion: requireApprovalVersion(latest.current),
    };
    // An OA process takes a repeated request for the same one; the others want to be asked anew.
    const clientRequestId = isOa ? idOf(transfer) : crypto.randomUUID();
    try {
      const request = { clientRequestId, ...transfer };
      const answer = await ApprovalApi.CreateApprovalTransfer(taskId, request, { showError: false });
      said.current = isOa ? '转签已发起，等待协审' : answer?.statusText;
    } catch (error) {
      // Somebody may have been faster: the document below shows it, and what was written here goes with its new version.
      if (error instanceof ApiException && error.isRefusal) {
        latest.current = (await loadVersion(taskId)) ?? latest.current;
      }
      throw error;
    }
  };
  return (
    <WorkbenchText>
      <RecordForm<Draft>
        initial={{}}
        top={<p className="type-15 flex-none px-1 py-1 text-soft">{`对方看过${about}并给出意见后，由您决定。`}</p>}
        groups={[
          {
            fields: [
              {
                name: 'person',
                label: '协审人',
                kind: 'record',
                load: loadContacts,
                text: ({ name }: Person) => name,
                note: departmentOf,
                required: '请选择接收人',
              },
            ],
          },
          {
            title: '转签原因',
            fields: [
              {
                name: 'reason',
                label: '转签原因',
                kind: 'memo',
                max: 200,
                required: '请填写转签原因',
                placeholder: '请输入转签原因（必填）',
              },
            ],
          },
        ]}
        check={({ reason }) => (reason && !reason.trim() ? { reason: '请填写转签原因' } : undefined)}
        submitText="发起转签"
        send={send}
        done={{
          toast: ({ person }) => said.current || told`审批已转签给${person?.name}`,
          list: () => void push('ApprovalWorkbenchDetailRoute', { approvalId: taskId }),
        }}
      />
    </WorkbenchText>
  );
}
