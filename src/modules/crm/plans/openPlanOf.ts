import { CrmApiService } from '@/api/CrmApiService';
import { fromHere } from '@/navigation/here';

/** Opens the plan that a cost or a record names, unless the person has left the page before the answer came. */
export async function openPlanOf(reference: string) {
  const here = fromHere();
  const id = await CrmApiService.followPlanId({ reference });
  void here.push('FollowPlanDetail', { item: { id } });
}
