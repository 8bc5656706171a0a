import { PunchScreen } from './PunchScreen';
import { usePunch } from './usePunch';

/** Clocking in at any of several places: the nearest one counts. */
export default function AttendanceMultiClock() {
  return <PunchScreen punch={usePunch()} />;
}
