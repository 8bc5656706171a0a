/*
 * Loads one approval, shows it with a decision summary beside it, and sends back what is decided.
 * The id in the route is enough to ask for the details; a row handed over by the opener and, if
 * need be, a fresh one from the pending list fill in what the details lack. The merged view that
 * load returns is what the decision, the transfer and the recall read their versions from, so they
 * depend on it having run first.
 */
import { goOnAfter, refusal } from '@/api/ApiException';
import { findRow } from '@/api/findRow';
import { me } from '@/api/me';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { ApprovalApi } from '../api';
import { ApprovalPage } from '../parts/ApprovalPage';
import { itemOfId, mapWorkbenchItem } from '../parts/item';
import { isExternalApproval, requireApprovalVersion } from '../parts/source';
import { hasValue, type Raw } from '../parts/values';
import { mapApprovalDetail, type WorkbenchView } from '../parts/view';
import { DEFAULT_BATCH_AGREE_OPINION } from './batch';
import { DecisionSummary } from './DecisionSummary';
import { useDisplayButtons, WorkbenchText } from './display';

const quiet = { showLoading: false };

/** A kind that is still being built may have no details yet: its row says all there is. */
const loadDetail = (asked: Raw, row?: Raw) =>
  row?.underConstruction
    ? ApprovalApi.GetApprovalDetail(asked, { showError: false }).catch(goOnAfter)
    : ApprovalApi.GetApprovalDetail(asked);

/** Some back ends tell the version only in the list, where it may have moved since the document was opened. */
async function rowNow(approvalId: string, { summary, actions }: Raw) {
  // Saves the search through the list where the version is already known or where no action is
  // open, since then nothing will be sent that needs one.
  if (hasValue(summary?.version) || !Object.values(actions ?? {}).includes(true)) return undefined;
  // Ids are compared after mapping, because the route carries the mapped id and not the raw row's.
  return findRow(
    (page, size) => ApprovalApi.GetApprovalPendingList({}, page, size),
    (each) => mapWorkbenchItem(each).id === approvalId,
  );
}

/** One approval of the workbench. */
export default function ApprovalWorkbenchDetailRoute() {
  const { params, replace } = useScreen<'ApprovalWorkbenchDetailRoute'>();
  const { approvalId, row } = params;
  const asked = itemOfId(approvalId);
  useHeader({ right: useDisplayButtons() });
  return (
    <WorkbenchText>
      <ApprovalPage<WorkbenchView>
        source={{
          async load() {
            const detail = (await loadDetail(asked, row)) ?? {};
            // Waits for the details, as their summary and actions decide whether the list is
            // searched.
            const listed = isExternalApproval(asked) ? undefined : await rowNow(approvalId, detail);
            if (!detail.summary && !row && !listed) throw refusal('审批详情不完整，请重新加载');
            // The later spread wins: with version 3 in the handed row and 4 in the list, 4 is
            // kept.
            return mapApprovalDetail(detail, { ...asked, ...row, ...listed });
          },
          preview: ApprovalApi.PreviewApprovalAttachment,
          async decide({ item }, action, written, scanVerified) {
            const opinion = written || (action === 'AGREE' ? DEFAULT_BATCH_AGREE_OPINION : '');
            // A function, so that a missing version is refused only for approvals that send one;
            // an external one goes out with just action and opinion.
            const versions = () => ({
              expectedVersion: requireApprovalVersion(item.version),
              scanVerified,
              ...(hasValue(item.sourceVersion) && { expectedSourceVersion: item.sourceVersion }),
            });
            const decision = { action, opinion, ...(!isExternalApproval(item) && versions()) };
            const answer = await ApprovalApi.SubmitApprovalDecision(asked, decision, quiet);
            return answer?.centerStatusText || '审批提交成功';
          },
          transfer: ({ item }) => ({ taskId: String(item.taskId ?? item.id), version: item.version }),
          async recall({ transfer }) {
            // Thrown before any request, as the recall is addressed by this id.
            if (!transfer?.transferId) throw refusal('转签记录ID不存在，请重新加载详情');
            const recall = {
              operatorId: (await me()).personId,
              expectedVersion: requireApprovalVersion(transfer.transferVersion),
            };
            const answer = await ApprovalApi.RecallApprovalTransfer(transfer.transferId, recall, quiet);
            return answer?.statusText;
          },
          aside: (view) => <DecisionSummary view={view} />,
          afterAgreeing: () => replace('ApprovalHistory'),
        }}
      />
    </WorkbenchText>
  );
}
