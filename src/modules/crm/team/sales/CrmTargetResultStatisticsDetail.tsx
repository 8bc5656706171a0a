/*
 * Shows a department's sales targets person by person: the year's figures at the top of a card,
 * then a line with a bar for each target of the chosen month. The department and the year come
 * with the navigation parameters. The year only decides which month opens first; after that the
 * month alone drives loading, since it is the one entry in deps.
 */
import { Card } from '@/components/Card';
import { MonthKey } from '@/components/ChosenKey';
import { ShareBar } from '@/components/charts/ShareBar';
import { Figure, Figures } from '@/components/Figure';
import { Loaded } from '@/components/Loaded';
import { PagedList, wholeList } from '@/components/list/PagedList';
import { Page } from '@/components/Page';
import { useToday, useUntilChosen } from '@/components/useToday';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { grouped } from '@/utils/money';
import { TeamApi } from '../api';
import { monthLines, rateLook, rateWords } from './rate';
import type { TargetResult } from './records';

/** The people of a department: the year's target, and a month's targets one by one. */
export default function CrmTargetResultStatisticsDetail() {
  const { deptId, deptTitle, year } = useScreen<'CrmTargetResultStatisticsDetail'>().params.preData;
  // The first seven characters leave YYYY-MM. If today is in 2024-05, the year 2024 or no year
  // opens 2024-05, and 2023 opens 2023-12.
  const thisMonth = useToday().slice(0, 7);
  // Of another year its last month, as far as the whole year goes.
  const [month, setMonth] = useUntilChosen(!year || thisMonth.startsWith(year) ? thisMonth : `${year}-12`);
  useHeader({ title: deptTitle });
  return (
    <Page>
      <div className="px-1">
        <MonthKey month={month} onMonth={setMonth} title="月份选择" min="2019-01" max="2050-12" />
      </div>
      <Loaded load={() => TeamApi.targetResultDetail({ deptId, month })} deps={[month]} empty="这个月没有销售目标">
        {(rows) => (
          <PagedList
            list={wholeList(rows)}
            rowKey={({ targetItemId }) => targetItemId}
            row={(row) => <PersonTargets row={row} />}
          />
        )}
      </Loaded>
    </Page>
  );
}

const PersonTargets = ({ row }: { row: TargetResult }) => {
  // The defaults replace undefined only, so a figure sent as null would go on as null.
  const { operName, planAmount = 0, taxAmount = 0, achievementRate = 0, monthTargets } = row;
  // One month target can give several lines through monthLines. The bar's whole is the larger of
  // target and actual, so selling 120 against 100 fills it exactly instead of running over, while
  // 30 against 100 fills three tenths. Only the first line carries the border that parts it from
  // the figures.
  return (
    <Card title={operName}>
      <Figures>
        <Figure label="年度目标" value={grouped(planAmount)} unit="万" />
        <Figure label="年销售额" value={grouped(taxAmount)} unit="万" />
        <Figure label="达成率" value={rateWords(achievementRate)} look={`type-22 ${rateLook(achievementRate)}`} />
      </Figures>
      {monthTargets?.flatMap(monthLines).map(({ name, target, actual, rate, met }, index) => (
        <div key={index} className={index ? 'mt-3' : 'mt-4 border-t border-line pt-3'}>
          <p className="type-15 flex flex-wrap items-baseline gap-x-2">
            <span className="flex-1 basis-[6em] text-soft">{name}</span>
            <span className="ml-auto flex items-baseline gap-x-2">
              <span>
                <b className="type-17 font-semibold">{grouped(actual)}</b> / {grouped(target)}
              </span>
              <span className={`min-w-[4em] text-right font-semibold ${met ? 'text-good' : 'text-alert'}`}>
                {rate}%
              </span>
            </span>
          </p>
          <ShareBar
            className="mt-1 h-1"
            whole={Math.max(target, actual)}
            shares={[{ label: name, value: actual, colour: met ? 'text-good' : 'text-sales' }]}
          />
        </div>
      ))}
    </Card>
  );
};
