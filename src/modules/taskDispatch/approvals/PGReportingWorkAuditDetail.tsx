/*
 * Shows one report, either to read or as a form in which the approver corrects the figures and
 * then approves or voids it. The form's draft keeps the loaded report beside the editable figures,
 * and auditOf joins the two into the request. Approving and voiding both pass through decided but
 * announce different events.
 */
import { RecordDetail } from '@/components/detail/RecordDetail';
import type { FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { ask } from '@/components/overlay/dialogs';
import { PGEventNames } from '@/events/pg';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { asItCame } from '@/utils/normalized';
import { told } from '@/utils/told';
import { PGApiService } from '../api';
import { decided, toDecide } from '../events';
import { quantityFields, quantityOf } from '../parts/quantity';
import { ReportBody } from '../parts/ReportBody';
import { isOpen, readOf, SPECIAL, type Typed, type WorkReport } from '../records';

/** The report with the figures that the approver may correct; the others go back as they came. */
interface Draft extends Record<'number' | 'badNumber' | 'badPrice', Typed> {
  report: WorkReport;
}

/**
 * Decides both whether the figures are offered for correction and whether auditOf sends them, so a
 * special task neither shows nor submits any.
 */
const isCounted = ({ report }: Draft) => report.proType !== SPECIAL;

const groups: FieldGroup<Draft>[] = [
  {
    title: '核对数量',
    when: isCounted,
    fields: [
      ...quantityFields<Draft>({
        name: 'number',
        label: '报工数量',
        required: '请输入报工数量',
        typeOf: ({ report }) => report.proType,
      }),
      { name: 'badNumber', label: '不良数量', kind: 'count' },
      { name: 'badPrice', label: '不良扣款', kind: 'amount', unit: '元' },
    ],
  },
];

const load = (workId: string) => PGApiService.GetNoAuditWorkDataByGuid({ WorkId: workId });

/**
 * For a special task the request is the workId alone. For any other, jobId, workTimeType and
 * workDate come from the loaded report by way of asItCame, while the number, the bad number and
 * the deduction come from the draft. quantityOf needs the proType to place the number in the
 * request.
 */
const auditOf = (workId: string, draft: Draft) => {
  const { jobId, workTimeType, workDate, proType } = asItCame(draft.report);
  if (!isCounted(draft)) return { workId };
  const { badNumber, badPrice } = draft;
  return { workId, jobId, workTimeType, ...quantityOf(proType, draft.number), badNumber, badPrice, workDate };
};

/** A report that waits: the approver corrects its figures and approves it, or voids it. */
export default function PGReportingWorkAuditDetail() {
  // The merged sheet passes type 1 to show a single report without deciding on it there; the
  // waiting list passes no type and so gets the form.
  const { item, type } = useScreen<'PGReportingWorkAuditDetail'>().params;
  return type === 1 ? <Shown workId={item.workId} /> : <Audit workId={item.workId} />;
}

const Shown = ({ workId }: { workId: string }) => {
  useHeader({ title: '报工详情' });
  return <RecordDetail load={() => load(workId)}>{(report) => <ReportBody report={report} />}</RecordDetail>;
};

const Audit = ({ workId }: { workId: string }) => (
  <RecordForm<Draft>
    decides={({ report }) => isOpen(report)}
    reads={({ report, ...figures }) => [readOf(report), figures]}
    initial={async () => {
      // The draft is built from what toDecide returns, and its figures start as the reported ones:
      // approving without a change sends those same figures.
      const report = toDecide(await load(workId));
      const { number, badNumber, badPrice } = report;
      return { report, number, badNumber, badPrice };
    }}
    top={({ report }) => <ReportBody report={report} figures={false} />}
    groups={groups}
    others={[
      {
        text: '作废',
        look: 'danger',
        asks: ({ report }) =>
          ask(told`作废${report.workPersonName}的这份报工`, {
            fact: '报的数量会还给任务。',
            yes: '作废',
            danger: true,
          }),
        send: () => decided(PGApiService.CancelWorkData({ WorkId: workId })),
        done: { toast: '作废成功', emit: PGEventNames.RETRACT_AUDIT_WORK_DATA_FINISH_REFRESH },
      },
    ]}
    submitText="确认审核"
    send={(draft) => decided(PGApiService.AuditWorkData(auditOf(workId, draft)))}
    done={{
      toast: '报工审批成功',
      emit: PGEventNames.AUDIT_WORK_DATA_FINISH_REFRESH,
      // The id is enough, since the record screen reads nothing else from the item and loads the
      // report itself.
      list: () => void push('PGReportingWorkApprovalRecordDetail', { item: { workId } }),
    }}
  />
);
