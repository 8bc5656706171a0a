import type { DepartmentNode } from '@/utils/people';
import type { PickupRecord } from '../api';

/** Set by the check here: the person isn't of the chosen department. */
export const FOREIGN = 4;
/** Set here too: no answer came, so the next scan tells. */
export const UNSURE = -1;
export const DONE = 0;
export const TAKEN = 2;

export type VerdictLook = 'good' | 'again' | 'refused';

const verdicts: Record<number, [text: string, look: VerdictLook]> = {
  [DONE]: ['取餐成功！', 'good'],
  1: ['本餐已取消，请先去订餐！', 'refused'],
  [TAKEN]: ['本餐已经取用，请勿重复取餐！', 'again'],
  3: ['本餐已逾期，不能取餐！', 'refused'],
  [FOREIGN]: ['非本餐厅用餐人员', 'refused'],
  [UNSURE]: ['没有收到回音，请再扫一次', 'again'],
};

/** What is said of a pickup. `fault` is why the server didn't note it: then nobody hears that it succeeded. */
export function verdictOf({ status }: Pick<PickupRecord, 'status'>, fault?: string) {
  if (status === DONE && fault) return { text: `没有登记取餐：${fault}`, look: 'refused' as const };
  const verdict = verdicts[status];
  return verdict && { text: verdict[0], look: verdict[1] };
}

/** Whether a department is the chosen one or below it. */
export const isWithin = (node: DepartmentNode, departmentId: string): boolean =>
  String(node.id) === String(departmentId) || !!node.children?.some((child) => isWithin(child, departmentId));
