import { quiet } from '@/api/Request';
import { ListScreen } from '@/components/list/ListScreen';
import { PersonLine } from '@/components/PersonLine';
import { useToday } from '@/components/useToday';
import type { IdlePerson } from '../../parts/api';
import { getAvatarUrl } from '../../parts/avatar';
import { Headline } from '../../parts/FigureCard';
import { StaffFigureApi } from './api';
import { getIdleHours, rangeOf } from './idle';

interface IdleListProps {
  span: 'day' | 'week';
  /** What the figure counts. */
  subtitle: string;
  /** Stands before a person's hours. */
  word: string;
}

/** Nothing tells two people of the same name apart but their place in the list. */
type Row = IdlePerson & { key: string };

/** Who has nothing to do, and how many they are. */
export const IdleList = ({ span, subtitle, word }: IdleListProps) => {
  const range = rangeOf(span, useToday());
  return (
    <ListScreen<Row, object, { todayIdleCount?: number }>
      joined
      // After midnight it is about another day.
      deps={[range.startDate]}
      load={async (_, page, size) => {
        const answer = await StaffFigureApi.GetTodayIdleDetail(range, page, size, quiet);
        return { ...answer, rows: answer.rows.map((person, place) => ({ ...person, key: `${page}-${place}` })) };
      }}
      empty="没有空闲的人"
      rowKey={({ key }) => key}
      top={(answer) => answer && <Headline value={answer.todayIdleCount ?? 0} unit="个" label={subtitle} />}
      row={({ faceImgUrl, personName = '', position, todayIdleDuration, department, manager }) => (
        <div className="px-3 py-2.5">
          <PersonLine
            name={personName}
            url={getAvatarUrl(faceImgUrl)}
            note={
              <>
                {position}
                <span className="flex flex-wrap gap-x-3">
                  <span>所属部门 {department || '-'}</span>
                  <span>负责人 {manager || '-'}</span>
                </span>
              </>
            }
          >
            <b className="type-15 font-semibold text-warm">{`${word}${getIdleHours(todayIdleDuration)}h`}</b>
          </PersonLine>
        </div>
      )}
    />
  );
};
