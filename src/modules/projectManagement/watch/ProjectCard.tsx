/*
 * Draws a watched project as a card with progress, due date and costs, and opens the project's
 * detail when pressed. The costs appear twice, both times from costOf: Cost shows the rounded
 * total and the used share as a bar, Costs the single amounts in full. A screen can pass a button
 * of its own as children, as the list for following projects does.
 */
import { Star } from 'lucide-react';
import type { ReactNode } from 'react';
import { ShareBar } from '@/components/charts/ShareBar';
import { Figure } from '@/components/Figure';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { KeyPlace, OpenCard } from '../parts/OpenCard';
import { Progress } from '../parts/Progress';
import type { WatchedProject } from '../records';
import { costOf, exactly, inTenThousands, isPast, kindOf } from './figures';

interface ProjectCardProps {
  project: WatchedProject;
  /** A key of its own at the lower right. */
  children?: ReactNode;
}

/**
 * Takes nothing from a project, so one element serves all cards. The label tells screen readers
 * what the star means.
 */
const followed = (
  <Star role="img" aria-label="已关注" className="box-16 ml-1 inline-block fill-accent align-[-.1em] text-accent" />
);

/** A project at a glance: how far it is, until when, and what it has cost. */
export const ProjectCard = ({ project, children }: ProjectCardProps) => {
  // Two warnings work independently: the exception flag colours status and bar, while the due date
  // turns to the alert colour only once its day is past. A project due on 15 April is marked from
  // 16 April on, by the company's clock. The percentage goes through Number, so a text such as
  // "45" counts as 45, and a missing or unreadable one as 0.
  const { projectId, projectName, isFollow, isException, leaderName, endDate } = project;
  return (
    <OpenCard
      title={projectName}
      mark={isFollow && followed}
      status={isException ? ['refused', '异常'] : ['done', '正常']}
      onPress={() => push('PMProjectDetail', { projectId })}
    >
      <p className="type-13 text-soft">{[leaderName, kindOf(project)].filter(Boolean).join(' · ')}</p>
      <dl className="mt-2 grid grid-cols-[repeat(auto-fit,minmax(calc(136px*var(--font-scale)),1fr))] gap-x-5 gap-y-2">
        <div className="self-end">
          <dt className="type-13 flex flex-wrap justify-between gap-x-2 text-soft">
            进度
            {endDate && (
              <span className={isPast(endDate) ? 'font-semibold text-alert' : ''}>
                {DateUtils.dayWords(endDate)}到期
              </span>
            )}
          </dt>
          <dd>
            <Progress
              done={Number(project.progressPercentage) || 0}
              colour={isException ? 'text-alert' : 'text-good'}
            />
          </dd>
        </div>
        <Cost project={project} />
      </dl>
      <div className="mt-2 flex flex-wrap items-end gap-x-4 gap-y-2">
        <Costs project={project} />
        <KeyPlace>{children}</KeyPlace>
      </div>
    </OpenCard>
  );
};

/** The three costs to the cent, in yuan. */
const Costs = ({ project }: { project: WatchedProject }) => {
  // Here the planned amount is the budget before additions: a budget of 100 with 20 added shows
  // 100 and 20, while the sum of 120 appears only in Cost.
  const { planned, added, used } = costOf(project);
  return (
    <div className="flex flex-wrap gap-x-4 gap-y-1">
      <Figure label="预算成本" value={exactly(planned)} look="type-13" />
      <Figure label="追加成本" value={exactly(added)} look="type-13" />
      <Figure label="已用成本" value={exactly(used)} look="type-13" />
    </div>
  );
};

/**
 * Returns a dt and dd group, so it has to stand inside the card's dl.
 */
const Cost = ({ project }: { project: WatchedProject }) => {
  // The used amount counts as high above nine tenths of the whole: with 120 in all the limit is
  // 108, so 110 colours the bar as an alert. Without a budget any spending is high. Amounts are
  // rounded to a tenth of 万, so 268,000 yuan read 26.8.
  const { whole, used, isHigh } = costOf(project);
  return (
    <div className="self-end">
      <dt className="type-13 flex flex-wrap justify-between gap-x-2 text-soft">
        成本
        <span>共 {inTenThousands(whole)} 万</span>
      </dt>
      <dd className="flex items-center gap-3">
        <span className="flex-1">
          <ShareBar
            whole={whole}
            shares={[{ label: '已用', value: used, colour: isHigh ? 'text-alert' : 'text-sales' }]}
            className="h-2"
          />
        </span>
        <span className="type-17 font-semibold">
          {inTenThousands(used)}
          <span className="type-13 font-normal text-soft">万</span>
        </span>
      </dd>
    </div>
  );
};
