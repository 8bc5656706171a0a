/*
 * Draws the people of a team as rows. One shared row places the face, name, sales mark and number,
 * while the two exported rows fill its right side and the lines below: one with the status that
 * withStatus works out, the other with a place, a count of days and a bar. The name's button
 * spreads an invisible layer over the whole row. The number's button is positioned as well and
 * comes later in the markup, so it lies above that layer and keeps its own press.
 */
import type { ReactNode } from 'react';
import { ShareBar } from '@/components/charts/ShareBar';
import { doCallMe } from '@/components/doCallMe';
import { Face } from '@/components/Face';
import { Status } from '@/components/Status';
import { told } from '@/utils/told';
import type { MemberRecord } from './api';
import { withStatus } from './memberStatus';

/** The number of a member, which a press rings or copies. */
export const Phone = ({ userName, phoneNumber }: Pick<MemberRecord, 'userName' | 'phoneNumber'>) =>
  phoneNumber ? (
    <button
      type="button"
      aria-label={told`联系${userName} ${phoneNumber}`}
      onClick={() => void doCallMe({ name: userName, phone: phoneNumber })}
      className="type-13 relative -my-2 py-2 text-link active:opacity-50"
    >
      {phoneNumber}
    </button>
  ) : null;

/**
 * Number() lets 2 and '2' both count. For a missing source it gives NaN, and the false that comes
 * out draws nothing.
 */
export const SalesMark = ({ source }: Pick<MemberRecord, 'source'>) =>
  Number(source) === 2 && <span className="hue-sales tint type-13 rounded-s px-1.5">销售</span>;

interface MemberRowProps {
  member: MemberRecord;
  onPress: () => void;
  /** Before the face, and at the right of the name. */
  left?: ReactNode;
  /**
   * Both slots are required, so a new kind of row must say what stands at the right and what
   * stands under the name.
   */
  right: ReactNode;
  children: ReactNode;
}

/** A person of the team. The whole row opens their day, but for the number. */
const MemberRow = ({ member, onPress, left, right, children }: MemberRowProps) => (
  <div className="relative flex items-center gap-3 px-3 py-2.5">
    {left}
    <Face name={member.userName} url={member.headImg} />
    <div className="min-w-0 flex-1">
      <p className="flex flex-wrap items-center gap-x-2">
        <button
          type="button"
          onClick={onPress}
          className="type-15 text-left font-semibold after:absolute after:inset-0 active:opacity-60"
        >
          {member.userName}
        </button>
        <SalesMark {...member} />
        <Phone {...member} />
        <span className="flex-1" />
        {right}
      </p>
      {children}
    </div>
  </div>
);

type RowProps = Pick<MemberRowProps, 'member' | 'onPress'>;

/** A member with where they stand. */
export const UserRow = (props: RowProps) => {
  // A missing code, or one outside the list, falls back to 在岗, so there is a text and a tone to
  // show in either case.
  const { depName, statusDetail, statusText, statusColor } = withStatus(props.member);
  return (
    <MemberRow {...props} right={<Status tone={statusColor}>{statusText}</Status>}>
      <p className="type-13 flex flex-wrap gap-x-3 text-soft">
        <span>{depName}</span>
        <span>{statusDetail}</span>
      </p>
    </MemberRow>
  );
};

/** A member with their place in the ranking; `most` is the first one's days. */
export const LeaderboardRow = ({ place, most, ...props }: RowProps & { place: number; most: number }) => {
  // The default steps in only for undefined: such a member reads 0 天 and gives the bar a value of
  // 0.
  const { days = 0, depName } = props.member;
  return (
    <MemberRow
      {...props}
      left={
        <span className={`type-17 min-w-[1.5em] text-center font-semibold ${place <= 3 ? 'text-warm' : 'text-soft'}`}>
          {place}
        </span>
      }
      right={<span className="type-17 font-semibold">{days} 天</span>}
    >
      <p className="type-13 mb-1.5 text-soft">{depName}</p>
      <ShareBar shares={[{ label: '天数', value: days, colour: 'text-select' }]} whole={most} />
    </MemberRow>
  );
};
