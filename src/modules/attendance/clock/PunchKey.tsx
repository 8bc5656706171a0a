import { CircleAlert, CircleCheck, MapPin, MapPinOff } from 'lucide-react';
import { NorBtn } from '@/components/NorBtn';
import { translate } from '@/translations';
import type { AttendanceDayData } from './api';
import { hasLeftEarly, hourMinute, makeUpLabel, nextPunch } from './day';
import { LocationStatusBanner } from './LocationStatusBanner';
import { openMakeUp } from './makeUp';
import { openPosition } from './Nearness';
import { Plate } from './Plate';
import type { Punch } from './usePunch';
import { punchLabels, WorkSignButton } from './WorkSignButton';

interface PunchKeyProps {
  punch: Punch;
  today: AttendanceDayData;
  /** What the key says in place of the punch's name. It then looks for the position with every press. */
  label?: string;
  /** What the key says while it works. */
  busyLabel?: string;
  byScan?: boolean;
  onPress: () => unknown;
}

/**
 * The one place where people clock in and out. The orange key is there only while a punch is due and the phone isn't
 * known to be too far away; otherwise it says how things stand, and a small key still punches.
 */
export const PunchKey = ({ punch, today, label, busyLabel = '正在打卡', byScan, onPress }: PunchKeyProps) => {
  const { action, due } = nextPunch(today, byScan);
  const words = label ?? translate(action ? punchLabels[action] : '');
  const smallKey = <NorBtn look="light" text={words} onPress={onPress} className="flex-[1_0_auto]" />;
  const { place, stage, inRange, isAllowPosition } = punch;

  if (punch.sending) return <WorkSignButton label={busyLabel} byScan={byScan} busy onPress={onPress} />;
  if (punch.unsure) return <WorkSignButton label="查询打卡结果" byScan={byScan} onPress={onPress} />;
  if (!due) {
    const early = hasLeftEarly(today);
    const isOver = !!today.dayRecord?.checkOutTime && !early;
    const end = hourMinute(today.rule?.checkOutTime);
    if (isOver && !today.dayRecord?.checkInTime)
      return (
        <Plate icon={CircleAlert} tone="warm" title="今天没有上班卡">
          <NorBtn
            look="light"
            text={translate(makeUpLabel(today.dayRecord?.auditStates))}
            onPress={() => openMakeUp(today.dtTime.slice(0, 10), today.dayRecord)}
            className="flex-[1_0_auto]"
          />
        </Plate>
      );
    return (
      <Plate
        icon={CircleCheck}
        tone={early ? 'warm' : 'good'}
        title={isOver ? '今天的卡都打好了' : early ? '下班卡打早了' : '已打上班卡'}
        text={!isOver && end && `${end} 后再打下班卡`}
      >
        {/* Where a day's punches can be replaced one by one, nobody needs another key for it. */}
        {(!isOver || label) && smallKey}
      </Plate>
    );
  }
  if (isAllowPosition === false && stage !== 'locating')
    return (
      <Plate
        icon={MapPinOff}
        tone="warm"
        title="没有定位权限"
        text={translate('attendance.allow_location_permission_tips')}
      >
        <NorBtn
          text="去设置"
          className="flex-[1_0_auto]"
          onPress={async () => {
            await openPosition();
            void punch.locate();
          }}
        />
      </Plate>
    );
  if (stage)
    return (
      <LocationStatusBanner stage={stage} onRetry={label ? undefined : punch.locate}>
        {(label || stage !== 'failed') && smallKey}
      </LocationStatusBanner>
    );
  if (inRange === false)
    return (
      <Plate icon={MapPin} tone="away" title="不在打卡范围" text={`走到 ${place?.range} 米内再打卡`}>
        {label ? (
          smallKey
        ) : (
          <NorBtn
            look="light"
            text={translate('attendance.retry_location')}
            onPress={punch.locate}
            className="flex-[1_0_auto]"
          />
        )}
      </Plate>
    );
  return <WorkSignButton label={words} byScan={byScan} onPress={onPress} />;
};
