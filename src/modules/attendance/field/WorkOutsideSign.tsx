/*
 * Signs a person in at the start of an outing and out at its end, from one button. The last outing
 * is loaded first, and its `isEdit` decides which of the two is due. A press compares that with
 * the server's present state, sends the request, then announces the change and goes back. If the
 * outcome of a request is unknown, the next press only asks for it. An application can be linked
 * to the outing, and is kept in persisted state.
 */
import { useRef, useState } from 'react';
import { tellFailure } from '@/api/failures';
import { me } from '@/api/me';
import { quiet } from '@/api/Request';
import { userUtil } from '@/api/session';
import { asRead } from '@/components/asRead';
import { Card } from '@/components/Card';
import { Bones, FailedView } from '@/components/EmptyView';
import { FormRow } from '@/components/FormRow';
import { usePersistedState } from '@/components/form/usePersistedState';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useOnePress } from '@/components/useOnePress';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { useAsk } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { companyNow, MILLISECONDS, wallClock } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { asItCame } from '@/utils/normalized';
import { ToastUtils } from '@/utils/toast';
import { isKind, kinds, overtimeWords, periodWords, readApplication } from '../applications/application';
import { isOwnKind, type OwnKind, own } from '../applications/own';
import { DayAndTime } from '../clock/ClockCard';
import { useServerClock } from '../clock/serverClock';
import { WorkSignButton } from '../clock/WorkSignButton';
import { FieldSignApi, type LastOuting, type RelatedBill } from './api';
import { type Here, SignPlace } from './SignPlace';
import { useSureSign } from './useSureSign';

/**
 * Without a time from the server the company's own time is used, so that the clock on the screen
 * has a moment to start from. No outing at all stays null.
 */
const lastOuting = async (BillGuid: string | null = null) => {
  const { userGuid: OperatorGuid } = await me();
  const last = await FieldSignApi.GetLastAttendanceSign({ OperatorGuid, BillGuid }, { showError: false });
  return last && { ...last, dtTime: last.dtTime || companyNow() };
};

/** An outing: one signs in where it begins, and out where it ends. */
export default function WorkOutsideSign() {
  const { data, failed, loading, reload } = useLoad(() => lastOuting());
  if (data) return <Outing last={data} reload={reload} />;
  // An answer of null ends here too, without an error but with the chance to try again.
  return failed || !loading ? <FailedView error={failed} onRetry={reload} /> : <Bones count={2} className="p-3" />;
}

