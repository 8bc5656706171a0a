import { quiet } from '@/api/Request';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { Headline, rowCount } from '../../parts/FigureCard';
import { AnomalyRow } from './AnomalyRow';
import { type Anomaly, StaffFigureApi } from './api';

/** Nothing tells two rows of the same person apart but their place in the list. */
type Row = Anomaly & { key: string };

/** Everybody who was missing, late or gone early in the week up to a day. */
export default function AttendanceAnomalyPage() {
  const { date, departmentId, department } = useScreen<'AttendanceAnomalyPage'>().params;
  return (
    <ListScreen<Row>
      joined
      load={async (_, page, size) => {
        const answer = await StaffFigureApi.GetAttendanceAnomalyPage({ date, departmentId }, page, size, quiet);
        return { ...answer, rows: answer.rows.map((anomaly, place) => ({ ...anomaly, key: `${page}-${place}` })) };
      }}
      rowKey={({ key }) => key}
      top={(answer) => (
        <Headline
          value={rowCount(answer)}
          unit="项"
          label={`${department ?? '全部部门'} · 到${DateUtils.dayWords(date)}的七天`}
        />
      )}
      row={(anomaly) => (
        <div className="px-3 py-2.5">
          <AnomalyRow anomaly={anomaly} />
        </div>
      )}
      empty={<EmptyView title="没有考勤异常" />}
    />
  );
}
