/*
 * Loads the project dashboard and lays it out as an overview card and a column of folds.
 * `createStatsState` turns the raw answer into the stats behind the overview, category and
 * industry parts, while the warnings are read from the answer itself. The investment fold makes
 * its own request for a chosen month, so changing the month leaves the rest of the page alone.
 * Pressing a state in the overview opens the list of its projects.
 */
import { quiet } from '@/api/Request';
import { Card } from '@/components/Card';
import { MonthKey } from '@/components/ChosenKey';
import { Figure, Figures } from '@/components/Figure';
import { Fold } from '@/components/Fold';
import { Loaded } from '@/components/Loaded';
import { Page } from '@/components/Page';
import { useToday, useUntilChosen } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { grouped } from '@/utils/money';
import { useAmounts } from '../../parts/amounts';
import { Donut } from '../../parts/Donut';
import { ProgressList } from '../../parts/ProgressList';
import { listOf } from '../../parts/values';
import { type ProjectDashboard, ProjectFigureApi, type ProjectShare } from './api';
import { PersonnelCalendar } from './PersonnelCalendar';
import { createInvestmentData, createStatsState, getOverviewCards, type Stats } from './stats';
import { type StatusType, statusTypeOf } from './statusKinds';

/** How the company's projects stand, what they cost, and who works on them. */
export default function ProjectDashboardPage() {
  return (
    <Loaded load={() => ProjectFigureApi.GetProjectDashboard(quiet)}>
      {(answer) => {
        // Missing lists become empty and missing counts 0, so the folds below can read lengths and
        // figures without checks.
        const stats = createStatsState(answer);
        const { classified, category, totalCount } = stats;
        return (
          <Page>
            <ProjectOverview stats={stats} />
            <Fold title="项目分类" figure={totalCount} unit="个" open>
              {category.length > 0 && <Categories shares={category} total={totalCount} />}
            </Fold>
            <Fold title="行业分布" figure={classified.length} unit="类">
              {classified.length > 0 && <Industries shares={classified} />}
            </Fold>
            <Fold title="项目投入" note="按月份">
              <Investment />
            </Fold>
            <Fold title="人员日历" note="谁在做什么">
              <PersonnelCalendar />
            </Fold>
            <Warnings kinds={answer.warnings} />
          </Page>
        );
      }}
    </Loaded>
  );
}

const ProjectOverview = ({ stats }: { stats: Stats }) => {
  // This `eye` goes into the card's corner. The `eye` taken from each overview card below is a
  // different value that shadows it: a flag saying that the figure is money and must pass through
  // `cover`.
  const { cover, eye } = useAmounts();
  // Without a status type this gives undefined instead of a handler, so a state such as 已归档 gets
  // no way to a list. Overdue is passed in by hand below, because its kind has no names and
  // `statusTypeOf` can't find it.
  const wayTo = (statusType: StatusType | undefined, count: number) =>
    statusType && (() => push('BusinessProjectStatusPage', { statusType, count }));
  // In the list of states a column's minimum width grows with the font scale but stops at 45% of
  // the row, which leaves room for two columns and a gap even with large type.
  return (
    <Card title="项目概况" extra={eye}>
      <div className="grid grid-cols-2 gap-x-3 gap-y-3">
        {getOverviewCards(stats).map(({ key, title, value, danger, eye }) => (
          <Figure
            key={key}
            label={title}
            value={eye ? cover(value) : value}
            look={`type-22 ${danger ? 'text-alert' : ''}`}
          />
        ))}
      </div>
      <ul className="mt-3 grid grid-cols-[repeat(auto-fit,minmax(min(calc(88px*var(--font-scale)),45%),1fr))] gap-2 border-t border-line pt-3">
        {stats.status.map(({ name, value }, place) => (
          <StatusKey key={place} name={name} value={value} onPress={wayTo(statusTypeOf(name), value)} />
        ))}
        <StatusKey name="超期" value={stats.overdueCount} isOverdue onPress={wayTo('overdue', stats.overdueCount)} />
      </ul>
    </Card>
  );
};

/** Two states are called otherwise here than where projects are kept. */
const shownNames: Record<string, string> = { 未开始: '未开启', 搁置: '已暂停' };

interface StatusKeyProps {
  /**
   * The name as the answer has it. It is swapped for the shown one only when drawn, since
   * `statusTypeOf` is asked with the original.
   */
  name: string;
  value: number;
  isOverdue?: boolean;
  onPress?: () => unknown;
}
const StatusKey = ({ name, value, isOverdue, onPress }: StatusKeyProps) => (
  <li>
    <Figure
      value={value}
      label={shownNames[name] ?? name}
      look={`type-22 ${isOverdue ? 'text-alert' : ''}`}
      onPress={onPress}
      className="w-full rounded-m bg-page px-3 py-2"
    />
  </li>
);

/**
 * The figure in the middle is the dashboard's own total, not the sum of the shares.
 */
const Categories = ({ shares, total }: { shares: ProjectShare[]; total: number }) => (
  <Donut
    data={shares.map(({ name, value }) => ({ label: name, value }))}
    words={(count, percent) => `${grouped(count)}个 · ${Math.round(percent)}%`}
    figure={total}
  >
    总项目
  </Donut>
);

/**
 * Sorts by share, largest first, counting a missing one as 0; `toSorted` copies, so the list in
 * the stats keeps its order. The bar follows the percent while the text also gives the count: 3
 * projects at 75 read "3个 · 75%".
 */
const Industries = ({ shares }: { shares: ProjectShare[] }) => (
  <ProgressList
    data={shares
      .toSorted((a, b) => (b.percent ?? 0) - (a.percent ?? 0))
      .map(({ name, value, percent = 0 }) => ({
        label: name,
        value: percent,
        displayValue: `${grouped(value)}个 · ${percent}%`,
      }))}
  />
);

/** What a month's money went into. */
const Investment = () => {
  // The first seven characters of a day such as "2027-03-09" are its month, "2027-03", which is
  // the form the request takes.
  const [month, setMonth] = useUntilChosen(useToday().slice(0, 7));
  // The month is in `deps`, so choosing another one loads again. The answer is reshaped inside
  // `load`, so what reaches `Loaded` is already a plain list of items.
  return (
    <div className="pb-3">
      <MonthKey month={month} onMonth={setMonth} />
      <Loaded
        place="card"
        empty="这个月还没有投入"
        deps={[month]}
        load={async () => createInvestmentData(await ProjectFigureApi.GetProjectInvestment({ month }, quiet))}
      >
        {(items) => <ProgressList data={items.map(({ name, percent }) => ({ label: name, value: percent }))} />}
      </Loaded>
    </div>
  );
};

/** How many warnings there are of each kind; what they are about can't be looked at yet. */
const Warnings = ({ kinds: found }: { kinds: unknown }) => {
  const kinds = listOf<NonNullable<ProjectDashboard['warnings']>[number]>(found);
  const sum = kinds.reduce((all, { count = 0 }) => all + count, 0);
  // An answer without warnings shows "--" and no verdict, whereas an empty list is a real zero: it
  // shows 0 and counts as good.
  return (
    <Fold title="项目预警" figure={found ? sum : '--'} unit="条" good={found ? !sum : undefined}>
      {kinds.length > 0 && (
        <div className="py-3">
          <Figures>
            {kinds.map(({ key, title, count }) => (
              <Figure key={key} label={title} value={count} unit="条" />
            ))}
          </Figures>
          <p className="type-13 mt-3 text-soft">模块开发建设中</p>
        </div>
      )}
    </Fold>
  );
};
