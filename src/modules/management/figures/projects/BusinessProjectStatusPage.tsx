/*
 * Lists the projects of one status, ten-odd fields of query apart the same for each: the status
 * from the params settles the title, the query, the heading's words and how the cards look.
 * Changing it loads the list anew.
 */
import { quiet } from '@/api/Request';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { useScreen } from '@/navigation/useScreen';
import type { ProjectStatus } from '../../parts/api';
import { Headline, rowCount } from '../../parts/FigureCard';
import { ProjectFigureApi } from './api';
import { ProjectCard } from './ProjectCard';
import { kindOf, statusKinds } from './statusKinds';

/** The projects that stand alike, with their people and their milestones. */
export default function BusinessProjectStatusPage() {
  // The caller's count bridges the time until an answer brings a total; a total of 0 also falls
  // through to it, and then to the number of rows.
  const { statusType, count } = useScreen<'BusinessProjectStatusPage'>().params;
  const type = kindOf(statusType);
  // Overdue is asked for by a flag and not by a status code, so the query leaves statusCode out in
  // that case.
  const overdueOnly = type === 'overdue';
  const { title, about } = statusKinds[type];
  return (
    <ListScreen<ProjectStatus>
      head={{ title }}
      deps={[type]}
      load={(_, page, size) =>
        ProjectFigureApi.GetProjectMobileStatusList(
          { overdueOnly, statusCode: overdueOnly ? undefined : type },
          page,
          size,
          quiet,
        )
      }
      rowKey={({ projectId }) => projectId}
      top={(answer) => (
        <Headline value={answer?.total || count || rowCount(answer)} unit="个" label={about} bad={overdueOnly} />
      )}
      row={(project) => <ProjectCard project={project} type={type} />}
      empty={<EmptyView title="暂无项目数据" />}
    />
  );
}