const Outing = ({ last: { sign, dtTime, isEdit }, reload }: { last: LastOuting; reload: () => unknown }) => {
  const { back } = useScreen<'WorkOutsideSign'>();
  const now = useServerClock(dtTime);
  const [{ data, location }, setHere] = useState<Here>({});
  const [chosen, setBill] = usePersistedState<RelatedBill | undefined>('bill', undefined);
  // A bill chosen by hand goes before the first one already linked to the outing.
  const bill = chosen ?? sign?.relationSignList?.[0];
  const askBill = useAsk('WorkOutsideSelectOrder', setBill);
  /** Whether the last thing that went out was a sign-out: once it has arrived, the outing says the opposite. */
  const signedOut = useRef(isEdit);
  // `isEdit` serves as the mark that shows whether a request arrived: a sign-in turns "false" into
  // "true", a sign-out turns it back. As text, a missing outing gets a value of its own,
  // "undefined".
  const { unsure, settle, send } = useSureSign(async () => String((await lastOuting(bill?.guid))?.isEdit));

  const request = async (place: string | undefined, { longitude, latitude }: NonNullable<Here['location']>) => {
    const { userGuid: operatorGuid } = await me();
    const common = { operatorGuid, billGuid: bill?.guid ?? null, billType: bill?.type ?? null };
    // Signing out needs the guid of the sign-in it closes, so without `sign` a new record is
    // added.
    if (!isEdit || !sign)
      return FieldSignApi.AddAttendanceSign(
        { ...common, signInPlace: place, signLongitude: longitude, signDimension: latitude },
        quiet,
      );
    // It goes back to the millisecond, which nothing else here needs.
    const came = asItCame(sign).signInTime;
    // Written with three digits of milliseconds, as in "08:30:05.070", or null if the sign-in came
    // without a time.
    const signInTime = came ? dayjs(wallClock(came, MILLISECONDS)).format('YYYY-MM-DD HH:mm:ss.SSS') : null;
    const leaving = { leavePlace: place, leaveLongitude: longitude, leaveDimension: latitude };
    return FieldSignApi.EditAttendanceSign({ ...common, ...leaving, id: sign.guid, signInTime }, quiet);
  };
  const { busy, rests, press } = useOnePress(async () => {
    // Only the position and the `data` object are required. An empty address is enough, as
    // `SignPlace` is `bare` here.
    if (!data || !location) return ToastUtils.show(translate('attendance.cannot_operate_without_location_tips'));
    const sign = async () => {
      // Must come before the request: it gets the state shown on the screen, a fresh reading and
      // the reload, and if it throws, nothing is sent.
      await asRead(!!isEdit, async () => !!(await lastOuting())?.isEdit, reload);
      // Noted before sending, because the success message may follow only after a later press that
      // settles the outcome, and must name what was sent.
      signedOut.current = isEdit;
      await send(() => request(data.address || undefined, location));
    };
    // While the outcome is open, a press settles it and does not send a second time. The error is
    // thrown again so that the success message, the event and the way back are skipped.
    await (unsure ? settle() : sign()).catch((error) => {
      tellFailure(error);
      throw error;
    });
    ToastUtils.success(translate(signedOut.current ? 'attendance.sign_out_success' : 'attendance.sign_in_success'));
    emit(AppEventNames.ADD_ATTENDANCE_SIGN_V2_REFRESH);
    back();
  });

  return (
    <Page>
      <Card className="flex flex-col gap-4 p-4">
        <div>
          <DayAndTime now={now} />
        </div>
        <SignPlace
          data={data}
          location={location}
          bare
          // A chosen place goes by its name.
          onChange={(here, found) =>
            setHere(found ? here : { ...here, data: { address: here.data?.companyName ?? '' } })
          }
        />
        <WorkSignButton
          label={unsure ? '查询签到结果' : isEdit ? '签退' : '签到'}
          busy={busy || rests}
          onPress={press}
        />
        <p className="type-13 text-soft">
          {userUtil.getUser()?.userName}，
          {isEdit
            ? `您已于 ${DateUtils.timeWords(sign?.signInTime) ?? '--'} 签到，外出结束时请签退`
            : '到达外出地点后请签到'}
        </p>
      </Card>
      <Card className="px-4 py-1">
        <FormRow label="关联申请" onPress={() => askBill()}>
          {bill ? isKind(bill.type) ? kinds[bill.type].name : '已关联' : <span className="text-mute">选填</span>}
        </FormRow>
        {bill && isOwnKind(bill.type) && <BillLine key={bill.guid} type={bill.type} guid={bill.guid} />}
      </Card>
    </Page>
  );
};

/** Where to, when and why the application was made. */
const BillLine = ({ type, guid }: { type: OwnKind; guid: string }) => {
  // The caller keys this line by the guid, so another bill mounts it anew and loads its own
  // application.
  const { data } = useLoad(() => own[type].find(guid));
  // Until the application has arrived only its kind is known, so no words appear; the minimum
  // height of the line keeps its place.
  const { detail = '', reason, ...period } = data ? readApplication(type, data) : { kind: type };
  const about = overtimeWords(detail);
  // The three texts have fixed places, so the index is a stable key even when one of them is
  // empty.
  return (
    <p className="type-13 flex min-h-8 flex-wrap gap-x-3 pb-2 text-soft">
      {[about, periodWords(period), reason].map((text, place) => text && <span key={place}>{text}</span>)}
    </p>
  );
};
