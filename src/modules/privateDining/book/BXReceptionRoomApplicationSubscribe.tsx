/*
 * Books a room. Where the room needs an application, choosing one clears the earlier time; timeFor
 * then asks for the room's slots and patches in either the application's own time or an isTimeErr
 * with the reason against it. Where it needs none, the user picks the time in TimeCard. A time or
 * an isTimeErr gets the form past check, and sendParts books with the time or, lacking one, stops
 * and puts the question again.
 */
import { failureWords } from '@/api/failures';
import { me } from '@/api/me';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { GAVE_UP } from '@/components/gaveUp';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { instant } from '@/utils/companyTime';
import { asItCame } from '@/utils/normalized';
import { type Application, BXApiService, type Room } from '../api';
import { type ChosenTime, compareDate, timeOf } from './slots';
import { type Booking, TimeCard } from './TimeCard';

/** The application's own time, if it is free. Where that can't be found out, the server decides about the booking. */
async function timeFor(room: Room, application: Application): Promise<Partial<Booking>> {
  const time = timeOf(application);
  const asked = { cafeteriaGuid: room.id, inputDate: asItCame(application).dinnerDate };
  const slots = await BXApiService.GetCafeteriaUseTimeByGuid(asked, { showLoading: true }).catch(() => null);
  // Slots are null when the request failed. Then nothing is compared, fault stays null and the
  // application's time is taken for now.
  const fault = slots && compareDate(slots, time);
  return fault ? { isTimeErr: { fault } } : { time };
}

async function book(room: Room, { application, time }: Booking & { time: ChosenTime }) {
  // The booking is made in the name of the signed-in user. The application and its rule are added
  // for a room that needs one; for others both keys are left out.
  const { userGuid, userName } = await me();
  return BXApiService.CreateOrderCafeteriaOrder({
    cafeteriaCode: room.code,
    cafeteriaId: room.id,
    mealDay: instant(`${time.dinnerDate} 00:00:00`),
    operatorId: userGuid,
    realName: userName,
    // The dishes are chosen afterwards.
    cafeteriaOrderDetailInputDtos: [],
    ...(room.isNeedApply && {
      cafeteriaApplicationGuid: application?.id,
      cafeteriaApprovalRuleId: application?.cafeteriaApprovalRuleId,
    }),
    bookStartTime: instant(time.dinnerStartTime),
    bookEndTime: instant(time.dinnerEndTime),
    isAppointed: true,
  });
}

/** Books a room, for one of the user's applications where it needs one. */
export default function BXReceptionRoomApplicationSubscribe() {
  const { item } = useScreen<'BXReceptionRoomApplicationSubscribe'>().params;
  return (
    <RecordForm<Booking>
      initial={async () => ({
        name: item.name,
        applications: (item.isNeedApply && (await BXApiService.BindApplication())) || [],
      })}
      groups={[
        {
          fields: [
            { name: 'name', label: '预约包厢', kind: 'text', readOnly: true },
            {
              name: 'application',
              label: '选择申请单',
              when: () => item.isNeedApply,
              required: '请选择申请单',
              placeholder: 'attendance.please_select',
              ...pickedOn('BXReceptionRoomApplicationSelect', {
                params: ({ applications, application }: Booking) => ({
                  application: applications,
                  selectApplicationItem: application,
                }),
                text: () => '已选择',
              }),
              // The old time belongs to the old application. With both values cleared, check holds
              // the form back until timeFor has answered.
              also: () => ({ time: undefined, isTimeErr: undefined }),
            },
          ],
        },
      ]}
      onChange={({ application }, patch) => application && patch(timeFor(item, application))}
      bottom={(booking, patch) => <TimeCard room={item} booking={booking} onPick={(time) => patch({ time })} />}
      check={({ application, time, isTimeErr }) =>
        time || isTimeErr || (item.isNeedApply && !application) ? undefined : '请选择开始时间'
      }
      submitText="提交预约"
      sendParts={async (booking, patch) => {
        // A booking without a time gets here when isTimeErr has let it past check. The patch
        // copies isTimeErr into a new object, so the value counts as changed though its content is
        // the same.
        if (!booking.time) {
          // The time is still the one that is taken: the user is asked once more.
          patch({ isTimeErr: { ...booking.isTimeErr! } });
          return GAVE_UP;
        }
        try {
          return await book(item, { ...booking, time: booking.time });
        } catch (error) {
          // Somebody may have been faster: from now on the application's time can be changed too.
          if (item.isNeedApply) patch({ isTimeErr: { fault: failureWords(error) } });
          // Thrown on after the patch, so the form still sees the sending as failed and doesn't go
          // on to done.
          throw error;
        }
      }}
      done={{
        toast: '包厢预约成功',
        list: () => void push('BXServeMealOrderRecordList'),
      }}
    />
  );
}
