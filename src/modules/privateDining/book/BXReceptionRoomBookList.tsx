/*
 * Lists the rooms with their next booking and offers booking, cancelling and the dishes. comingOf
 * drops the bookings that are over and sorts the rest; bookingOf searches in that order for the
 * user's own, so the card speaks of their nearest one. RoomCard works out its text, status and
 * buttons from these two and the current company time at each render, and keeps no state of its
 * own.
 */
import { DoorOpen } from 'lucide-react';
import { me } from '@/api/me';
import { type UserInfo, userUtil } from '@/api/session';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import type { RowDeed } from '@/components/list/tab';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { RecordCard } from '@/components/RecordCard';
import { Tile } from '@/components/Tile';
import { fromHere } from '@/navigation/here';
import { push } from '@/navigation/NavigationService';
import { companyNow } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import { BXApiService, type Room } from '../api';
import { mayBe } from './mayBe';
import { bookingWords } from './slots';

/** A room's bookings that aren't over, the next one first. */
const comingOf = ({ cafeteriaBookInfoOutDtos: bookings }: Room) =>
  (bookings ?? [])
    .filter(({ applicationEndTime }) => !dayjs(applicationEndTime).isBefore(companyNow()))
    .sort((one, other) => dayjs(one.applicationStartTime).diff(other.applicationStartTime));

/** The user's own booking among those of a room. */
const bookingOf = (room: Room, user: UserInfo | null) =>
  comingOf(room).find(
    ({ realName, phoneNumber }) => realName === user?.userName && mayBe(phoneNumber, user.phoneNumber),
  );

/**
 * Where a room needs an application, the user must have one before the form opens; null and an
 * empty list both end in the message. The starting point is taken before the request, so the push
 * belongs to the screen where the button was pressed, even if the answer takes a while.
 */
async function subscribeRoom(item: Room) {
  const here = fromHere();
  if (item.isNeedApply && !(await BXApiService.BindApplication())?.length)
    return void ToastUtils.show('请先提交包厢申请单');
  await here.push('BXReceptionRoomApplicationSubscribe', { item });
}

/** The private dining rooms: who comes when, and what the user can do about it. */
export default function BXReceptionRoomBookList() {
  return (
    <ListScreen<Room>
      load={(_, page, size) => BXApiService.GetCafeteriaListByPaged(undefined, page, size)}
      rowKey={({ id }) => id}
      reads={(room) => [room.name, bookingOf(room, userUtil.getUser())]}
      empty={<EmptyView title="还没有包厢" text="公司开放包厢后会显示在这里" />}
      row={(item, deed) => <RoomCard item={item} deed={deed} />}
    />
  );
}

interface RoomCardProps {
  item: Room;
  deed: RowDeed;
}

const RoomCard = ({ item, deed }: RoomCardProps) => {
  const { name, isNeedApply, cafeteriaBookInfoOutDtos: bookings } = item;
  // With a single booking from 12:00 to 13:30, the card offers dishes and cancelling at 11:00. At
  // 12:30 the booking is still found but has begun, so cancelling is gone and the dishes are just
  // a menu. After 13:30 it is undefined, and the room can be booked again.
  const mine = bookingOf(item, userUtil.getUser());
  const [next] = comingOf(item);
  // Once it has begun, neither its dishes nor the booking can be changed.
  const isOpen = mine && dayjs(mine.applicationStartTime).isAfter(companyNow());
  // The question shows the booking's time before anything is sent. Without an own booking asks
  // gives undefined, but the button that calls this is shown just for an open one.
  const cancel = deed({
    asks: async () =>
      mine &&
      ask(told`取消${name}的预约？`, { fact: bookingWords(mine), yes: '取消预约', no: '先不取消', danger: true }),
    // The request names the room and the user, not a single booking.
    send: async () =>
      BXApiService.CancelOrderCafeteriaOrder({ cafeteriaId: item.id, operatorId: (await me()).userGuid }),
    toast: '取消预约成功',
  });
  return (
    <RecordCard
      sign={<Tile icon={DoorOpen} hue="food" size={44} />}
      title={name}
      text={mine ? `您已预约 ${bookingWords(mine)}` : next ? `最近预约 ${bookingWords(next)}` : '近期没有预约'}
      status={mine ? ['done', '已预约'] : isNeedApply ? ['withdrawn', '需申请'] : undefined}
    >
      {!!bookings?.length && (
        <NorBtn
          text={`预约人 ${bookings.length}`}
          look="plain"
          spoken={told`${name}的预约人`}
          opens={() => push('BXReceptionRoomReservedPersonList', { item })}
        />
      )}
      <NorBtn
        text={isOpen ? '点菜' : '菜单'}
        look="plain"
        spoken={told`${name}的菜单`}
        opens={() => push('BXOrderServeMealList', { item })}
      />
      {isOpen && <NorBtn text="取消预约" look="danger" spoken={told`取消${name}的预约`} onPress={cancel} />}
      {!mine && <NorBtn text="预约" look="plain" spoken={told`预约${name}`} onPress={() => subscribeRoom(item)} />}
    </RecordCard>
  );
};
