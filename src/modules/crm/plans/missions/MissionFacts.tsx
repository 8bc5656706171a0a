/*
 * Draws a loaded mission as a card of labelled rows, with a second card for its photos if there
 * are some. Conditional rows put a falsy value in place of the pair: travel mode and cost belong
 * to visits only, and the cost must also pass isTold. It loads nothing itself, so the detail and
 * the approval screen can share it.
 */
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { yuan } from '@/components/Yuan';
import { DateUtils } from '@/utils/DateUtils';
import { isTold } from '@/utils/money';
import { Pictures } from '../../parts/Pictures';
import { travelName } from '../forms/planDraft';
import type { FollowPlanDetailInfo } from '../records';

/** What somebody is sent to do. */
export const MissionFacts = ({ mission }: { mission: FollowPlanDetailInfo }) => {
  // Where files is undefined the empty list stands in, so that its length can be read below and
  // the photo card is left out.
  const { specialStartTime, specialEndTime, files = [] } = mission;
  return (
    <>
      <Card>
        <h2 className="type-22 mb-3 font-semibold">{mission.content}</h2>
        <Facts
          rows={[
            ['执行时间', DateUtils.span(specialStartTime, specialEndTime)],
            ['指派给', mission.operNames],
            ['派发人', mission.chargeOperName],
            ['关联目标', mission.relationName],
            ['关联客户', mission.customerName],
            ['计划工时', mission.hours && `${mission.hours} 小时`],
            ['任务状态', mission.followPlanStateName],
            ['是否外勤', mission.isVisitName],
            mission.isVisit && ['出行方式', travelName(mission.travelMode)],
            mission.isVisit && isTold(mission.travelCost) && ['预计费用', yuan(mission.travelCost)],
            mission.isLock && ['是否锁定', '已锁定'],
            ['备注', mission.memo],
          ]}
        />
      </Card>
      {files.length > 0 && (
        <Card title="照片">
          <Pictures files={files} />
        </Card>
      )}
    </>
  );
};
