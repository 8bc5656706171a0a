/*
 * Draws the people and the cars of a visit as two cards, and holds the small rules on how a
 * visitor is described. A row combines the face, the name, the tags and a line with role and
 * phone. The tags depend on the data alone: `sort` 0 marks the main visitor, and the identity mark
 * needs both the card's number and its photo.
 */
import { BadgeCheck, ChevronRight } from 'lucide-react';
import { Card } from '@/components/Card';
import { Face } from '@/components/Face';
import { Status } from '@/components/Status';
import type { Car, Visitor } from '../api';

/** Their identity card is known: its number and its photo. */
export const isKnown = ({ idCard, idCardImg }: Pick<Visitor, 'idCard' | 'idCardImg'>) => !!idCard && !!idCardImg;

/** What stands beside a visitor's name. */
export const VisitorTags = ({ visitor }: { visitor: Visitor }) => (
  <>
    {visitor.sort === 0 && <Status tone="running">主访客</Status>}
    {isKnown(visitor) && (
      <span className="type-13 flex items-center gap-0.5 text-good">
        <BadgeCheck aria-hidden className="box-16" />
        实名来访
      </span>
    )}
  </>
);

/**
 * Empty parts drop out before joining, so a visitor with only a role gets no stray dot, and one
 * with neither gets an empty string.
 */
export const aboutVisitor = ({ role, phoneNumber }: Visitor) => [role, phoneNumber].filter(Boolean).join(' · ');

/**
 * `One` lets `onPress` receive the caller's own, richer kind of visitor.
 */
interface VisitorsProps<One extends Visitor> {
  /**
   * Null or missing still draws the card, with the note "0 人".
   */
  visitors?: One[] | null;
  title?: string;
  /** Makes each of them a button. */
  onPress?: (visitor: One) => unknown;
}

/** The people of a visit. */
export const Visitors = <One extends Visitor>({ visitors, title = '来访人员', onPress }: VisitorsProps<One>) => (
  <Card title={title} note={`${visitors?.length ?? 0} 人`} className="px-4 pt-4 pb-1">
    <ul className="divide-y divide-line">
      {visitors?.map((visitor, place) => {
        // Without `onPress` a row is a plain `div`. As a button it needs the explicit type, or it
        // would submit a form around it.
        const Tag = onPress ? 'button' : 'div';
        // The key is the position, so after a reorder React reuses each row for whoever now stands
        // there.
        return (
          <li key={place}>
            <Tag
              {...(onPress && { type: 'button' as const, onClick: () => void onPress(visitor) })}
              className={`flex min-h-14 w-full items-center gap-3 py-2 text-left ${onPress ? 'active:opacity-60' : ''}`}
            >
              <Face name={visitor.userName} />
              <span className="min-w-0 flex-1">
                <span className="flex flex-wrap items-center gap-x-2">
                  <span className="type-15 font-semibold wrap-anywhere">{visitor.userName}</span>
                  <VisitorTags visitor={visitor} />
                </span>
                <span className="type-13 block text-soft wrap-anywhere">{aboutVisitor(visitor)}</span>
              </span>
              {onPress && <ChevronRight aria-hidden className="box-20 text-mute" />}
            </Tag>
          </li>
        );
      })}
    </ul>
  </Card>
);

/** The cars that they come with. */
export const Cars = ({ cars }: { cars?: Car[] | null }) => (
  <Card title="来访车辆" note={cars?.length ? undefined : '没有车辆'}>
    {!!cars?.length && (
      <ul className="flex flex-wrap gap-2">
        {cars.map(({ carLicense }, place) => (
          <li key={place} className="type-15 rounded-s bg-fill px-2 py-1 font-semibold">
            {carLicense}
          </li>
        ))}
      </ul>
    )}
  </Card>
);
