/*
 * Shows two cards for a span of months: sales beside presales costs as lines, and a ranking of
 * people or teams. Both take the same period, but the chosen people narrow only the first card.
 * Switching between months and years redraws the answer already there, because mode isn't among
 * the deps; switching the ranking or its direction asks the server again.
 */
import { ArrowDownWideNarrow, ArrowUpNarrowWide, ChevronDown } from 'lucide-react';
import { useState } from 'react';
import { CompareTable } from '@/components/CompareTable';
import { IconKey } from '@/components/IconKey';
import { LoadedCard } from '@/components/LoadedCard';
import { pickDate } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { Segments } from '@/components/Segments';
import { useLastDays } from '@/components/useLastDays';
import dayjs from '@/utils/dayjs';
import { type Chosen, colleagues, pickSome } from '../../parts/choices';
import { TeamApi } from '../api';
import { type Ranked, rankedPeople, rankedTeams, salesLines } from './amounts';
import { Lines } from './Lines';

const time = 'YYYY-MM-DD HH:mm:ss';

/** Who sells most, and how sales go beside what presales costs, in a period of months. */
export default function CrmgYearlyMonthlySalesAmount() {
  const lastYear = useLastDays(11, 'month').map((day) => day.slice(0, 7)) as [from: string, to: string];
  // The state stays undefined until a month is picked, so the default keeps following lastYear;
  // passed to useState as a start value it would freeze at the first render.
  const [months = lastYear, setMonths] = useState<[from: string, to: string]>();
  const [people, setPeople] = useState<Chosen[]>([]);
  const [mode, setMode] = useState<'月' | '年'>('月');
  const [ranked, setRanked] = useState<'operRanks' | 'teamRanks'>('operRanks');
  const [isReverse, setReverse] = useState(false);
  // Runs from the first second of the first month to the last second of the last one: 2024-01 and
  // 2024-02 give 2024-01-01 00:00:00 and 2024-02-29 23:59:59.
  const period = {
    start: dayjs(`${months[0]}-01`).format(time),
    end: dayjs(`${months[1]}-01`).endOf('month').format(time),
  };
  // The parameter is both the index into months and the choice of title: 0 for the start, 1 for
  // the end.
  const pickMonth = async (end: 0 | 1) => {
    const title = end ? '结束月份' : '开始月份';
    const picked = await pickDate({ value: months[end], precision: 'month', title });
    // Without a picked month the period stays as it is.
    if (!picked) return;
    const [from, to] = end ? [months[0], picked] : [picked, months[1]];
    // Written as YYYY-MM, months sort as plain text. When the ends would cross, both become the
    // picked month: with 2024-03 to 2024-06, picking 2024-08 as the start gives 2024-08 to
    // 2024-08.
    setMonths(from <= to ? [from, to] : [picked, picked]);
  };
  const pickPeople = async () => {
    const picked = await pickSome({ ...colleagues, title: '选择销售人员' }, people);
    // An empty array passes this check and clears the choice, after which the key reads 全部人员.
    if (picked) setPeople(picked);
  };
  return (
    <Page>
      <div className="grid grid-cols-[repeat(auto-fit,minmax(calc(104px*var(--font-scale)),1fr))] gap-2">
        <ChoiceKey text={months[0].replace('-', '.')} spoken="开始月份" onPress={() => pickMonth(0)} />
        <ChoiceKey text={months[1].replace('-', '.')} spoken="结束月份" onPress={() => pickMonth(1)} />
        <ChoiceKey
          text={people.map((person) => person.text).join('、') || '全部人员'}
          spoken="销售人员"
          onPress={pickPeople}
        />
      </div>
      <LoadedCard
        title="销售与成本"
        extra={
          <Segments
            choices={[
              ['月', '月'],
              ['年', '年'],
            ]}
            value={mode}
            onChange={setMode}
          />
        }
        load={() =>
          TeamApi.getYearlyMonthlyAmount({
            startTime: period.start,
            endTime: period.end,
            operIds: people.map(({ id }) => id).filter(Boolean),
          })
        }
        deps={[...months, people]}
        empty="这段时间没有销售"
      >
        {(answer) => {
          const lines = salesLines(answer, mode === '月');
          // salesLines gives undefined when the answer has no sales list for the chosen mode, so a
          // loaded answer can have months to draw and no years. An empty list ends here too,
          // before Lines gets nothing to draw.
          if (!lines?.labels.length) return <p className="type-15 text-soft">这段时间没有销售</p>;
          // Sales come first because Lines treats its first line as the main one, with the ground
          // and the named values.
          return (
            <>
              <p className="type-13 mb-1 text-soft">万元</p>
              <Lines
                labels={lines.labels}
                lines={[
                  { name: '销售额', values: lines.sales },
                  { name: '售前成本', values: lines.costs },
                ]}
              />
            </>
          );
        }}
      </LoadedCard>
      <LoadedCard
        title="销售排行"
        extra={
          <span className="-my-2 flex items-center self-center">
            <Segments
              choices={[
                ['operRanks', '个人'],
                ['teamRanks', '团队'],
              ]}
              value={ranked}
              onChange={setRanked}
            />
            <IconKey
              small
              icon={isReverse ? ArrowUpNarrowWide : ArrowDownWideNarrow}
              label={isReverse ? '从高到低排列' : '从低到高排列'}
              onPress={() => setReverse(!isReverse)}
              className="-mr-3"
            />
          </span>
        }
        load={() =>
          TeamApi.salesRank({
            StartTime: period.start,
            EndTime: period.end,
            PersonOrTeam: ranked === 'teamRanks' ? 1 : 0,
            Top: 10,
            IsReverse: isReverse,
          })
        }
        deps={[...months, ranked, isReverse]}
        empty="这段时间没有销售"
      >
        {({ operRanks, teamRanks }) => (
          <Ranking rows={ranked === 'operRanks' ? rankedPeople(operRanks) : rankedTeams(teamRanks)} />
        )}
      </LoadedCard>
    </Page>
  );
}

