import { HuaweiMapWebView } from '@/location/map/HuaweiMapWebView';
import { PunchScreen } from './PunchScreen';
import { pointOf } from './range';
import { usePunch } from './usePunch';

/** Clocking in with a map of the place, its range and the phone. */
export default function AttendanceClockPro() {
  const punch = usePunch();
  return (
    <PunchScreen punch={punch}>
      <HuaweiMapWebView
        mode="cluster"
        companyLocation={pointOf(punch.place)}
        radius={(punch.place?.range ?? 0) / 1000}
        currentLocation={punch.fix}
        className="h-56 rounded-l shadow-card"
      />
    </PunchScreen>
  );
}
