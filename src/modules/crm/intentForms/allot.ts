import { emit } from '@/events/bus';
import { ToastUtils } from '@/utils/toast';
import { CrmRefreshEvents } from '../events';
import { pickOne, staff } from '../parts/choices';
import { IntentFormApi } from './api';

/** Gives intent forms to one presales person; false when the user gives up. */
export async function allot(ids: string[]): Promise<boolean> {
  const person = await pickOne({ ...staff, title: '选择售前人员' });
  if (!person) return false;
  await IntentFormApi.letterOfIntentAllot({ ids, sqUserId: person.id, sqUserName: person.text });
  ToastUtils.success('分配成功');
  emit(CrmRefreshEvents.INTENT_FORM_REFRESH);
  return true;
}
