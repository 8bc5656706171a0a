import { refusal } from '@/api/ApiException';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { ask } from '@/components/overlay/dialogs';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { whoAmI } from '../api';
import { ErpEvents } from '../events';
import { DelegationApi, type Flow } from './api';

interface Draft {
  flows: Flow[];
  trustee?: { id: string; realName: string };
  /** "2027-03-09 08:00". */
  startTime?: string;
  endTime?: string;
  me?: { id: string; realName: string; deptId?: string; deptName?: string };
}

const giver = ({ me }: Draft) => {
  if (!me) throw refusal('职工信息不存在！');
  return { userId: me.id, userName: me.realName };
};

/** Hands some of one's approvals to a colleague of the same department, or takes them back. */
export default function ErpTemporaryAuthAdd() {
  const { preData: before } = useScreen<'ErpTemporaryAuthAdd'>().params;
  useHeader({ title: before ? '修改授权' : '新建授权' });
  const takeBack = async (draft: Draft) => {
    const words = {
      fact: `${before?.proxyUserName}从现在起不能再代为审批。`,
      yes: '作废授权',
      no: '先不作废',
      danger: true,
    };
    if (!(await ask('作废这份授权？', words))) return false;
    return DelegationApi.setAuditProxyDisable({ id: before?.id ?? '', isDisable: true, ...giver(draft) });
  };
  return (
    <RecordForm<Draft>
      initial={async () => ({
        flows: (before?.flowSettings ?? []).map(({ flowId: id, flowCode: code, flowName: displayName }) => ({
          id,
          code,
          displayName,
        })),
        trustee: before && { id: before.proxyUserId, realName: before.proxyUserName },
        startTime: DateUtils.formatM(before ? before.startTime : new Date()),
        endTime: before && DateUtils.formatM(before.endTime),
        me: (await whoAmI()) ?? undefined,
      })}
      groups={[
        {
          fields: [
            {
              name: 'flows',
              label: '审批流程',
              kind: 'record',
              many: true,
              required: '请选择审批流程',
              load: () => DelegationApi.flowSettingList(),
              text: ({ displayName }: Flow) => displayName,
            },
            {
              name: 'trustee',
              label: '受托人',
              required: '请选择受托人',
              blocked: ({ me }) => (me?.deptId ? undefined : '职工信息不存在！'),
              ...pickedOn('ErpEmployeeSelectionPage', {
                text: ({ realName }) => realName,
                params: ({ me, trustee }: Draft) => ({
                  selectedDept: { id: me?.deptId ?? '', text: me?.deptName ?? '' },
                  without: me?.id,
                  selectedPersonItem: trustee && { ...trustee, deptId: me?.deptId },
                }),
              }),
            },
          ],
        },
        {
          fields: [
            { name: 'startTime', label: '开始时间', kind: 'date', precision: 'minute', required: '请选择开始时间' },
            {
              name: 'endTime',
              label: '结束时间',
              kind: 'date',
              precision: 'minute',
              required: '请选择结束时间',
              min: ({ startTime }) => startTime,
            },
          ],
        },
      ]}
      others={before ? [{ text: '作废', look: 'danger', send: takeBack, done: { toast: '作废成功' } }] : []}
      submitText="提交授权"
      send={async (draft) => {
        const { flows, trustee, startTime, endTime } = draft;
        await DelegationApi.editAuditProxy({
          id: before?.id,
          proxyUserId: trustee?.id ?? '',
          proxyUserName: trustee?.realName ?? '',
          ...giver(draft),
          startTime: `${startTime}:00`,
          endTime: `${endTime}:00`,
          flowSettings: flows.map(({ id, displayName, code }) => ({
            flowId: id,
            flowName: displayName,
            flowCode: code,
          })),
        });
      }}
      done={{ toast: '提交成功', emit: ErpEvents.AUDIT_PROXY_CHANGED, list: () => push('ErpTemporaryAuthList') }}
    />
  );
}
