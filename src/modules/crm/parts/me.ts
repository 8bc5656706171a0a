import { erpIdentity } from '@/api/erpIdentity';
import { crmSystem } from '@/api/erpSystems';
import { whenSignedIn } from '@/api/sideSystem';
import { someId } from '@/utils/someId';
import { CrmApi } from '../api';

/** One's own id in the CRM; whoever hasn't signed in there does so first. */
export async function myId() {
  await whenSignedIn(crmSystem);
  return erpIdentity.userId.get();
}

/** As whom the CRM knows who signed in: its records may name people by other ids than the sign-in does. */
let known: { signIn: string; operator: string } | undefined;

/** Whether a record is one's own; the server gives it to whoever enters it without an owner. `whoAmI` comes before it. */
export function isOwn(ownerId?: string) {
  const signIn = erpIdentity.userId.get();
  return !someId(ownerId) || erpIdentity.isMine(ownerId) || (known?.signIn === signIn && ownerId === known.operator);
}

/** Who signed in to the CRM, for what a form can do without: nobody when that can't be told. */
export const whoAmI = async () => {
  try {
    const signIn = await myId();
    const me = await CrmApi.operatorHeadInfo({ id: signIn }, { showError: false });
    if (me) known = { signIn, operator: me.id };
    return me;
  } catch {
    return undefined;
  }
};
