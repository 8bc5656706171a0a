import { push } from '@/navigation/NavigationService';
import { useHeader } from '@/navigation/useScreen';
import { EquipmentScanner } from '../parts/EquipmentScanner';

/** Reports one device after another: each code opens a new request, and coming back reads the next one. */
export default function AsmRepairAppointmentAddByScan() {
  useHeader({ right: { label: '新增报修', onPress: () => push('AsmRepairAppointmentAdd') } });
  return <EquipmentScanner onCode={(qrcode) => void push('AsmRepairAppointmentAdd', { qrcode })} />;
}
