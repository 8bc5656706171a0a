import { PunchScreen } from './PunchScreen';
import { usePunch } from './usePunch';

/** Clocking in against a GPS device that people carry along: its scanned code takes the place of the position. */
export default function AttendanceClockByScanEquipment() {
  return <PunchScreen punch={usePunch({ locating: 'never', withDevice: true })} byScan />;
}
