import type { FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { PGEventNames } from '@/events/pg';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import dayjs from '@/utils/dayjs';
import { asItCame } from '@/utils/normalized';
import { decided, toDecide } from '../events';
import { quantityFields } from '../parts/quantity';
import { HOURS, isOpen, PIECES, readOf, type Typed } from '../records';
import { natureField } from '../reports/reportFields';
import { PGApiService2 } from './api';
import { CodeReportBody } from './CodeReportBody';
import { loadReport } from './loadReport';
import type { CodeAudit, CodeReport } from './records';

/** The report with what the approver settles. */
interface Draft {
  report: CodeReport;
  auditWorkNumber: Typed;
  /** Nothing stands for none. */
  auditBadNumber?: Typed | null;
  badPrice?: Typed | null;
  workTimeType: number;
  workDate?: string;
  isValid: boolean;
}

/** Only of pieces are some defective. */
const isCounted = ({ report }: Draft) => report.stepType === PIECES;

const groups: FieldGroup<Draft>[] = [
  {
    title: '核对结果',
    fields: [
      ...quantityFields<Draft>({
        name: 'auditWorkNumber',
        label: '核对数量',
        required: '请输入核对数量',
        units: [],
        // A station's share of some pieces may be a part of one.
        typeOf: (draft) => (isCounted(draft) && Number.isInteger(draft.report.workNumber) ? PIECES : HOURS),
      }),
      { name: 'auditBadNumber', label: '不良数量', kind: 'count', when: isCounted },
      { name: 'badPrice', label: '不良扣款', kind: 'amount', unit: '元', when: isCounted },
      { name: 'isValid', label: '报工有效', kind: 'switch' },
    ],
  },
  {
    title: '核对时间',
    fields: [
      { name: 'workDate', label: '报工日期', kind: 'date', precision: 'minute', required: '请选择报工日期' },
      natureField(),
    ],
  },
];

const auditOf = (workId: string, draft: Draft): CodeAudit => {
  const { report, auditBadNumber, badPrice, workDate = '', ...settled } = draft;
  const defects = { auditBadNumber: auditBadNumber || 0, badPrice: badPrice || 0 };
  return { workId, maxNumber: asItCame(report).maxNumber, ...settled, workDate, ...(isCounted(draft) && defects) };
};

/** Auditing one report by bar code: the approver corrects it, or finds that it doesn't count. */
export default function RWReportingWorkAuditListDetail() {
  const { item } = useScreen<'RWReportingWorkAuditListDetail'>().params;
  const { workId } = item;
  return (
    <RecordForm<Draft>
      decides={({ report }) => isOpen(report)}
      reads={({ report, ...settled }) => [readOf(report), settled]}
      initial={async () => {
        const report = toDecide(await loadReport(item));
        // An audit that was taken back has left its defects.
        const { workNumber, workTimeType, badNumber, badPrice, workDate } = report;
        return {
          report,
          auditWorkNumber: workNumber,
          auditBadNumber: badNumber || undefined,
          badPrice: badPrice || undefined,
          workTimeType,
          // The day decides in which month the work is paid: an audit on the 1st leaves it where it was done.
          workDate: workDate && dayjs(workDate).format('YYYY-MM-DD HH:mm'),
          isValid: true,
        };
      }}
      top={({ report }) => <CodeReportBody report={report} figures={false} />}
      groups={groups}
      submitText="确认审核"
      send={(draft) => decided(PGApiService2.AuditWorkData(auditOf(workId, draft)))}
      done={{
        toast: '审批成功',
        emit: PGEventNames.AUDIT_WORK_DATA_FINISH_REFRESH,
        list: () => void push('RWReportingWorkApprovalRecordDetail', { item: { workId } }),
      }}
    />
  );
}
