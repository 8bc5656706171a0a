import { ToastUtils } from '@/utils/toast';
import { ProjectApi } from '../api';
import type { Task } from '../records';

/** Passes all reports of a task that wait for this person. After a refusal the lists load again: somebody was faster. */
export async function passReports({ id, approvalId, approvalType }: Task) {
  try {
    await ProjectApi.Approval({ approvalId, relationId: id, approvalResult: 2, approvalType });
    ToastUtils.success('报工已通过');
  } finally {
  }
}
