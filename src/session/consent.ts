import { shellModule, soon } from '@/platform/shell';
import { stored } from '@/platform/store';
import { useAuth } from './AuthContext';

const policyAgree = stored<boolean>('policyAgree', 'device');

/** Whether the user has accepted the privacy policy, here or in the native shell. */
export async function consentGiven() {
  if ((await policyAgree.load()) === true) return true;
  const privacy = shellModule<{ isConsentAgreed(): Promise<boolean> }>('PrivacyModule');
  if (!privacy || (await soon(privacy.isConsentAgreed(), false)) !== true) return false;
  await giveConsent();
  return true;
}

/** From here on positions and notifications may start. */
export async function giveConsent() {
  await policyAgree.save(true);
  useAuth.getState().setPolicyAgree(true);
}
