import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { yuan } from '@/components/Yuan';
import { isTold } from '@/utils/money';
import { travelName } from '../forms/planDraft';
import type { FollowPlanDetailInfo } from '../records';

/** What a follow plan says. */
export const FollowPlanFacts = ({ plan }: { plan: FollowPlanDetailInfo }) => (
  <Card>
    <h2 className="type-22 mb-3 font-semibold">{plan.content}</h2>
    <Facts
      rows={[
        [
          '计划时间',
          [[plan.planStartTimeName, plan.planEndTimeName].filter(Boolean).join(' - '), plan.isFullDay && '全天']
            .filter(Boolean)
            .join(' '),
        ],
        ['提醒时间', plan.remindTimeName ?? plan.remindTime],
        ['关联目标', plan.relationName],
        ['关联客户', plan.customerName],
        ['负责人员', plan.chargeOperName],
        ['跟进方式', plan.recentlyFollowWayName],
        ['联系人员', plan.contactName],
        ['联系电话', plan.contactPhone],
        ['计划状态', plan.followPlanStateName],
        ['参与人员', plan.operNames],
        ['是否外勤', plan.isVisitName],
        plan.isVisit && ['出行方式', travelName(plan.travelMode)],
        plan.isVisit && isTold(plan.travelCost) && ['预计费用', yuan(plan.travelCost)],
        ['是否锁定', plan.isLock ? '已锁定' : '未锁定'],
        plan.isLock && ['锁定人', plan.lockOperName],
        ['备注', plan.memo],
      ]}
    />
  </Card>
);
