import { CrmApiService } from '@/api/CrmApiService';
import { NavigationService, push } from '@/navigation/NavigationService';

const shown = () => NavigationService.navigationRef.getCurrentRoute()?.key;

/** Opens the plan that a cost or a record names, unless the person has left the page before the answer came. */
export async function openPlanOf(reference: string) {
  const asking = shown();
  const id = await CrmApiService.followPlanId({ reference });
  if (shown() === asking) void push('FollowPlanDetail', { item: { id } });
}
