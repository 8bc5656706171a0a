/*
 * The list behind both the waiting and the audited reports. Days and person from the filter join
 * the caller's `State` and `Permission` in one query, and what else the caller gives, such as
 * amounts and status, goes on to each card.
 */
import { ListScreen } from '@/components/list/ListScreen';
import { type Staff, useStaffFilter } from '../parts/useStaffFilter';
import { PGApiService2 } from './api';
import { CodeReportCard, type CodeReportCardProps } from './CodeReportCard';
import type { CodeReportRow } from './records';

interface StaffReportsProps extends Omit<CodeReportCardProps, 'report' | 'person' | 'onPress'> {
  State: number;
  /**
   * Left out, it is sent as null, and so is a person nobody has chosen.
   */
  Permission?: number | null;
  /** In place of the last days. */
  day?: string;
  /**
   * Declared anew because the card's own `onPress` takes no argument; here the pressed report is
   * handed in.
   */
  onPress: (report: CodeReportRow) => void;
}

/** What others have reported by bar code, of some days and, if wished, of one person. */
export const StaffReports = ({ State, Permission = null, day, onPress, ...card }: StaffReportsProps) => (
  <ListScreen<CodeReportRow, Staff>
    load={({ days, person }) =>
      PGApiService2.GetNoAuditWorkDataList({
        WorkBeginDate: days?.[0],
        WorkEndDate: days?.[1],
        PersonID: person?.id ?? null,
        State,
        Permission,
      })
    }
    rowKey={({ workId }) => workId}
    filter={useStaffFilter([], false, day)}
    row={(report) => (
      <CodeReportCard {...card} report={report} person={report.workPersonName} onPress={() => onPress(report)} />
    )}
  />
);
