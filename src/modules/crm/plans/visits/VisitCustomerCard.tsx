import { Navigation, Phone } from 'lucide-react';
import type { ReactNode } from 'react';
import { doCallMe } from '@/components/doCallMe';
import { SmallKey } from '@/components/SmallKey';
import { told } from '@/utils/told';
import { openWorkPlanNavigation } from '../maps';

interface VisitCustomerCardProps {
  customer: {
    name?: string;
    contactName?: string;
    positionDictName?: string;
    phone?: string;
    latitude?: number | string;
    longitude?: number | string;
  };
  /** Opens what the card is about. */
  onPress: () => void;
  /** Opens the customer, where the card is about something else. */
  onName?: () => void;
  /** When the visit is, and how far away. */
  lines: ReactNode[];
  /** At the upper right: where the visit stands. */
  status?: ReactNode;
  /** The keys beside the way there. */
  children?: ReactNode;
}

/** A customer on a list of visits: whom to ask for, how to get there. */
export const VisitCustomerCard = ({
  customer,
  onPress,
  onName = onPress,
  lines,
  status,
  children,
}: VisitCustomerCardProps) => {
  const { name, contactName, positionDictName, phone } = customer;
  const contact = [contactName, positionDictName].filter(Boolean).join(' ');
  return (
    <section className="rounded-l bg-card p-3 shadow-card">
      <div className="flex flex-wrap items-start gap-2">
        <button
          type="button"
          onClick={onName}
          className="type-17 min-w-0 flex-1 basis-[7em] text-left font-semibold active:opacity-60"
        >
          {name}
        </button>
        {status}
      </div>
      <button type="button" onClick={onPress} className="type-13 block w-full text-left text-soft active:opacity-60">
        {lines.filter(Boolean).map((line, index) => (
          <span key={index} className="block">
            {line}
          </span>
        ))}
      </button>
      <div className="flex flex-wrap items-center justify-end gap-2">
        {phone ? (
          <button
            type="button"
            aria-label={told`联系${contactName || name}`}
            onClick={() => doCallMe({ name: contactName, position: positionDictName, phone })}
            className="type-15 flex min-h-11 min-w-0 flex-1 basis-[9em] items-center gap-2 text-left text-link"
          >
            <Phone aria-hidden className="box-16 flex-none" />
            {contact}
          </button>
        ) : (
          <span className="type-15 min-w-0 flex-1 basis-[9em] text-soft">{contact}</span>
        )}
        <SmallKey
          icon={Navigation}
          text="导航"
          spoken={told`导航到${name}`}
          look="text-link"
          onPress={() => openWorkPlanNavigation(customer)}
        />
      </div>
      {children && <div className="mt-1 flex flex-wrap justify-end gap-2">{children}</div>}
    </section>
  );
};
