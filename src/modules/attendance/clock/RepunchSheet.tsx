/*
 * Shows the recorded time of the punch to replace, how near the place is, and then either the big
 * key or the notice that the phone is too far away. PunchScreen opens it by setting a direction,
 * and pressing the key gives that direction back, after which PunchScreen closes the sheet and
 * punches.
 */
import { MapPin } from 'lucide-react';
import { NorBtn } from '@/components/NorBtn';
import { Sheet } from '@/components/overlay/Sheet';
import { translate } from '@/translations';
import type { AttendanceDayData } from './api';
import { hourMinute } from './day';
import { Nearness } from './Nearness';
import { Plate } from './Plate';
import type { Direction, Punch } from './usePunch';
import { WorkSignButton } from './WorkSignButton';

interface RepunchSheetProps {
  /**
   * Only an inRange of exactly false takes the key away; while the range is unknown the key stays
   * and can be pressed.
   */
  punch: Punch;
  today: AttendanceDayData;
  /** The punch to replace; absent while the sheet is closed. */
  direction?: Direction;
  /**
   * Scanning offers the make-up key at all times, while by position it appears when the phone is
   * out of range or may not use its position.
   */
  byScan?: boolean;
  onPunch: (direction: Direction) => unknown;
  onMakeUp: () => void;
  onClose: () => void;
}

/** Replaces a punch of today; who can't punch here applies for a make-up punch instead. */
export const RepunchSheet = ({ punch, today, direction, byScan, onPunch, onMakeUp, onClose }: RepunchSheetProps) => (
  <Sheet visible={!!direction} title={translate('attendance.update_check_in')} onClose={onClose}>
    {direction && (
      <div className="flex flex-col gap-3 p-4">
        <p className="type-15 text-soft">
          已有记录 {hourMinute(today.dayRecord?.[direction === 'checkIn' ? 'checkInTime' : 'checkOutTime'])}
        </p>
        <Nearness punch={punch} />
        {punch.inRange === false ? (
          <Plate icon={MapPin} tone="away" title="不在打卡范围" text={`走到 ${punch.place?.range} 米内再打卡`} />
        ) : (
          <WorkSignButton
            InOrOutAction={direction === 'checkIn' ? today.inAction : today.outAction}
            byScan={byScan}
            onPress={() => onPunch(direction)}
          />
        )}
        {(byScan || punch.inRange === false || punch.isAllowPosition === false) && (
          <NorBtn text={translate('attendance.manual_punch_action')} look="plain" onPress={onMakeUp} />
        )}
      </div>
    )}
  </Sheet>
);
