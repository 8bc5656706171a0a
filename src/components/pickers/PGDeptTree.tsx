/*
 * Shows the departments and, as soon as one is marked, asks a second screen for its people;
 * without `onSave` there is no key to confirm. Both of those screens get this screen's own
 * `answer` as their listener, so their result goes straight to whoever asked here.
 */
import { StaffApi } from '@/api/StaffApi';
import { PGEventNames } from '@/events/pg';
import { useAnswer, useAsk } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import type { DepartmentNode } from '@/utils/people';
import { DepartmentPage } from './DepartmentPage';

/** Choosing people by their department: this step stays open below the second one and hands its answer on. */
export default function PGDeptTree() {
  const { params } = useScreen<'PGDeptTree'>();
  const { type = PGEventNames.TYPE_SINGLE_DISPATCH_MAN, groupPropleList = [] } = params;
  const answer = useAnswer<'PGDeptTree'>();
  const askOne = useAsk('PGSelectedDispatchManList', answer);
  const askMany = useAsk('PGMutilSelectedDispatchManList', answer);
  const lead = (item: DepartmentNode) => {
    const title = '选择人员';
    if (type === PGEventNames.TYPE_MUTIL_DISPATCH_MAN) return askMany({ item, groupPropleList, title });
    const { selectedAuditPerson, selectedPersonItem } = params;
    // Only the person that belongs to `type` is handed on, as the next screen takes
    // `selectedPersonItem` before `selectedAuditPerson`.
    const chosen = type === PGEventNames.TYPE_SINGLE_ADUIT_MAN ? { selectedAuditPerson } : { selectedPersonItem };
    return askOne({ item, title, ...chosen });
  };
  return <DepartmentPage load={() => StaffApi.GetDepartmentTree()} onMark={lead} />;
}
