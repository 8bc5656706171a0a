import { PunchScreen } from './PunchScreen';
import { usePunch } from './usePunch';

/** Clocking in at one's own place of work. */
export default function AttendanceClock() {
  return <PunchScreen punch={usePunch({ withDevice: true })} />;
}
