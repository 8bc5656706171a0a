import { erpIdentity } from '@/api/erpIdentity';
import { crmSystem } from '@/api/erpSystems';
import { whenSignedIn } from '@/api/sideSystem';
import { CrmApi } from '../api';

/** One's own id in the CRM; whoever hasn't signed in there does so first. */
export async function myId() {
  await whenSignedIn(crmSystem);
  return erpIdentity.userId.get();
}

/** Whether a record is one's own; the server gives it to whoever enters it without an owner. */
export const isOwn = (ownerId?: string) => !ownerId || ownerId === erpIdentity.userId.get();

/** Who signed in to the CRM, for what a form can do without: nobody when that can't be told. */
export const whoAmI = async () => {
  try {
    return await CrmApi.operatorHeadInfo({ id: await myId() }, { showError: false });
  } catch {
    return undefined;
  }
};
