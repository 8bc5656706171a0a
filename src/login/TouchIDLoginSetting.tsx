/*
 * Shows the shared biometric setting with a fingerprint icon and wording.
 */
import { Fingerprint } from 'lucide-react';
import { BiometricSetting } from './BiometricSetting';

const TouchIDLoginSetting = () => <BiometricSetting icons={[Fingerprint]} what="指纹" />;
export default TouchIDLoginSetting;
