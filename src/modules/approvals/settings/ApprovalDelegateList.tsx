/*
 * Lists the signed-in user's delegation rules as cards, with ways to add, edit and stop one. The
 * rules and the options that put names to their codes load separately, so a card must also work
 * without options. Editing passes the row to the form, and stopping goes through a deed that holds
 * the question, the request and the toast.
 */
import { getCurrentBossUser } from '@/api/BossKanbanService';
import { EmptyView } from '@/components/EmptyView';
import { Facts } from '@/components/FormRow';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { Status, type Tone } from '@/components/Status';
import type { Deed } from '@/components/useDeed';
import { useLoad } from '@/components/useLoad';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { told } from '@/utils/told';
import { ApprovalApi } from '../api';
import { WorkbenchText } from '../workbench/display';
import { loadOptions, nameIn, operator } from './loadThresholds';
import { RuleCard } from './RuleCard';
import type { ApprovalDelegate, ApprovalSettingsOptions } from './rules';

/**
 * Tone and word for a status. delegateState looks up PENDING when there is no status, and shows an
 * unknown code as it is in the waiting tone. With enabled false, even an ACTIVE rule reads 已停用.
 */
const states: Record<string, readonly [Tone, string]> = {
  ACTIVE: ['done', '生效中'],
  PENDING: ['waiting', '待生效'],
  EXPIRED: ['withdrawn', '已到期'],
  DISABLED: ['withdrawn', '已停用'],
};
/** A rule that was stopped is stopped, whatever else is said of it. */
const delegateState = ({ enabled, status }: Pick<ApprovalDelegate, 'enabled' | 'status'>) =>
  states[enabled === false ? 'DISABLED' : (status ?? 'PENDING')] ?? (['waiting', status ?? ''] as const);

const stop: Deed<ApprovalDelegate> = {
  asks: ({ delegateName }) =>
    ask(told`确定停用“${delegateName || '未命名代理人'}”的代理权限吗？`, {
      fact: '停用后对方不能再替您审批。',
      yes: '停用授权',
      no: '先不停用',
      danger: true,
    }),
  // The operator is fetched first; if that fails, no request to disable the rule is sent.
  send: async ({ id }) => ApprovalApi.DisableApprovalDelegate(id, await operator()),
  toast: '临时授权已停用',
};

interface DelegateCardProps {
  rule: ApprovalDelegate;
  /**
   * Already bound to this rule by the list, so it takes no arguments.
   */
  onStop: () => unknown;
  /**
   * Undefined until the options have loaded.
   */
  options?: ApprovalSettingsOptions;
}

const DelegateCard = ({ rule, options, onStop }: DelegateCardProps) => {
  const { delegateName, departmentIds, businessTypes, permissions, startTime = '—', endTime = '—', remark } = rule;
  const [tone, word] = delegateState(rule);
  const name = delegateName || '未命名代理人';
  // Ids are compared as texts, and a department that isn't found shows its id. A missing list and
  // an empty one both end up as 全部部门 below.
  const departments = departmentIds?.map(
    (id) => options?.departments?.find((each) => String(each.id) === String(id))?.name ?? String(id),
  );
  // Joining an empty list gives an empty text, so || also catches a rule without modules or
  // permissions, not just a missing list.
  return (
    <RuleCard
      name={name}
      place={departments?.length ? departments.join('、') : '全部部门'}
      status={<Status tone={tone}>{word}</Status>}
      noun="授权"
      isStopped={rule.enabled === false}
      onStop={onStop}
      onEdit={() => push('ApprovalDelegateForm', { existing: rule })}
    >
      <Facts
        rows={[
          ['授权模块', businessTypes?.map((code) => nameIn(options?.businessTypes, code)).join('、') || '未配置'],
          ['操作权限', permissions?.map((code) => nameIn(options?.permissions, code)).join('、') || '查看'],
          ['有效期', DateUtils.daysWords(startTime, endTime)],
          ['备注', remark],
        ]}
      />
    </RuleCard>
  );
};

/** Who stands in for the signed-in approver, when, and in what. */
export default function ApprovalDelegateList() {
  // Not awaited by the list: rows can appear before the names do, and are drawn again once the
  // options arrive.
  const { data: options } = useLoad(loadOptions);
  return (
    <WorkbenchText>
      <ListScreen<ApprovalDelegate>
        load={async () => ApprovalApi.GetApprovalDelegateList({ ownerId: (await getCurrentBossUser()).personId })}
        rowKey={({ id }) => String(id)}
        row={(rule, deed) => <DelegateCard rule={rule} options={options} onStop={deed(stop)} />}
        empty={<EmptyView title="暂无规则" text="出差或休假时，可以请一位同事代您审批，到期自动失效。" />}
        footer={<NorBtn text="新增授权" opens={() => push('ApprovalDelegateForm', {})} />}
      />
    </WorkbenchText>
  );
}
