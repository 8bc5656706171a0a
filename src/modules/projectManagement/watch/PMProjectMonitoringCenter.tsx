/*
 * Shows projects and employees in two tabs, each with a row of figures that also filter its list.
 * Choosing a figure sets the state from which the tab's load takes its extra query fields, and
 * both states are handed to ListScreen as dependencies. The project figures come from a request of
 * their own, while the employee figures arrive in the same answer as the employees.
 */
import { Star } from 'lucide-react';
import { useState } from 'react';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { useLoad } from '@/components/useLoad';
import { push } from '@/navigation/NavigationService';
import { PAGE, ProjectApi } from '../api';
import type { Employee, WatchedProject } from '../records';
import { EmployeeCard } from './EmployeeCard';
import { FigureFilter } from './FigureFilter';
import { ProjectCard } from './ProjectCard';

/** What each figure adds to the question for the list. */
const projectFilters = {
  commercialNumber: { typeValue: 0 },
  selfResearchNumber: { typeValue: 1 },
  devOpsNumber: { attributeValue: 2 },
  myFollowNumber: { isFollow: true },
  overdueNumber: { isOverdue: true },
  overtimeNumber: { isOvertime: true },
};
/**
 * The keys are names of figures in the answer and at the same time the possible values of the
 * chosen filter; what they hold goes into the query as it is.
 */
const employeeFilters = {
  todayFreeNumber: { isTodayFree: true },
  weekFreeNumber: { isWeekFree: true },
  weekBusyNumber: { isWeekBusy: true },
};

/**
 * Both tabs share one ListScreen, so its rows are of either kind. The row key tells them apart by
 * the presence of projectId, which an employee record must therefore not carry.
 */
type Row = WatchedProject | Employee;

/** How the company's projects stand, and who has work to do for them. */
export default function PMProjectMonitoringCenter() {
  // Undefined means that no figure is chosen; the load then sends an empty filter. Each tab has
  // its own choice, so filtering the projects leaves the employees as they were.
  const [projectFilter, setProjectFilter] = useState<keyof typeof projectFilters>();
  const [employeeFilter, setEmployeeFilter] = useState<keyof typeof employeeFilters>();
  // Feeds the figures above the projects and the count on their tab.
  const counts = useLoad(() => ProjectApi.GetProjectNumberAnalysis());
  const projects = counts.data;
  // Asks without a filter, so that the count of employees doesn't depend on that tab's list having
  // been loaded.
  const staff = useLoad(() => ProjectApi.GetUserAnalysis({}));
  const people = staff.data;
  // A count stays undefined until its figures have come, and becomes 0 when they come without that
  // number, so unknown and none remain distinct.
  const tabs: ListTab<Row>[] = [
    {
      key: 'projects',
      label: '在建项目',
      empty: '没有这样的项目',
      count: projects ? (projects.sumNumber ?? 0) : undefined,
      // Loading the first page also renews the figures, so that both stay in step; later pages
      // leave them alone. The check on loading avoids a second request while one is still under
      // way, and the list doesn't wait for the figures.
      load: (_, page, size) => {
        if (page === 1 && !counts.loading) void counts.reload();
        return ProjectApi.GetMyProjectFollows((projectFilter && projectFilters[projectFilter]) || {}, page, size);
      },
      top: (
        <FigureFilter<keyof typeof projectFilters>
          counts={projects}
          chosen={projectFilter}
          onChoose={setProjectFilter}
          figures={[
            { name: 'commercialNumber', label: '商用' },
            { name: 'selfResearchNumber', label: '自研' },
            { name: 'devOpsNumber', label: '运维' },
            { name: 'myFollowNumber', label: '我的关注' },
            { name: 'overdueNumber', label: '逾期', warns: true },
            { name: 'overtimeNumber', label: '超时', warns: true },
          ]}
        />
      ),
      // The cast holds because this tab's load returns nothing but projects.
      row: (project) => <ProjectCard project={project as WatchedProject} />,
    },
    {
      key: 'people',
      label: '在职员工',
      empty: '没有这样的员工',
      count: people ? (people.onJobNumber ?? 0) : undefined,
      // One answer carries figures and employees: the figures go into the shared state, the
      // details become the rows. No page is passed on, so the answer isn't split into pages here.
      load: async () => {
        const now = await ProjectApi.GetUserAnalysis((employeeFilter && employeeFilters[employeeFilter]) || {});
        staff.setData(now);
        return now?.details;
      },
      top: (
        <FigureFilter<keyof typeof employeeFilters>
          counts={people}
          chosen={employeeFilter}
          onChoose={setEmployeeFilter}
          figures={[
            { name: 'todayFreeNumber', label: '今日空闲', warns: true },
            { name: 'weekFreeNumber', label: '本周空闲', warns: true },
            { name: 'weekBusyNumber', label: '本周忙碌' },
          ]}
        />
      ),
      // As with the projects, the tab's own load vouches for the kind of row.
      row: (employee) => <EmployeeCard employee={employee as Employee} />,
    },
  ];
  return (
    <ListScreen<Row>
      head={{
        buttons: [
          { label: '项目进度', onPress: () => push('PMProjectProgressList') },
          { label: '添加关注项目', icon: Star, onPress: () => push('PMCollectProjectList') },
        ],
      }}
      tabs={tabs}
      deps={[projectFilter, employeeFilter]}
      size={PAGE}
      rowKey={(row) => ('projectId' in row ? row.projectId : row.userId)}
    />
  );
}
