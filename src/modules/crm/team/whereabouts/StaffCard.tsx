import { LocateFixed, type LucideIcon, Phone } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { doCallMe } from '@/components/doCallMe';
import { Face } from '@/components/Face';
import { RecordCard } from '@/components/RecordCard';
import { toMapPoint } from '@/location/map/MapPathUtils';
import { momentWords } from '@/utils/momentWords';
import { told } from '@/utils/told';
import type { EmployeeDynamicRecord } from '../records';

interface StaffCardProps {
  person: EmployeeDynamicRecord;
  selected: boolean;
  /** Was selected elsewhere: the card comes into view. */
  scrolls: boolean;
  onLocate: () => void;
  onPress: () => unknown;
}

/** Somebody with what they have planned for today, and where they were last. */
export const StaffCard = ({ person, selected, scrolls, onLocate, onPress }: StaffCardProps) => {
  const { name, phoneNumber: phone, date, outCount, internalCount, location, userImgUrl } = person;
  const card = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (selected && scrolls) card.current?.scrollIntoView({ block: 'start', behavior: 'smooth' });
  }, [selected, scrolls]);
  return (
    <div
      ref={card}
      className={`relative scroll-mt-[280px] ${selected ? 'after:pointer-events-none after:absolute after:inset-0 after:rounded-l after:ring-2 after:ring-select after:ring-inset' : ''}`}
    >
      <RecordCard
        sign={<Face name={name} url={userImgUrl} />}
        title={name}
        text={`外勤计划：${outCount ?? 0} · 内勤计划：${internalCount ?? 0}`}
        who={location && `最后位置 ${location}`}
        when={momentWords(date)}
        onPress={onPress}
      >
        {toMapPoint(person) && (
          <Key icon={LocateFixed} text="地图定位" spoken={told`在地图上看${name}`} onPress={onLocate} />
        )}
        {phone && (
          <Key icon={Phone} text={phone} spoken={told`联系${name}`} onPress={() => doCallMe({ name, phone })} />
        )}
      </RecordCard>
    </div>
  );
};

interface KeyProps {
  icon: LucideIcon;
  text: string;
  spoken: string;
  onPress: () => unknown;
}
const Key = ({ icon: Icon, text, spoken, onPress }: KeyProps) => (
  <button
    type="button"
    aria-label={spoken}
    onClick={() => void onPress()}
    className="type-13 flex min-h-11 items-center gap-1 px-1 font-semibold text-link active:opacity-60"
  >
    <Icon aria-hidden className="box-16" />
    {text}
  </button>
);
