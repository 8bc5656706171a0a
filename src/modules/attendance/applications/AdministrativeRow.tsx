/*
 * Draws one administrative request as a card whose upper part opens its detail. When
 * `formOfRejected` names a form and a route for it exists, a second button opens that form with
 * `copyFromApplicationId`, which tells it the old request. That button lies beside the first one,
 * not inside it, so a press on it doesn't open the detail as well.
 */
import dayjs from 'dayjs';
import type { AdministrativeApplication } from '@/api/BossKanbanService';
import { NorBtn } from '@/components/NorBtn';
import { Status } from '@/components/Status';
import { hasRoute, openByName } from '@/navigation/NavigationService';
import { formOfRejected, getApprovalNodeText, getApprovalStatus } from './administrative';

/** One request for a car, a seal or office supplies; a rejected one can start a new one. */
export const AdministrativeRow = ({ request }: { request: AdministrativeApplication }) => {
  // `applicationId` may be missing; the card then still shows, but a press does nothing.
  const { applicationId, title, businessTypeText, submittedTime } = request;
  const [status, tone] = getApprovalStatus(request.status);
  // An empty title falls through to the business type as well, which `??` would not do; with
  // neither, the fixed words below stand in.
  const name = title || businessTypeText;
  const form = formOfRejected(request);
  return (
    <div className="rounded-l bg-card p-3 shadow-card">
      <button
        type="button"
        aria-label={`查看${name || '申请'}详情`}
        onClick={() => applicationId && openByName('ApprovalApplicationDetail', { applicationId })}
        className="block w-full text-left active:opacity-60"
      >
        <span className="flex flex-wrap items-start gap-x-2">
          <span className="type-17 min-w-0 flex-1 basis-[6em] font-semibold break-words">{name || '审批申请'}</span>
          <Status tone={tone}>{status}</Status>
        </span>
        <span className="type-15 mt-0.5 block break-words text-soft">申请单号：{request.applicationNo || '—'}</span>
        <span className="type-13 mt-1 flex flex-wrap gap-x-2 text-mute">
          <span className="flex-1">当前节点：{getApprovalNodeText(request.currentNode)}</span>
          {submittedTime ? dayjs(submittedTime).format('YYYY-MM-DD HH:mm') : '—'}
        </span>
      </button>
      {form && hasRoute(form) && (
        <div className="mt-2 flex justify-end">
          <NorBtn
            look="plain"
            text="编辑"
            spoken={`编辑${name || '申请'}并生成新单据`}
            onPress={() => void openByName(form, { copyFromApplicationId: applicationId })}
          />
        </div>
      )}
    </div>
  );
};
