import { Check, Clock, type LucideIcon, X } from 'lucide-react';
import { LoadedCard } from '@/components/LoadedCard';
import { CrmApi } from '../api';
import type { AuditNode } from '../records';

const signs: Record<number, [icon: LucideIcon, look: string]> = {};
for (const result of [0, 4]) signs[result] = [Clock, 'bg-[#fff0dc] text-warm'];
for (const result of [1, 5]) signs[result] = [Check, 'bg-[#e3f5eb] text-good'];
for (const result of [2, 3, 6]) signs[result] = [X, 'bg-[#fdecec] text-alert'];

export const isWaiting = ({ result }: AuditNode) => result === 0 || result === 4;

/** Who has decided about a document of the CRM, and who is next. */
export const AuditLogComponent = ({ id }: { id?: string }) => (
  <LoadedCard
    title="审批流程"
    deps={[id]}
    load={async () => (id ? ((await CrmApi.auditDetail({ id }))?.nodes ?? []) : [])}
    empty="还没有审批记录"
  >
    {(nodes) => (
      <ol>
        {nodes.map((node, index) => (
          <Node key={index} node={node} last={index === nodes.length - 1} />
        ))}
      </ol>
    )}
  </LoadedCard>
);

const Node = ({ node, last }: { node: AuditNode; last: boolean }) => {
  const { state, result, resultStr, isNeedAllAgree, handlers = [] } = node;
  const [Icon, look] = signs[result] ?? [];
  return (
    <li className="flex gap-3">
      <span aria-hidden className="flex flex-none flex-col items-center">
        <span className={`box-24 grid place-items-center rounded-full ${look ?? ''}`}>
          {Icon && <Icon className="size-3/5" strokeWidth={2.4} />}
        </span>
        {!last && <span className={`w-0.5 flex-1 ${state === 2 ? 'bg-line' : 'bg-select'}`} />}
      </span>
      <div className={`min-w-0 flex-1 ${last ? '' : 'pb-4'}`}>
        <p className="type-15 font-semibold">
          {isNeedAllAgree ? '【会签】' : '【或签】'}【{resultStr}】
        </p>
        {handlers.map(({ stateStr, userName, finishTime, remark }, index) => (
          <div key={index} className="mt-1">
            <p className="type-15 flex flex-wrap gap-x-2">
              <span>
                【{stateStr}】{userName}
              </span>
              <span className="type-13 self-center text-mute">{finishTime}</span>
            </p>
            {remark && <p className="type-13 text-soft">审批意见：{remark}</p>}
          </div>
        ))}
      </div>
    </li>
  );
};
