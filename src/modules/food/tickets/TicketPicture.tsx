import type { Ref } from 'react';
import { PassCard } from '@/components/PassCard';
import { QrCode } from '@/components/QrCode';
import type { MealTicket } from '../api';
import { validity } from './ticket';

/** What the picture of a ticket is called. */
export const fileNameOf = (place: number) => `Velkor餐券 ${place + 1}`;

interface TicketPictureProps {
  ticket: MealTicket;
  companyName: string;
  /** Which of how many it is: "3 / 10". */
  place: string;
  ref?: Ref<HTMLDivElement>;
}

/** A ticket as a guest gets it, to be saved as a picture. */
export const TicketPicture = ({ ticket, companyName, place, ref }: TicketPictureProps) => (
  <div ref={ref} className="flex-none">
    <PassCard
      sender={companyName}
      title="Velkor餐券"
      facts={validity(ticket, 'picture')}
      code={
        ticket.couponCode ? (
          <QrCode text={ticket.couponCode} label="餐券二维码" className="-my-3 w-56" />
        ) : (
          <span className="aspect-square w-48 rounded-m border border-line" />
        )
      }
      note={
        <>
          <b className="type-22 block">{ticket.memo}</b>
          <span className="type-13 text-mute">{place}</span>
        </>
      }
    />
  </div>
);
