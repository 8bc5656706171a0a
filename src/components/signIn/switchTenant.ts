import { cacheClear } from '@/api/session';
import { pressed } from '@/platform/code';
import { useAuth } from '@/session/AuthContext';
import { translate } from '@/translations';

/** Once the user agrees: signs out, for the sign-in to ask for another tenant of the same account. */
export async function switchTenant() {
  const [{ ask }, { lostByLeaving }] = await pressed(() =>
    Promise.all([import('../overlay/dialogs'), import('../form/keptForm')]),
  );
  const yes = translate('platform.switch_the_tenant_title');
  if (!(await ask(translate('platform.switch_the_tenant_message'), { yes, ...lostByLeaving() }))) return;
  useAuth.getState().setSwitchTid(true);
  await cacheClear();
}
