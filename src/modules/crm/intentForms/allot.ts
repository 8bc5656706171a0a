import { ToastUtils } from '@/utils/toast';
import { type Colleague, pickOne, staff } from '../parts/choices';
import { IntentFormApi } from './api';

/** Gives intent forms to one presales person, who is chosen first. */
export function allotting() {
  let person: Colleague | undefined;
  return {
    async asks() {
      person = await pickOne<Colleague>({ ...staff, title: '选择售前人员' });
      return !!person;
    },
    async allot(ids: string[]) {
      if (!person) return;
      const { id: sqUserId, text: sqUserName } = person;
      // When somebody else was quicker, the lists show that too.
      await IntentFormApi.letterOfIntentAllot({ ids, sqUserId, sqUserName });
      ToastUtils.success('分配成功');
    },
  };
}
