import type { PickedPerson } from '@/utils/people';
import { event } from './bus';

/** The events of production dispatching and of its person and task pickers. */
export const PGEventNames = {
  ADD_DISPATCH_MAN_FINISH: event<PickedPerson>('AddDispatchManFinish'),
  ADD_MUTIL_DISPATCH_MAN_FINISH: event<PickedPerson[]>('AddMutilDispatchManFinish'),
  ADD_DISPATCH_TASK_TYPE: event<object>('AddDispatchTaskType'),
  ADD_MUTIL_DISPATCH_TASK_TYPE: event<ReadonlyMap<string, object>>('AddMutilDispatchTaskType'),
  AUDIT_WORK_DATA_FINISH_REFRESH: event('AuditWorkDataFinishRefresh'),
  RETRACT_AUDIT_WORK_DATA_FINISH_REFRESH: event('retractAuditWorkDataFinishRefresh'),
  GROUP_AUDIT_WORK_DATA_FINISH_REFRESH: event('GroupAuditWorkDataFinishRefresh'),
  /** Work was handed out or reported. */
  WORK_ADDED: event('WorkAdded'),
  /** What the person picker is opened for. */
  TYPE_SINGLE_DISPATCH_MAN: 'typeSingleDispatchMan',
  TYPE_MUTIL_DISPATCH_MAN: 'typeMutilDispatchMan',
  TYPE_SINGLE_ADUIT_MAN: 'typeSingleAuditMan',
} as const;
