/*
 * Draws one project as a `FigureCard`, with labelled fields from `fieldsOf` and section titles
 * from `statusKinds`, both chosen by `type`. The progress bar, the milestone steps and the team
 * button below them each appear only when their data is there. The team button draws a few faces
 * and passes the full list to `showPeople` when pressed.
 */
import { ShareBar } from '@/components/charts/ShareBar';
import { Face } from '@/components/Face';
import { Steps } from '@/components/Steps';
import type { ProjectStatus } from '../../parts/api';
import { getAvatarUrl } from '../../parts/avatar';
import { FigureCard } from '../../parts/FigureCard';
import { showPeople } from '../../parts/showPeople';
import { fieldsOf, type StatusType, statusKinds } from './statusKinds';

/** A project as an executive looks at it: its days, how far it has come, and who works on it. */
export const ProjectCard = ({ project, type }: { project: ProjectStatus; type: StatusType }) => {
  const { projectName, members = [], milestoneNodes = [], currentMilestone, progress } = project;
  // A kind names only the titles that differ: a suspended project has its own progress title but
  // takes the default for milestones.
  const { progressTitle = '项目进度', milestonesTitle = '里程碑节点' } = statusKinds[type];
  // This is -1 when no node has the current milestone's id. A completed project then gets the node
  // count instead, one past the last index: with 4 nodes `now` is 4, not -1. Other kinds pass the
  // -1 on.
  const current = milestoneNodes.findIndex(({ id }) => id === currentMilestone?.id);
  return (
    <FigureCard title={projectName} figures={fieldsOf(project, type)}>
      {typeof progress === 'number' && type !== 'unstarted' && (
        <div className="mt-3">
          <p className="type-13 mb-1 flex justify-between text-soft">
            {progressTitle} <b className="type-15 font-semibold text-ink">{progress}%</b>
          </p>
          <ShareBar
            shares={[
              { label: progressTitle, value: progress, colour: type === 'overdue' ? 'text-alert' : 'text-sales' },
            ]}
            whole={100}
            className="h-2"
          />
        </div>
      )}
      {milestoneNodes.length > 0 && (
        <div className="mt-3">
          <p className="type-13 mb-1.5 text-soft">{milestonesTitle}</p>
          <Steps
            inCard
            names={milestoneNodes.map(
              ({ milestoneTemplateDetail, description }) => milestoneTemplateDetail || description || '',
            )}
            now={type === 'completed' && current < 0 ? milestoneNodes.length : current}
          />
        </div>
      )}
      {members.length > 0 && <Team members={members} />}
    </FigureCard>
  );
};

/**
 * Limits the faces, not the people: 8 members give 5 faces and "+3", while exactly 5 give no
 * suffix.
 */
const SHOWN = 5;

/** Some of the faces; a press shows everybody with their names. */
const Team = ({ members }: { members: NonNullable<ProjectStatus['members']> }) => {
  const title = `项目人员（${members.length}）`;
  // The members are already here, so the async function only maps them and makes no request.
  const open = () =>
    showPeople(title, async () => members.map(({ personName, faceImgUrl }) => ({ personName, avatar: faceImgUrl })));
  return (
    <button
      type="button"
      aria-label={title}
      onClick={() => void open()}
      className="type-13 mt-2 -mb-2 flex min-h-11 items-center gap-2 text-soft active:opacity-60"
    >
      项目人员：
      <span className="flex items-center *:not-first:-ml-1.5">
        {members.slice(0, SHOWN).map(({ personId, personName, faceImgUrl }, place) => (
          <span key={personId ?? place} className="rounded-full ring-2 ring-card">
            <Face name={personName || '?'} url={getAvatarUrl(faceImgUrl)} size={24} />
          </span>
        ))}
      </span>
      {members.length > SHOWN && `+${members.length - SHOWN}`}
    </button>
  );
};
