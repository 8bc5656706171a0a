/*
 * Creates or changes a rule that lets a colleague approve for the signed-in user. The options load
 * first, then the form starts from a draft: defaults for a new rule, or the stored rule fetched
 * afresh when one is passed in. On saving, send turns the draft into the request body and updates
 * or creates, depending on whether the draft carries a stored rule.
 */
import { taken } from '@/api/ApiException';
import { getCurrentBossUser } from '@/api/BossKanbanService';
import type { Option } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { Loaded } from '@/components/Loaded';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { companyNow, companyToday } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import { ApprovalApi } from '../api';
import { departmentOf, loadContacts } from '../parts/contacts';
import { WorkbenchText } from '../workbench/display';
import { loadOptions } from './loadThresholds';
import type { ApprovalDelegate, CodedOption, Person } from './rules';

/**
 * What the form holds while it is edited. The stored rule travels along because its id, version
 * and personIds have no field of their own but are needed on saving.
 */
interface Draft {
  /** The rule that is changed, as it stands. */
  rule?: ApprovalDelegate;
  /**
   * Missing in a new draft. The field is required, and send relies on that when it reads the id.
   */
  delegate?: Person;
  businessTypes: string[];
  permissions: string[];
  /**
   * Kept as texts, since the options of this field use String(id) as their value. Empty means
   * every department.
   */
  departmentIds: string[];
  /**
   * Days without a time, as YYYY-MM-DD; send adds the hours.
   */
  span: [from: string, to: string];
  remark: string;
}

/**
 * One message for the four required fields. Departments and remark do without it, as both may stay
 * empty.
 */
const required = '请完整选择代理人、审批模块、操作权限和有效期';
const coded = (options?: CodedOption[] | null): Option[] =>
  (options ?? []).map(({ code, name }) => ({ value: code, label: name }));
/**
 * Cuts "2027-03-09T00:00:00" to "2027-03-09". A missing time gives an empty text, which lets
 * draftOf fall back to its default day.
 */
const dayOf = (time = '') => time.slice(0, 10);

/**
 * A new rule takes the same path as a stored one, with everything missing. Its span then runs from
 * today to seven days on, such as 2027-03-09 to 2027-03-16.
 */
function draftOf(stored?: ApprovalDelegate): Draft {
  const { delegateId, delegateName, ...rule }: Partial<ApprovalDelegate> = stored ?? {};
  const today = companyToday();
  return {
    rule: stored,
    delegate: delegateId ? { id: delegateId, name: delegateName ?? '' } : undefined,
    businessTypes: rule.businessTypes ?? [],
    permissions: rule.permissions ?? [],
    departmentIds: rule.departmentIds?.map(String) ?? [],
    span: [
      dayOf(rule.startTime) || today,
      dayOf(rule.endTime) || dayjs(companyNow()).add(7, 'day').format('YYYY-MM-DD'),
    ],
    remark: rule.remark ?? '',
  };
}

/** The newest of it: its list tells more than a single rule can be asked for. */
async function loadRule({ id }: ApprovalDelegate) {
  const { personId: ownerId } = await getCurrentBossUser();
  // The list holds the signed-in user's own rules, and ids are compared as texts, so 7 and "7" are
  // the same rule. One that has gone meanwhile is not found and leads to the message below.
  const rules = await ApprovalApi.GetApprovalDelegateList({ ownerId });
  return taken(
    rules?.find((rule) => String(rule.id) === String(id)),
    '这条授权已经不在了',
  );
}

/** Lets a colleague decide in one's place for some days. */
export default function ApprovalDelegateForm() {
  const { existing } = useScreen<'ApprovalDelegateForm'>().params;
  useHeader({ title: existing ? '编辑授权' : '新增授权' });
  // With the stored rule, the delegate and the span taken out, the rest is modules, permissions,
  // departments and remark, sent under their own names. A field added to Draft would be sent as
  // well unless it is taken out here.
  const send = async ({ rule: stored, delegate, span: [from, to], ...rule }: Draft) => {
    const { personId, personName } = await getCurrentBossUser();
    // The last day counts in full: a span up to 2027-03-16 ends at 2027-03-16T23:59:59.
    // expectedVersion is the version that was loaded into the form, and is undefined for a new
    // rule.
    const body = {
      ownerId: personId,
      ownerName: personName,
      delegateId: delegate!.id,
      ...rule,
      personIds: stored?.personIds ?? [],
      startTime: `${from}T00:00:00`,
      endTime: `${to}T23:59:59`,
      expectedVersion: stored?.version,
      operatorId: personId,
      operatorName: personName,
    };
    if (stored) await ApprovalApi.UpdateApprovalDelegate(stored.id, body);
    else await ApprovalApi.CreateApprovalDelegate(body);
  };
  return (
    <WorkbenchText>
      <Loaded load={loadOptions}>
        {({ departments, businessTypes, permissions }) => (
          <RecordForm<Draft>
            changes={!!existing}
            initial={existing ? async () => draftOf(await loadRule(existing)) : draftOf()}
            groups={[
              {
                fields: [
                  {
                    name: 'delegate',
                    label: '代理人',
                    kind: 'record',
                    required,
                    load: loadContacts,
                    // A delegate that comes from a stored rule has just an id and a name, so the
                    // text must not need more.
                    text: ({ name }: Person) => name,
                    note: departmentOf,
                  },
                  { name: 'span', label: '有效期', kind: 'dateRange', required },
                ],
              },
              {
                title: '审批模块',
                fields: [
                  {
                    name: 'businessTypes',
                    label: '审批模块',
                    kind: 'choice',
                    many: true,
                    required,
                    options: coded(businessTypes),
                  },
                ],
              },
              {
                title: '操作权限',
                fields: [
                  {
                    name: 'permissions',
                    label: '操作权限',
                    kind: 'choice',
                    many: true,
                    required,
                    options: coded(permissions),
                  },
                ],
              },
              {
                title: '部门',
                note: '不选就是全部部门',
                fields: [
                  {
                    name: 'departmentIds',
                    label: '部门',
                    kind: 'choice',
                    many: true,
                    options: (departments ?? []).map(({ id, name }) => ({ value: String(id), label: name })),
                  },
                ],
              },
              { title: '备注', fields: [{ name: 'remark', label: '备注', kind: 'memo', max: 100 }] },
            ]}
            submitText="保存授权"
            send={send}
            done={{
              toast: existing ? '临时授权已更新' : '临时授权已保存，到期将自动失效',
              list: () => void push('ApprovalDelegateList'),
            }}
          />
        )}
      </Loaded>
    </WorkbenchText>
  );
}
