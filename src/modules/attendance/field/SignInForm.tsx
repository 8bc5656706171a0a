/*
 * Builds the form of a field sign-in from a `SignInKind`, whose flags decide on the photo, the way
 * of travelling and where the way starts. `open` gathers the first draft, `groupsOf` lays out the
 * fields that write into it, `signInFault` checks it and `signIn` sends it. The start point ties
 * the parts together: it comes from today's last sign-in, from the position found or from the map,
 * and `Beside` may look up the way once start and place are known.
 */
import { useEffect, useMemo } from 'react';
import { KQConstants } from '@/api/KQConstants';
import { me } from '@/api/me';
import type { FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { choose } from '@/components/overlay/dialogs';
import { AppConstants } from '@/config/AppConstants';
import type { PickedPlace } from '@/location/picker/places';
import { useAnswer } from '@/navigation/answers';
import { push } from '@/navigation/NavigationService';
import { useHeader } from '@/navigation/useScreen';
import { insist } from '@/platform/code';
import { companyToday } from '@/utils/companyTime';
import { ToastUtils } from '@/utils/toast';
import { FieldSignApi } from './api';
import { type Here, SignPlace } from './SignPlace';
import { StampedPhoto } from './StampedPhoto';
import { type SignInDraft, type SignInKind, type StartPoint, signInFault, stampLines } from './signIn';
import { lastSignToday, type SignInCallers, useSignIn } from './useSignIn';
import { type VisitMode, visitMode, visitModes } from './visit';
import { purposeFields, travelFromList, travelWithCar } from './visitFields';

/**
 * Stands for the start in the form, and is also stored as its place when the position has no
 * address.
 */
const HERE = '当前位置';

/** What whoever opens a field sign-in may hand over. */
export interface SignInParams extends Omit<SignInCallers, 'returnCallBack'> {
  isTaskMode?: VisitMode;
  /** With the day the CRM hears first that this visit begins. */
  crmPlanItem?: { content: string; dispatchId: string; date?: string };
  asmTaskItem?: { serviceType: string; id: string };
}

/**
 * An empty list brings a hint to ask the administrator. A failed request skips that hint, and
 * `open` turns it into an empty list.
 */
async function travelModeList(tenantId: string) {
  const modes = await FieldSignApi.GetTravelModeListByMobile({ tenantId });
  if (!modes?.length) ToastUtils.info('请联系管理员，配置出行方式');
  return modes ?? [];
}

/** A new sign-in. What the server can't tell of it now can be chosen. */
async function open(kind: SignInKind, { isTaskMode, crmPlanItem, asmTaskItem }: SignInParams): Promise<SignInDraft> {
  const { userGuid, personName: userName, tenantGuID } = await me();
  // These three don't depend on each other and run together, after `me()` has given the tenant. A
  // failed last sign-in or mode list still lets the form open, but a failure of `visitMode.load`
  // does not. A mode handed over by the caller wins over the remembered one.
  const [mode, lastSign, travelModes] = await Promise.all([
    isTaskMode ?? (kind.stampsPhoto ? visitMode.load() : undefined),
    lastSignToday().catch(() => null),
    kind.choosesCar ? [] : travelModeList(tenantGuID).catch(() => []),
  ]);
  // The server may tell coordinates as text, hence `Number`. A last sign-in without a time counts
  // as none, which leaves the start to be found or chosen.
  return {
    CreateUserGuid: userGuid,
    userName,
    tenantGuID,
    travelModes,
    isTaskMode: mode ?? KQConstants.WORK_OUT_SIDE_MODE.customer,
    selectedCustomerItem: crmPlanItem && {
      id: crmPlanItem.dispatchId,
      title: crmPlanItem.content,
      date: crmPlanItem.date,
    },
    selectedTaskItem: asmTaskItem && { jobId: asmTaskItem.id, projectName: asmTaskItem.serviceType },
    lastSignLocation: lastSign?.signTime
      ? { ...lastSign, latitude: Number(lastSign.latitude), longitude: Number(lastSign.longitude) }
      : undefined,
    memo: '',
    pictures: [],
  };
}

/** The form fetches it as it opens: what is missing then is missed before anybody has filled it in. */
const visitsCode = () => insist(() => import('@/modules/crm/public'));

/** Begins the visit of a plan in the CRM, on the plan's own day. */
const clockVisit: SignInCallers['submitCrmClock'] = async (record, { date = companyToday() }) =>
  (await visitsCode()).submitWorkPlanClock({ ...record, date });

const groupsOf = (kind: SignInKind): FieldGroup<SignInDraft>[] => [
  {
    title: '打卡地点',
    fields: [
      {
        name: 'data',
        label: '打卡地点',
        kind: 'custom',
        // For a kind that starts here, a found position becomes the start if there is none yet, or
        // if the present one was set this way. So a second fix moves the start along, while a
        // start from an earlier sign-in or from the map stays, as neither has `isHere`. A sign-in
        // place adjusted on the map comes with `found` false and leaves the start alone.
        also: ({ here, found }: { here: Here; found: boolean }, { lastSignLocation: start }) => {
          const { location, data } = here;
          const begins = found && location && kind.startsHere && (!start || start.isHere);
          const lastSignLocation = begins && { ...location, place: data?.address || HERE, isHere: true };
          return { ...here, ...(lastSignLocation && { lastSignLocation }) };
        },
        // With `bare`, a position whose address can't be resolved still brings `data`, with an
        // empty address. Without it `data` stays undefined and the user is asked to locate again
        // or choose.
        draw: ({ data, location }, set) => (
          <SignPlace
            data={data}
            location={location}
            bare={kind.startsHere}
            onChange={(here, found) => set({ here, found }, found)}
          />
        ),
      },
      {
        name: 'lastSignLocation',
        label: '起点',
        kind: 'answer',
        route: 'WorkOutsideSignAddress2',
        required: '请选择考勤起点',
        // A start with a `signTime` is today's last sign-in and is fixed for this kind. One chosen
        // on the map has no time and can be chosen again.
        readOnly: ({ lastSignLocation }) => !kind.startsHere && !!lastSignLocation?.signTime,
        text: (start: StartPoint) => (start.isHere ? HERE : start.place),
        // The map opens at the start if there is one, otherwise at the place of the sign-in. The
        // city is that of the sign-in place in either case.
        params: ({ lastSignLocation: start, location, data }) => ({
          type: AppConstants.COUNTRYWIDE_ADDRESS_ADJUST,
          loc: { ...(start ?? location), city: data?.city ?? '', address: start?.place ?? data?.address ?? '' },
        }),
        // The new start carries neither `signTime` nor `isHere`, so it stays editable and a later
        // fix does not replace it.
        also: ({ name, latitude, longitude }: PickedPlace) => ({
          lastSignLocation: { place: name, latitude, longitude },
        }),
      },
    ],
  },
  {
    fields: [
      ...purposeFields,
      kind.choosesCar ? travelWithCar : travelFromList,
      { name: 'memo', label: '备注', kind: 'text', placeholder: '选填' },
    ],
  },
  {
    title: kind.stampsPhoto ? '水印照片' : '照片',
    fields: [
      kind.stampsPhoto
        ? {
            name: 'photo',
            label: '水印照片',
            kind: 'custom',
            required: true,
            // The lines are worked out anew from the draft, so the stamp follows changes to the
            // other fields. Before there is a photo its time is empty.
            draw: (draft, set) => (
              <StampedPhoto photo={draft.photo} onChange={set} lines={stampLines(draft, draft.photo?.time ?? '')} />
            ),
          }
        : { name: 'pictures', label: '照片', kind: 'photos' },
    ],
  },
];

/** Signing in outside the works: where, what for, how one came, and photos. */
export function SignInForm({ kind, params }: { kind: SignInKind; params: SignInParams }) {
  const answer = useAnswer<'WorkOutsideSignRedesign'>();
  const { date } = params.crmPlanItem ?? {};
  useEffect(() => {
    if (date) void visitsCode();
  }, [date]);
  // The order of the spread matters: a `submitCrmClock` in the params replaces `clockVisit`. The
  // answer goes back only if another screen asked for one.
  const { unsure, signIn } = useSignIn(kind, {
    submitCrmClock: date ? clockVisit : undefined,
    ...params,
    returnCallBack: answer.asked ? answer : undefined,
  });
  // The screens pass a constant `kind`, so the fields are built once and not on each keystroke.
  const groups = useMemo(() => groupsOf(kind), [kind]);
  return (
    <RecordForm<SignInDraft>
      initial={() => open(kind, params)}
      groups={groups}
      check={(draft) => signInFault(draft, kind)}
      submitText={unsure ? '查询打卡结果' : '打卡'}
      send={signIn}
      done={{ list: () => void push('AttendanceSignList') }}
      top={(draft, patch) => <Beside kind={kind} draft={draft} onMode={(isTaskMode) => patch({ isTaskMode }, true)} />}
    />
  );
}

interface BesideProps {
  kind: SignInKind;
  draft: SignInDraft;
  onMode: (mode: VisitMode) => void;
}

/** What happens beside the fields: the mode in the head of the screen, and the search for the way. */
function Beside({ kind, draft: { isTaskMode, lastSignLocation: start, location }, onMode }: BesideProps) {
  useHeader({
    right: {
      label: isTaskMode,
      onPress: async () => {
        const mode = await choose(
          visitModes.map((value) => ({ text: value, value })),
          '切换模式',
          { value: isTaskMode },
        );
        // Closing the choice without picking leaves both the draft and the remembered mode as they
        // were.
        if (!mode) return;
        onMode(mode);
        void visitMode.save(mode);
      },
    },
  });
  useEffect(() => {
    // The result is not used here; the call only starts the search early, and again when the start
    // or the place changes.
    if (kind.findsWayAhead && start && location) void kind.way(start, location);
  }, [start, location]);
  return null;
}
