/*
 * Lets the user pick follow-up plans, searched by content and narrowed by a period, and hands them
 * back to the screen that asked. The period's ends are sent with 00:00 and 23:59, so its last day
 * counts almost to midnight; an end that isn't set adds no time.
 */
import { EmptyView } from '@/components/EmptyView';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import type { FollowPlanRow } from '../plans/records';
import { CrmExpenseApi } from './api';
import { type Period, periodOf } from './period';

type Plan = FollowPlanRow & { planDateName?: string };

/** The plans that something can have been spent for. One answers at once; with `isMultiple` several are ticked. */
export default function CrmCustomerPlanMutilSelectList() {
  // The preselection depends on the mode: selectedItemsForParent is read with isMultiple,
  // associatedTask without it.
  const { isMultiple, associatedTask, selectedItemsForParent } = useScreen<'CrmCustomerPlanMutilSelectList'>().params;
  // The answer is a list in both modes. A single plan is wrapped as [plan], which lets the asking
  // form read its first entry.
  const answer = useAnswer<'CrmCustomerPlanMutilSelectList'>();
  return (
    <PickScreen<Plan, Period>
      load={({ search, from, to }) =>
        CrmExpenseApi.costFollowPlanPage({
          Content: search,
          BeginDate: from && `${from} 00:00`,
          EndDate: to && `${to} 23:59`,
          pagingSearchClose: true,
        })
      }
      rowKey={({ id }) => id}
      text={({ content }) => content}
      note={({ customerName, contactName, contactPhone, operNames, planDateName }) =>
        [customerName, [contactName, contactPhone].filter(Boolean).join(' '), operNames, planDateName]
          .filter(Boolean)
          .join(' · ')
      }
      search={{ placeholder: '计划内容' }}
      filter={periodOf('计划')}
      empty={<EmptyView title="没有跟进计划" text="费用要关联一项跟进计划" />}
      {...(isMultiple
        ? { many: true, chosen: selectedItemsForParent, onPick: answer }
        : { chosen: associatedTask, onPick: (plan: Plan) => answer([plan]) })}
    />
  );
}
