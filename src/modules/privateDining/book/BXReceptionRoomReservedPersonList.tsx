/*
 * Shows the bookings that came with the room in the screen's params, a card for each; nothing is
 * loaded here. One call handler serves both the card and its button, so they can ring or not ring
 * only together. A room with a missing or empty list gets the empty view instead.
 */
import { Phone } from 'lucide-react';
import { EmptyView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { RecordCard } from '@/components/RecordCard';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { GoPhoneCall, phoneLink } from '@/utils/phones';
import { told } from '@/utils/told';

/** Who has booked a room, to ring them. */
export default function BXReceptionRoomReservedPersonList() {
  const { name, cafeteriaBookInfoOutDtos: bookings } = useScreen<'BXReceptionRoomReservedPersonList'>().params.item;
  useHeader({ title: told`${name}的预约人` });
  if (!bookings?.length) return <EmptyView title="没有人预约" text="有人预约后会显示在这里" />;
  return (
    <Page>
      {bookings.map(({ realName, phoneNumber, applicationStartTime: start, applicationEndTime: end }, place) => {
        // Without a link for the number there is no handler: the card can't be pressed, the number
        // loses its link colour and the button is left out, but the number itself is still shown.
        const call = phoneLink(phoneNumber) ? () => GoPhoneCall(phoneNumber) : undefined;
        // The key is the place in the list, as no field used here is sure to be unique: one person
        // may hold two bookings.
        return (
          <RecordCard
            key={place}
            sign={<Face name={realName} />}
            title={realName}
            text={<span className={call && 'text-link'}>{phoneNumber}</span>}
            who={
              <>
                <span className="block">预约日期：{DateUtils.dayWords(start)}</span>
                <span className="block">{`预约时间：${DateUtils.clockWords(start)} ~ ${DateUtils.clockWords(end)}`}</span>
              </>
            }
            onPress={call}
          >
            {call && (
              <NorBtn
                text="电话联系"
                look="plain"
                spoken={told`电话联系${realName}`}
                icon={<Phone aria-hidden className="box-16" />}
                onPress={call}
              />
            )}
          </RecordCard>
        );
      })}
    </Page>
  );
}
