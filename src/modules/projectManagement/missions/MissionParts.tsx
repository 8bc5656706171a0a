/*
 * Draws a special task as one card of general facts followed by a card for each person's part. The
 * part named by partId is handed to withFirst for the order and gets a ring around its card.
 * Without a partId, or without details, the task is still shown.
 */
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { PersonLine } from '@/components/PersonLine';
import { Status } from '@/components/Status';
import { period } from '../parts/task';
import type { Mission, MissionPart } from '../records';
import { isWaiting, withFirst } from './mission';

/** A special task, with the part that is looked at first. */
export const MissionBody = ({ mission, partId }: { mission: Mission; partId?: string }) => (
  <>
    <Card title={mission.name ?? mission.content}>
      <Facts
        rows={[
          ['负责人', mission.leaderName ?? '未指定'],
          ['创建人', mission.createUserName],
          ['时间', period(mission.startTime, mission.endTime)],
          ['工作内容', mission.content],
        ]}
      />
    </Card>
    {withFirst(mission.details ?? [], partId).map((part) => (
      <Part key={part.id} part={part} isMeant={part.id === partId} />
    ))}
  </>
);

/**
 * The server's own status name wins; the words here only fill in when it is missing, while the
 * colour always follows isWaiting. Missing hours read as 0.
 */
const Part = ({ part, isMeant }: { part: MissionPart; isMeant: boolean }) => (
  <Card className={`p-4 ${isMeant ? 'ring-2 ring-select ring-inset' : ''}`}>
    <PersonLine name={part.dispatchName ?? ''} note={period(part.startTime, part.endTime)}>
      <Status tone={isWaiting(part) ? 'waiting' : 'done'}>
        {part.auditStatusName ?? (isWaiting(part) ? '待审批' : '已通过')}
      </Status>
    </PersonLine>
    <div className="mt-3">
      <Facts
        rows={[
          ['任务内容', part.content ?? '无'],
          ['工时', `${part.maxNumber ?? 0} 小时`],
        ]}
      />
    </div>
  </Card>
);
