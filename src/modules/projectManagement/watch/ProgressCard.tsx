/*
 * Draws one project's progress as a card, used both in the list by stage and at the top of the
 * progress detail. The stage code picks a tone, which colours the status and decides whether the
 * bar looks alarming.
 */
import { Facts } from '@/components/FormRow';
import type { Tone } from '@/components/Status';
import { OpenCard } from '../parts/OpenCard';
import { Progress } from '../parts/Progress';
import { period } from '../parts/task';
import type { ProjectProgress } from '../records';

/**
 * Keyed by the codes that the list's tabs use: not begun (1) and paused (4) share a tone, and
 * overdue (5) is the one that turns the bar to the alert colour.
 */
const tones: Record<number, Tone> = { 1: 'withdrawn', 2: 'running', 3: 'done', 4: 'withdrawn', 5: 'refused' };

/** At which node a project stands, and how far it is. */
export const ProgressCard = ({ project, onPress }: { project: ProjectProgress; onPress?: () => unknown }) => {
  // A missing stage becomes 0, which has no tone: the card then shows no status, and its bar keeps
  // the good colour.
  const { name, stage = 0, stageName, progress = 0 } = project;
  const tone = tones[stage];
  return (
    <OpenCard title={name} status={tone && stageName ? [tone, stageName] : undefined} onPress={onPress}>
      <div className="my-1">
        <Progress done={progress} colour={tone === 'refused' ? 'text-alert' : 'text-good'} />
      </div>
      <Facts
        rows={[
          ['客户名称', project.customerName],
          ['负责人员', project.leaderName],
          ['项目周期', period(project.beginDate, project.endDate)],
          ['项目阶段', project.currentNode],
        ]}
      />
    </OpenCard>
  );
};
