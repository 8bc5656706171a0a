import { useRef } from 'react';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { askText } from '@/components/overlay/dialogs';
import { emit } from '@/events/bus';
import { useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { CrmApi } from '../api';
import { CrmRefreshEvents } from '../events';
import { AuditCard, type AuditFilter, auditEvents, auditFields, loadAudits, search } from './audits';
import { type AuditRecord, isKnown } from './documents';

const ways = [
  { isPass: false, verb: '驳回', look: 'danger', opinion: '驳回' },
  { isPass: true, verb: '通过', look: 'main', opinion: '审批通过' },
] as const;

/** Several documents of one kind, decided about with one opinion. */
export default function CrmApproveBatchList() {
  const { back } = useScreen();
  /** What was written stays for another try. */
  const written = useRef<Record<string, string>>({});
  const decide = async ({ isPass, verb, opinion }: (typeof ways)[number], records: AuditRecord[]) => {
    const remark = await askText(`${verb}这 ${records.length} 份单据？`, {
      yes: verb,
      danger: !isPass,
      required: '请写明意见',
      initial: written.current[verb] ?? opinion,
      onChange: (text) => (written.current[verb] = text),
    });
    if (remark === undefined) return false;
    try {
      await CrmApi.auditMultiCombineBiz({ businessIds: records.map(({ businessId }) => businessId), isPass, remark });
    } catch {
      // The person has been told why; somebody else may have decided about one of them.
      return records;
    }
    emit(CrmRefreshEvents.AUDIT_REFRESH);
    ToastUtils.info('审批成功', 1, back);
  };
  return (
    <ListScreen<AuditRecord, AuditFilter>
      size={10}
      load={loadAudits(2)}
      rowKey={({ id }) => id}
      row={(record) => <AuditCard record={record} />}
      search={search}
      filter={{ fields: auditFields }}
      events={auditEvents}
      empty={<EmptyView title="没有待审的单据" text="新的单据会出现在这里" />}
      batch={{
        always: true,
        blocked: (record) => !isKnown(record) && '不能批量审批',
        fits: ({ code }, [first]) => first && first.code !== code && '只能批量操作同一类型单据',
        actions: ways.map((way) => ({
          text: (count) => (count ? `${way.verb} ${count} 项` : way.verb),
          look: way.look,
          run: (records) => decide(way, records),
        })),
      }}
    />
  );
}
