import type { FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { PGEventNames } from '@/events/pg';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { companyNow } from '@/utils/companyTime';
import { decided } from '../events';
import { quantityFields } from '../parts/quantity';
import { moment } from '../parts/times';
import { HOURS, PIECES, type Typed } from '../records';
import { natureField } from '../reports/reportFields';
import { PGApiService2 } from './api';
import { CodeReportBody } from './CodeReportBody';
import type { CodeAudit, CodeReport } from './records';

/** The report with what the approver settles. */
interface Draft {
  report: CodeReport;
  auditWorkNumber: Typed;
  auditBadNumber: Typed;
  badPrice: Typed;
  workTimeType: number;
  workDate: string;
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
        typeOf: ({ report }) => (Number.isInteger(report.workNumber) ? report.stepType : HOURS),
      }),
      { name: 'auditBadNumber', label: '不良数量', kind: 'count', required: '请输入不良数量', when: isCounted },
      {
        name: 'badPrice',
        label: '不良扣款',
        kind: 'amount',
        unit: '元',
        required: '请输入不良扣款',
        when: isCounted,
      },
      { name: 'isValid', label: '报工有效', kind: 'switch' },
    ],
  },
  {
    title: '核对时间',
    note: ({ report }) => `员工报的是 ${moment(report.workDate)}`,
    fields: [
      { name: 'workDate', label: '报工日期', kind: 'date', precision: 'minute', required: '请选择报工日期' },
      natureField(),
    ],
  },
];

const auditOf = (workId: string, draft: Draft): CodeAudit => {
  const { report, auditBadNumber, badPrice, ...settled } = draft;
  return { workId, maxNumber: report.maxNumber, ...settled, ...(isCounted(draft) && { auditBadNumber, badPrice }) };
};

/** Auditing one report by bar code: the approver corrects it, or finds that it doesn't count. */
export default function RWReportingWorkAuditListDetail() {
  const { workId } = useScreen<'RWReportingWorkAuditListDetail'>().params.item;
  return (
    <RecordForm<Draft>
      initial={async () => {
        const report = await PGApiService2.GetNoAuditWorkDataByGuid({ WorkId: workId });
        // An audit that was taken back has left its defects.
        const { workNumber, workTimeType, badNumber, badPrice } = report;
        return {
          report,
          auditWorkNumber: workNumber,
          auditBadNumber: badNumber || 0,
          badPrice: badPrice || 0,
          workTimeType,
          workDate: companyNow().slice(0, 16),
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
