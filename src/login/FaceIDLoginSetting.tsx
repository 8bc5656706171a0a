/*
 * Shows the biometric switch with a face and a fingerprint icon.
 */
import { Fingerprint, ScanFace } from 'lucide-react';
import { BiometricSetting } from './BiometricSetting';

const FaceIDLoginSetting = () => <BiometricSetting icons={[ScanFace, Fingerprint]} what="生物识别" />;
export default FaceIDLoginSetting;
