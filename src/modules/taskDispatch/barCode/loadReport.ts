import { withRow } from '@/utils/withRow';
import { PGApiService2 } from './api';
import type { ListedReport } from './records';

/** A report, with what only its list tells of it. */
export const loadReport = async (row: ListedReport) =>
  withRow(await PGApiService2.GetNoAuditWorkDataByGuid({ WorkId: row.workId }), row, [
    'jobName',
    'stepName',
    'workPersonName',
    'workDate',
    'badNumber',
    'allNumber',
    'status',
    'state',
  ]);
