/*
 * Creates a delegation of approvals, or changes or withdraws an existing one. With an id the
 * delegation is looked up afresh and turned into a draft; without one the draft starts at the
 * current company time. Either way the current user is added as me, and giver needs that person
 * for every request that changes something. Creating and changing share one call, in which a new
 * delegation has no id.
 */
import { refusal, taken } from '@/api/ApiException';
import { findRow } from '@/api/findRow';
import { endFault } from '@/components/form/faults';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import type { Way } from '@/components/form/ways';
import { ask } from '@/components/overlay/dialogs';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { companyNow } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import { told } from '@/utils/told';
import { whoAmI } from '../api';
import { type AuditProxy, DelegationApi, type Flow } from './api';

interface Draft {
  flows: Flow[];
  /**
   * The id is empty where the list gave only a name; check then asks for the trustee again.
   */
  trustee?: { id: string; realName: string };
  /** "2027-03-09 08:00". */
  startTime?: string;
  endTime?: string;
  me?: { id: string; realName: string; deptId?: string; deptName?: string };
  /** The delegation that is changed, as it is now. */
  known?: AuditProxy;
}

/** The processes of a delegation. Where they are only named, all of them have to be known, or the form asks for them. */
async function flowsOf({ flowSettings, flowNames = '' }: AuditProxy): Promise<Flow[]> {
  // Settings carry the ids already, so the list of known processes isn't requested.
  if (flowSettings?.length)
    return flowSettings.map(({ flowId: id, flowCode: code, flowName: displayName }) => ({ id, code, displayName }));
  // "部门报销审批、报销复核" gives two names. An empty text gives one empty name, not none.
  const names = flowNames.split(/[、,，;；]/).map((name) => name.trim());
  const known = (await DelegationApi.flowSettingList()).filter(({ displayName }) => names.includes(displayName));
  // All or nothing: if only one of two names were found and returned, sending the form would
  // silently drop the other process. An empty list makes the required field ask instead.
  return known.length === names.length ? known : [];
}

async function stored(id: string): Promise<Draft> {
  // Searches the unfiltered list by id, so the form starts from the present state and not from the
  // row that was tapped.
  const row = await findRow(
    (page, size) => DelegationApi.auditProxyList({ filter: '' }, page, size),
    (proxy) => proxy.id === id,
  );
  const known = taken(row, '授权不存在或已被删除');
  return {
    known,
    flows: await flowsOf(known),
    trustee: { id: known.proxyUserId ?? '', realName: known.proxyUserName },
    startTime: DateUtils.formatM(known.startTime),
    endTime: DateUtils.formatM(known.endTime),
  };
}

/**
 * Throws before a request is made, so nothing is sent without a giver. me is missing when whoAmI
 * finds nobody.
 */
const giver = ({ me }: Draft) => {
  if (!me) throw refusal('职工信息不存在！');
  return { userId: me.id, userName: me.realName };
};

/**
 * Sends only the id and the giver. Changes made in the form but not submitted don't go along.
 */
const takingBack = (id: string): Way<Draft> & { text: string; look: 'danger' } => ({
  text: '作废',
  look: 'danger',
  // Takes the name from the loaded delegation, because the trustee in the form may have been
  // changed meanwhile.
  asks: ({ known }) =>
    ask('作废这份授权？', {
      fact: told`${known?.proxyUserName}从现在起不能再代为审批。`,
      yes: '作废授权',
      no: '先不作废',
      danger: true,
    }),
  send: (draft) => DelegationApi.setAuditProxyDisable({ id, isDisable: true, ...giver(draft) }),
  done: { toast: '作废成功' },
});

/** Hands some of one's approvals to a colleague of the same department, or takes them back. */
export default function ErpTemporaryAuthAdd() {
  // Present only for an existing delegation. Title, first draft and the offer to withdraw all
  // depend on it.
  const id = useScreen<'ErpTemporaryAuthAdd'>().params.preData?.id;
  useHeader({ title: id ? '修改授权' : '新建授权' });
  return (
    <RecordForm<Draft>
      initial={async () => ({
        ...(id ? await stored(id) : { flows: [], startTime: DateUtils.formatM(companyNow()) }),
        me: (await whoAmI()) ?? undefined,
      })}
      decides={!!id}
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
              // The picker opens on the giver's own department, so without one there is nothing to
              // choose from.
              blocked: ({ me }) => (me?.deptId ? undefined : '职工信息不存在！'),
              ...pickedOn('ErpEmployeeSelectionPage', {
                text: ({ realName }) => realName,
                // The giver's own id goes along as without. The draft holds no department for the
                // trustee, so the giver's is used for the one already chosen.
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
              // Follows the start as it is now. The start can still be moved past a chosen end, so
              // check compares the two again.
              min: ({ startTime }) => startTime,
            },
          ],
        },
      ]}
      others={id ? [takingBack(id)] : []}
      // A list that only names the trustee doesn't say who that is.
      check={({ trustee, startTime, endTime }) => ({
        trustee: trustee?.id ? undefined : '请选择受托人',
        endTime: endFault(startTime, endTime),
      })}
      submitText="提交授权"
      send={async (draft) => {
        const { flows, trustee, startTime, endTime } = draft;
        // The times are held to the minute, and seconds are added here: "2027-03-09 08:00" goes
        // out as "2027-03-09 08:00:00". Both must be filled by now, since a missing one would
        // become "undefined:00". The processes get back the field names that flowsOf took them
        // from.
        await DelegationApi.editAuditProxy({
          id,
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
      done={{ toast: '提交成功', list: () => push('ErpTemporaryAuthList') }}
    />
  );
}
