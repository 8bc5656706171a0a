/*
 * Shows how the staff spread over the match levels, as a ring over a list of bars, both drawn from
 * the same `rows`. Each `MatchLevel` from the caller becomes a row with a label, a colour and a
 * ready text. Pressing a row whose key stands in `levels` leads to `showLevel`, which hands
 * `showPeople` a loader for the people of that level. Without rows the fold is closed and has no
 * content.
 */
import { quiet } from '@/api/Request';
import { Ring } from '@/components/charts/Ring';
import { Fold } from '@/components/Fold';
import { companyToday } from '@/utils/companyTime';
import { grouped } from '@/utils/money';
import { ProgressList } from '../../parts/ProgressList';
import { showPeople } from '../../parts/showPeople';
import { listOf } from '../../parts/values';
import { type MatchLevel, type MatchScorePerson, StaffFigureApi } from './api';

/** The levels that the back end can name the people of. */
const levels: Record<string, readonly [label: string, colour: string]> = {
  HIGH: ['高度匹配', 'text-sales'],
  MEDIUM: ['基本匹配', 'text-sales/45'],
  LOW: ['待提升', 'text-accent'],
};

function showLevel(level: string, label: string) {
  // The first seven characters are the year and month: "2027-03-09" gives "2027-03", the form that
  // `GetMatchScorePersons` takes.
  const yearMonth = companyToday().slice(0, 7);
  return showPeople(label, async () => {
    const people = await StaffFigureApi.GetMatchScorePersons({ level, yearMonth }, quiet);
    // The four fields taken out here don't reach the sheet as they are: three are joined into
    // `note`, skipping empty ones, and the score becomes `side`. A score of 0 still shows as 0;
    // only a missing one turns into a dash.
    return listOf<MatchScorePerson>(people).map(({ finalScore, position, coreSkills, experience, ...person }) => ({
      ...person,
      note: [position, coreSkills, experience].filter(Boolean).join(' · '),
      side: <b className="type-17 font-semibold">{finalScore ?? '-'}分</b>,
    }));
  });
}

/** How well people fit their posts this month; a level opens the list of those whom it counts. */
export const MatchLevels = ({ levels: found }: { levels: MatchLevel[] }) => {
  const rows = found.map(({ key, value, count, totalCount }) => {
    // A key that `levels` lacks keeps its row, with the key itself as label and a muted colour,
    // but pressing it does nothing.
    const [label, colour] = levels[key] ?? [key, 'text-mute'];
    // With a count of 12, a total of 40 and a value of 30 this reads "12人 / 40人 / 30%". A count of
    // 0 is still written, while a total of 0 is left out.
    const parts = [
      count !== undefined && `${grouped(count)}人`,
      totalCount && `${grouped(totalCount)}人`,
      `${grouped(value)}%`,
    ];
    return { key, value, label, colour, displayValue: parts.filter(Boolean).join(' / ') };
  });
  return (
    <Fold title="人岗匹配" note="全公司，本月" open={rows.length > 0}>
      {rows.length > 0 && (
        <>
          <div className="grid place-items-center pt-4 pb-2">
            <Ring size={128} whole={100} shares={rows} figure={found[0]?.totalCount}>
              人
            </Ring>
          </div>
          <ProgressList data={rows} onItemPress={({ key, label }) => levels[key] && showLevel(key, label)} />
        </>
      )}
    </Fold>
  );
};
