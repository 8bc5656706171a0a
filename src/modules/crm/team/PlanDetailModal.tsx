/*
 * Opens a sheet with one plan and two buttons that step through a given list of ids. The list is
 * fixed when the sheet opens; what moves is an index into it, and each new id loads that plan's
 * details.
 */
import { useState } from 'react';
import { Loaded } from '@/components/Loaded';
import { NorBtn } from '@/components/NorBtn';
import { type OverlayProps, show } from '@/components/overlay/overlay';
import { Sheet } from '@/components/overlay/Sheet';
import { FollowPlanFacts } from '../plans/followPlans/FollowPlanFacts';
import { TeamApi } from './api';

/** Shows one of some plans; from there one steps to the others. */
export const openPlan = (planDetailIds: string[], planId: string) =>
  show<void>((props) => <PlanDetailModal {...props} ids={planDetailIds} start={planDetailIds.indexOf(planId)} />);

/**
 * `start` is the place of the pressed plan in `ids`, so openPlan needs a planId that occurs in its
 * list. MonthOfPlans takes both from the same loaded days.
 */
const PlanDetailModal = ({ visible, answer, ids, start }: OverlayProps<void> & { ids: string[]; start: number }) => {
  const [index, setIndex] = useState(start);
  const id = ids[index] ?? '';
  // `next in ids` asks whether that index exists. With three ids, -1 and 3 don't, so the buttons
  // stop at both ends and don't wrap round.
  const step = (text: string, next: number) => (
    <NorBtn
      text={text}
      look="plain"
      btnDisabled={!(next in ids)}
      onPress={() => setIndex(next)}
      className="min-h-12 flex-1"
    />
  );
  return (
    <Sheet
      high
      visible={visible}
      title={ids.length > 1 ? `计划详情 ${index + 1}/${ids.length}` : '计划详情'}
      onClose={() => answer()}
      footer={
        <>
          {step('上一条', index - 1)}
          {step('下一条', index + 1)}
        </>
      }
    >
      <div className="flex flex-1 flex-col gap-2 bg-page p-3">
        <Loaded place="page" load={() => TeamApi.followPlanDetailInfo({ id })} deps={[id]}>
          {(plan) => <FollowPlanFacts plan={plan} />}
        </Loaded>
      </div>
    </Sheet>
  );
};
