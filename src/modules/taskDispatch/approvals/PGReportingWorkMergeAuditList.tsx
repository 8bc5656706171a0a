/*
 * Lists the waiting work as sheets, using the same staff filter as the other approval lists. The
 * ids in workIdList tie a sheet together: they form the row key, give the count in the title and
 * tell the detail screen which reports to load.
 */
import { ListScreen } from '@/components/list/ListScreen';
import { Yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { PGApiService } from '../api';
import { states } from '../parts/codes';
import { type Staff, useStaffFilter } from '../parts/useStaffFilter';
import { WorkCard } from '../parts/WorkCard';
import { type MergedSheet, WAITING } from '../records';
import { askedStaff } from './AuditList';

/** The waiting reports, one sheet for each person and day. */
export default function PGReportingWorkMergeAuditList() {
  // Two reports a and b give the key a,b. A sheet with number 12 and an undefined proPrice shows
  // +12 and the amount without a price; one whose number is 0 or missing shows no figures at all.
  return (
    <ListScreen<MergedSheet, Staff>
      load={(wanted, page, size) =>
        PGApiService.GetNewNoAuditWorkDataList({ ...askedStaff(wanted), State: WAITING, Permission: 0 }, page, size)
      }
      rowKey={({ workIdList }) => `${workIdList}`}
      filter={useStaffFilter()}
      row={(sheet) => (
        <WorkCard
          person={sheet.workPersonName}
          title={`项目数：${sheet.workIdList.length}`}
          status={states[WAITING]}
          // Special tasks alone come to nothing that is counted.
          amounts={
            sheet.number
              ? [
                  ['报工', `+${sheet.number}`],
                  ...(sheet.proPrice === undefined ? [] : [['工价', `¥${sheet.proPrice}`] as const]),
                  ['金额', <Yuan key="amount" value={sheet.amount} />],
                ]
              : []
          }
          kind={sheet.proTypeName}
          when={DateUtils.dayWords(sheet.workDate)}
          onPress={() => void push('PGReportingWorkMergeAuditDetail', { item: sheet })}
        />
      )}
    />
  );
}
