/*
 * Shows follow plans in a tabbed list that can be searched, filtered and paged. ListScreen passes
 * the search text, the filter's values and the page to a tab's load, which asks the server with
 * that tab's belongType. The rows come back as cards, and pressing one hands just the id to the
 * detail screen, which loads the plan itself.
 */
import type { Field } from '@/components/form/fields';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { RecordCard } from '@/components/RecordCard';
import type { Tone } from '@/components/Status';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { type Chosen, chosenField, colleagues } from '../../parts/choices';
import { PlanApi } from '../api';
import type { FollowPlanRow } from '../records';

interface PlanFilter {
  owner: Chosen;
  from: string;
  to: string;
}
const fields: Field<PlanFilter>[] = [
  chosenField('owner', colleagues, { label: '归属人' }),
  { name: 'from', label: '计划开始时间', kind: 'date' },
  { name: 'to', label: '计划结束时间', kind: 'date' },
];

/** The server counts the kinds so: there is no 3. */
const tab = (key: string, label: string, belongType: number) => ({
  key,
  label,
  // The chosen days are widened to whole ones: 2027-03-01 to 2027-03-02 is sent as 2027-03-01
  // 00:00 to 2027-03-02 23:59. A date that isn't chosen goes out without a time, so it sets no
  // bound.
  load: ({ search, owner, from, to }: { search: string } & Partial<PlanFilter>, page: number, size: number) =>
    PlanApi.followPlanPage(
      {
        belongType,
        filter: search,
        planStartTime: from && `${from} 00:00`,
        planEndTime: to && `${to} 23:59`,
        operId: owner?.id,
        PagingSearchClose: false,
      },
      page,
      size,
    ),
});

/**
 * Keyed by the status words that the server sends. A word not listed here gets the tone
 * 'withdrawn', and a plan without a status word shows no status.
 */
const tones: Record<string, Tone> = { 审批中: 'waiting', 已通过: 'done', 已驳回: 'refused' };
/**
 * The replacement depends on the exact text that DateUtils.span makes, dash and spaces included.
 * Where that gives no span, the start time stands alone.
 */
const span = ({ planStartTime, planEndTime }: FollowPlanRow) =>
  DateUtils.span(planStartTime, planEndTime)?.replace(' 00:00 – 23:59', ' 全天') ?? DateUtils.timeWords(planStartTime);

/** Plans to follow customers up: one's own, the subordinates', and those in which one takes part. */
export default function FollowPlan() {
  return (
    <ListScreen<FollowPlanRow, PlanFilter>
      tabs={[tab('myPlan', '我的计划', 1), tab('otherPlan', '下属计划', 2), tab('otherPlan2', '与我相关', 4)]}
      firstTab={useScreen<'FollowPlan'>().params.tab}
      empty="没有跟进计划"
      rowKey={({ id }) => id}
      row={(plan) => (
        <RecordCard
          title={plan.content}
          text={[plan.customerName, plan.contactName, plan.contactPhone].filter(Boolean).join(' · ')}
          who={plan.operNames}
          when={span(plan)}
          status={plan.auditStatusName ? [tones[plan.auditStatusName] ?? 'withdrawn', plan.auditStatusName] : undefined}
          onPress={() => push('FollowPlanDetail', { item: { id: plan.id } })}
        />
      )}
      search={{ placeholder: '计划内容' }}
      filter={{ fields }}
      footer={<NorBtn text="添加计划" opens={() => push('FollowPlanAdd')} />}
    />
  );
}
