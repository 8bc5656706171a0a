/*
 * Lists the waiting documents with checkboxes and sends one opinion for the chosen ones in a
 * single request. The list takes its loader, search and filter from the shared audit parts, while
 * the batch rules here decide which rows may be chosen together and what each of the two buttons
 * asks and sends.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { askText } from '@/components/overlay/dialogs';
import { useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { CrmApi } from '../api';
import { AuditCard, type AuditFilter, auditFields, loadAudits, search } from './audits';
import { type AuditRecord, isKnown } from './documents';

const ways = [
  { isPass: false, verb: '驳回', look: 'danger', opinion: '驳回' },
  { isPass: true, verb: '通过', look: 'main', opinion: '审批通过' },
] as const;

/** Several documents of one kind, decided about with one opinion. */
export default function CrmApproveBatchList() {
  const { back } = useScreen();
  return (
    <ListScreen<AuditRecord, AuditFilter>
      size={10}
      load={loadAudits(2)}
      rowKey={({ id }) => id}
      row={(record) => <AuditCard record={record} />}
      search={search}
      filter={{ fields: auditFields }}
      empty={<EmptyView title="没有待审的单据" text="新的单据会出现在这里" />}
      batch={{
        always: true,
        blocked: (record) => !isKnown(record) && '不能批量审批',
        // The first chosen row sets the kind: after a GiftRegistration an Expense gets the
        // message. With nothing chosen `first` is undefined, so no row is refused.
        fits: ({ code }, [first]) => first && first.code !== code && '只能批量操作同一类型单据',
        actions: ways.map(({ isPass, verb, look, opinion }) => ({
          text: (count) => (count ? `${verb} ${count} 项` : verb),
          look,
          asks: ({ length }) =>
            askText(`${verb}这 ${length} 份单据？`, {
              yes: verb,
              danger: !isPass,
              required: '请写明意见',
              initial: opinion,
            }),
          async send(records, remark) {
            // The request takes the documents' ids, not the entry ids that serve as row keys.
            const businessIds = records.map(({ businessId }) => businessId);
            await CrmApi.auditMultiCombineBiz({ businessIds, isPass, remark });
            // Reached only when the request has succeeded; a rejection leaves `send` before the
            // toast.
            ToastUtils.info('审批成功', 1, back);
          },
        })),
      }}
    />
  );
}
