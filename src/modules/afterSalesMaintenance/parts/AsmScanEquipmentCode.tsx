import { useAnswer } from '@/navigation/answers';
import { EquipmentScanner } from './EquipmentScanner';

/** Answers the code on a device. */
export default () => <EquipmentScanner onCode={useAnswer<'AsmScanEquipmentCode'>()} />;