/**
 * The aria-label replaces the visible text for screen readers, so it has to repeat the text after
 * saying what the key chooses. min-w-0 lets the key shrink inside the grid, so that a long list of
 * names is cut off instead of widening its column.
 */
const ChoiceKey = ({ text, spoken, onPress }: { text: string; spoken: string; onPress: () => unknown }) => (
  <button
    type="button"
    aria-label={`${spoken}：${text}`}
    onClick={() => void onPress()}
    className="type-15 flex min-h-11 min-w-0 items-center gap-1 rounded-m bg-card px-3 shadow-card"
  >
    <span className="flex-1 truncate text-left">{text}</span>
    <ChevronDown aria-hidden className="box-16 flex-none text-mute" />
  </button>
);

/** Gold, silver and copper; from the fourth place on the number alone. */
const medals = ['bg-[#f2b705] text-[#3d2c00]', 'bg-[#c3cad1] text-ink', 'bg-[#d9945a] text-[#3a1c00]'];

/**
 * The index serves as key because a Ranked row has no id and names may repeat. It also picks the
 * medal: 0 to 2 find one, and from 3 on the plain ground takes over. People and the first team
 * have no gap, and the filter then leaves out the separating dot as well; with a gap the note
 * reads 成交客户 3 · 较第1名 2.0万.
 */
const Ranking = ({ rows }: { rows: Ranked[] }) =>
  rows.length ? (
    <div className="-mx-4">
      <CompareTable
        head={['名次', '销售额']}
        colour="text-sales"
        rows={rows.map(({ name, value, words, customers, gap }, place) => ({
          key: place,
          name,
          value,
          words,
          note: [`成交客户 ${customers}`, gap].filter(Boolean).join(' · '),
          sign: (
            <span
              className={`type-13 box-24 grid flex-none place-items-center rounded-full font-semibold ${medals[place] ?? 'bg-fill text-soft'}`}
            >
              {place + 1}
            </span>
          ),
        }))}
      />
    </div>
  ) : (
    <p className="type-15 text-soft">这段时间没有排行</p>
  );
