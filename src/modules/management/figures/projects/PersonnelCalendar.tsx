/*
 * Shows who does what on a chosen day, for a department, for all projects in one state or for a
 * single project. One filter holds the choice, so picking by department drops the project choice
 * and the other way round. Data is loaded for the whole week around the day, and each card then
 * picks its day out of the person's record through normalizePersonItem.
 */
import { useState } from 'react';
import { everyRow } from '@/api/findRow';
import { quiet } from '@/api/Request';
import { DayChooser } from '@/components/DayChooser';
import { weekOf } from '@/components/DayStrip';
import { Face } from '@/components/Face';
import { Chip } from '@/components/list/filter';
import { VirtualRows } from '@/components/list/VirtualRows';
import { Missing } from '@/components/Missing';
import { choose } from '@/components/overlay/dialogs';
import { useLoad } from '@/components/useLoad';
import { useToday, useUntilChosen } from '@/components/useToday';
import { getAvatarUrl } from '../../parts/avatar';
import { type Option, pickDepartment } from '../../parts/departments';
import { listOf } from '../../parts/values';
import { ProjectFigureApi } from './api';
import { normalizePersonItem, type PersonItem, type Tone } from './personnel';
import { type StatusType, statusKinds } from './statusKinds';

/** Whose days are looked at: those of a department, of all projects in one state, or of one project. */
type Filter =
  { mode: 'DEPARTMENT'; department?: Option } | { mode: 'STATUS' | 'PROJECT'; status: StatusType; project?: Option };

/**
 * Stands for the line with all projects. It is added to the dialog only and never to options, so
 * looking it up finds nothing.
 */
const EVERY = '';

/** First a state, then one of its projects or all of them. */
async function pickProject(now: Filter): Promise<Filter | undefined> {
  // The former choice is preselected in both dialogs; coming from a department there is none.
  const before = now.mode === 'DEPARTMENT' ? undefined : now;
  const states = Object.entries(statusKinds).map(([value, { title }]) => ({ value: value as StatusType, text: title }));
  const status = await choose(states, '项目状态', { value: before?.status });
  // Leaving the first dialog without a state returns undefined, and the caller then keeps its old
  // filter.
  if (!status) return undefined;
  // As on the status page, overdue goes into the query as a flag in place of a status code.
  const overdueOnly = status === 'overdue';
  const query = { overdueOnly, statusCode: overdueOnly ? undefined : status };
  // Filled while the second dialog loads its lines and read after it closes, because the dialog
  // gives back just an id and the filter needs the label too.
  let options: Option[] = [];
  const id = await choose(
    async () => {
      // All pages are read, so that projects beyond the first page can be chosen as well.
      const projects = await everyRow((page, size) =>
        ProjectFigureApi.GetProjectMobileStatusList(query, page, size, quiet),
      );
      options = projects.map(({ projectId, projectName = '' }) => ({ id: projectId, label: projectName }));
      return [{ id: EVERY, label: '全部' }, ...options].map(({ id, label }) => ({ value: id, text: label }));
    },
    statusKinds[status].title,
    { value: before?.project?.id },
  );
  // An id that matches no option means the whole state, so the result is STATUS without a project.
  const project = options.find((option) => option.id === id);
  return project ? { mode: 'PROJECT', status, project } : { mode: 'STATUS', status };
}

/** What people do on a day, and whether they are there. */
export const PersonnelCalendar = () => {
  // Starts without a department, which leaves all three narrowing fields of the query undefined.
  const [filter, setFilter] = useState<Filter>({ mode: 'DEPARTMENT' });
  const [day, setDay] = useUntilChosen(useToday());
  const week = weekOf(day);
  // A week has seven days, so 0 and 6 are its first and last.
  const [startDate, endDate] = [week[0]!, week[6]!];
  // At most one of these two is set. The chips take their words from them, and the query leaves
  // out the fields of the mode that isn't in use.
  const department = filter.mode === 'DEPARTMENT' ? filter.department : undefined;
  const ofProjects = filter.mode === 'DEPARTMENT' ? undefined : filter;
  const query = { deptId: department?.id, statusCode: ofProjects?.status, projectId: ofProjects?.project?.id };
  // Depends on the week's start and not on the day: going from Tuesday to Thursday of one week
  // uses the data already there, while another week or a new filter object loads again.
  const loaded = useLoad(() => ProjectFigureApi.GetPersonnelCalendar({ startDate, endDate, ...query }, quiet), {
    deps: [startDate, filter],
  });
  const people = listOf(loaded.data);
  return (
    <div className="pt-2 pb-3">
      <div className="flex flex-wrap gap-2">
        <Chip
          words={department?.label ?? '按部门查看'}
          set={!ofProjects}
          onChange={async () =>
            setFilter({
              mode: 'DEPARTMENT',
              department: (await pickDepartment(department, { counted: true })) ?? department,
            })
          }
        />
        <Chip
          words={ofProjects ? ofProjects.project?.label || statusKinds[ofProjects.status].title : '按项目查看'}
          set={!!ofProjects}
          onChange={async () => setFilter((await pickProject(filter)) ?? filter)}
        />
      </div>
      <div className="-mx-4 mt-1">
        <DayChooser value={day} onChange={setDay} />
      </div>
      {people.length ? (
        <VirtualRows rows={people}>{(person) => <PersonnelCard item={normalizePersonItem(person, day)} />}</VirtualRows>
      ) : (
        <Missing of={loaded} place="card" empty="当前条件下暂无人员日历数据" />
      )}
    </div>
  );
};

/**
 * Typed by Tone, so a new tone won't compile until it has a colour here. Late and danger look the
 * same on purpose of the table, and only statusName tells them apart.
 */
const colours: Record<Tone, string> = {
  normal: 'text-good',
  leave: 'text-link',
  idle: 'text-warm',
  late: 'text-alert',
  danger: 'text-alert',
  unknown: 'text-mute',
};
/** More would hide the next person. */
const SHOWN = 3;

/**
 * Shows one person's day as already normalised, with no more than the first SHOWN tasks. A total
 * of 0 hours reads as a dash, but a task with 0 hours still shows "0h", since only missing or
 * empty hours are left out there.
 */
const PersonnelCard = ({ item }: { item: PersonItem }) => {
  const { personName, roleName, avatarUrl, statusName, totalHours, tasks, tone } = item;
  return (
    <div className="flex flex-wrap gap-x-3 py-3">
      <Face name={personName} url={getAvatarUrl(avatarUrl)} />
      <div className="min-w-0 flex-1 basis-[10em]">
        <p className="type-15 flex flex-wrap items-baseline gap-x-2">
          <span className="font-semibold">{personName}</span>
          <span className={`type-13 ${colours[tone]}`}>{statusName}</span>
          <b className="type-17 ml-auto font-semibold">{totalHours ? `${totalHours}h` : '--'}</b>
        </p>
        <p className="type-13 text-soft">{roleName}</p>
        <ul className="type-13 mt-1">
          {tasks.slice(0, SHOWN).map(({ id, name, hours }) => (
            <li key={id} className="flex gap-x-3">
              <span className="min-w-0 flex-1 wrap-anywhere">{name}</span>
              {(hours ?? '') !== '' && <span className="text-soft">{hours}h</span>}
            </li>
          ))}
          {!tasks.length && <li className="text-mute">暂无任务安排</li>}
        </ul>
      </div>
    </div>
  );
};
