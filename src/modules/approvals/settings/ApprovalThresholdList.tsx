/*
 * Lists the limits as cards on which a rule can be stopped or edited, with a key below for a new
 * one. The rules come from `loadThresholds`. The options are loaded apart from them and only give
 * the over-limit actions their names, so cards can appear before the options do. Stopping runs
 * through `deed(stop)`, while editing and adding open the same form, with or without a rule.
 */
import { ShareBar } from '@/components/charts/ShareBar';
import { EmptyView } from '@/components/EmptyView';
import { Figure, Figures } from '@/components/Figure';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { Status } from '@/components/Status';
import type { Deed } from '@/components/useDeed';
import { useLoad } from '@/components/useLoad';
import { Yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { ApprovalApi } from '../api';
import { WorkbenchText } from '../workbench/display';
import { loadOptions, loadThresholds, nameIn, operator } from './loadThresholds';
import { RuleCard } from './RuleCard';
import type { ApprovalThreshold, CodedOption } from './rules';

/** How much of the month's limit is used, in whole percent. */
const usedShare = ({ currentMonthApprovedAmount = 0, monthlyLimit }: Partial<ApprovalThreshold>) =>
  monthlyLimit ? Math.min(100, Math.round((currentMonthApprovedAmount / monthlyLimit) * 100)) : 0;

/**
 * Holds the question, the request and the closing message for stopping a rule; the list's `deed`
 * binds it to a row.
 */
const stop: Deed<ApprovalThreshold> = {
  asks: ({ approverName }) =>
    ask(`确定停用“${approverName || '当前审批人'}”的规则吗？`, {
      fact: '停用后不再按金额限制审批。',
      yes: '停用规则',
      no: '先不停用',
      danger: true,
    }),
  // Who stops the rule is looked up when the request is sent, not when the list is loaded.
  send: async ({ id }) => ApprovalApi.DisableApprovalThreshold(id, await operator()),
  toast: '金额门槛已停用',
};

interface ThresholdCardProps {
  rule: ApprovalThreshold;
  /**
   * Missing until the options have come; `nameIn` then shows the bare code, or '—' if the rule has
   * none.
   */
  actions?: CodedOption[] | null;
  onStop: () => unknown;
}

const ThresholdCard = ({ rule, actions, onStop }: ThresholdCardProps) => {
  // These defaults stand in for undefined only, so a rule without amounts shows 0.
  const { approverName, departmentName, singleLimit = 0, monthlyLimit = 0, currentMonthApprovedAmount = 0 } = rule;
  const name = approverName || '默认审批人';
  // Whole percent, capped at 100: 250,000 of 1,000,000 gives 25, and 1,200,000 gives 100. A limit
  // of 0 or none gives 0 instead of a division by zero. The amount shown beside it isn't capped,
  // so an overrun can still be read there.
  const share = usedShare(rule);
  // Compared with `false` on purpose of the type: `enabled` may be missing, and such a rule counts
  // as running and keeps its keys.
  const isStopped = rule.enabled === false;
  return (
    <RuleCard
      name={name}
      place={departmentName || '全公司'}
      status={isStopped && <Status tone="withdrawn">已停用</Status>}
      noun="门槛"
      isStopped={isStopped}
      onStop={onStop}
      onEdit={() => push('ApprovalThresholdForm', { existing: rule })}
    >
      <Figures>
        <Figure label="单次审批上限" value={<Yuan value={singleLimit} className="" />} look="type-17" />
        <Figure label="月度累计上限" value={<Yuan value={monthlyLimit} className="" />} look="type-17" />
      </Figures>
      <div className="type-13 mt-3 mb-1 flex flex-wrap gap-x-2 text-soft">
        <span className="flex-1">
          本月已审批 <Yuan value={currentMonthApprovedAmount} className="" />
        </span>
        {share}%
      </div>
      <ShareBar shares={[{ label: '已用百分比', value: share, colour: 'text-sales' }]} whole={100} />
      <p className="type-15 mt-3 rounded-m bg-page px-3 py-2">{`触发后：${nameIn(actions, rule.overLimitAction)}`}</p>
    </RuleCard>
  );
};

/** Up to which amounts people decide alone. */
export default function ApprovalThresholdList() {
  const { data: options } = useLoad(loadOptions);
  return (
    <WorkbenchText>
      <ListScreen<ApprovalThreshold>
        load={loadThresholds}
        rowKey={({ id }) => String(id)}
        row={(rule, deed) => <ThresholdCard rule={rule} actions={options?.thresholdActions} onStop={deed(stop)} />}
        empty={<EmptyView title="暂无规则" text="单笔或当月累计超过金额时，可以自动转给别人审批。" />}
        footer={<NorBtn text="新增门槛" opens={() => push('ApprovalThresholdForm', {})} />}
      />
    </WorkbenchText>
  );
}
