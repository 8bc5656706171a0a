/*
 * Files a field sign-in after the fact. `open` prepares the draft with the user's last mode, the
 * rule and the travel modes; the groups describe the form; sending turns the draft and its photos
 * into one form and then tells the rest of the visit code. The field groups stand outside the
 * component, so whatever depends on the moment or the draft is given as a function.
 */
import { taken } from '@/api/ApiException';
import { KQConstants } from '@/api/KQConstants';
import { me } from '@/api/me';
import type { FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { AppEventNames } from '@/events/app';
import { push } from '@/navigation/NavigationService';
import { companyNow } from '@/utils/companyTime';
import { FieldSignApi } from '../field/api';
import { type Here, SignPlace } from '../field/SignPlace';
import { recordOf, tellVisit, visitMode, visitModes } from '../field/visit';
import { purposeFields, travelFromList } from '../field/visitFields';
import { ApplicationApi } from './api';
import { formOf, ruleOf } from './draft';
import { type SignSupplementDraft, signSupplementFault, signSupplementFields, signTime } from './signSupplement';

const groups: FieldGroup<SignSupplementDraft>[] = [
  {
    title: '补签地点',
    fields: [
      {
        name: 'data',
        label: '补签地点',
        kind: 'custom',
        required: true,
        // The place picker answers with the whole place, so all of it is merged into the draft;
        // otherwise `location` would stay behind when `data` changes.
        also: (here: Here) => here,
        draw: ({ data, location }, set) => <SignPlace later data={data} location={location} onChange={set} />,
      },
    ],
  },
  {
    fields: [
      {
        name: 'signInTime',
        label: '补签时间',
        kind: 'date',
        precision: 'minute',
        required: true,
        // The first 16 characters end at the minute, matching the field's precision: a time of
        // 14:05:33 gives 14:05 as the limit. As a function it is worked out when asked for, not
        // once on loading.
        max: () => companyNow().slice(0, 16),
      },
      {
        name: 'isTaskMode',
        label: '外勤模式',
        required: true,
        kind: 'choice',
        look: 'sheet',
        options: visitModes.map((value) => ({ value, label: value })),
      },
      ...purposeFields,
      travelFromList,
    ],
  },
  {
    title: '补签理由',
    fields: [
      { name: 'reason', label: '补签理由', kind: 'memo', max: 200, required: true },
      { name: 'pictures', label: '', kind: 'photos' },
      { name: 'memo', label: '备注', kind: 'text', max: 200, placeholder: '选填' },
    ],
  },
  {
    title: '担保人员（至少1个）',
    // Guarantors are asked for only if the rule loaded in `open` needs them.
    when: ({ rule }) => rule.needSupport,
    fields: [{ name: 'goodFriends', label: '担保人员（至少1个）', kind: 'people', many: true, required: true }],
  },
];

async function open(): Promise<SignSupplementDraft> {
  // Both ids are needed by the requests below, so this one cannot run beside them.
  const { userGuid, tenantGuID } = await me();
  // The three do not depend on each other and are awaited together. Failing travel modes become
  // null and then an empty list, so they cannot keep the form from opening.
  const [mode, rule, travelModes] = await Promise.all([
    visitMode.load(),
    ruleOf(ApplicationApi.GetOperatorRule({ OperatorGuid: userGuid })),
    FieldSignApi.GetTravelModeListByMobile({ tenantId: tenantGuID }).catch(() => null),
  ]);
  // Without a stored mode the form starts in task mode. Place and time are left unset for the user
  // to fill in.
  return {
    tenantGuID,
    isTaskMode: mode ?? KQConstants.WORK_OUT_SIDE_MODE.task,
    travelModes: travelModes ?? [],
    rule,
    reason: '',
    memo: '',
    goodFriends: [],
    pictures: [],
  };
}

/** Filing a field sign-in afterwards. */
export default function WorkOutsideSignRedesignSupplement() {
  return (
    <RecordForm<SignSupplementDraft>
      initial={open}
      groups={groups}
      check={signSupplementFault}
      submitText="提交补签"
      send={async (draft) => {
        // The order matters: the answer must pass `taken` before the visit is told, so a sign-in
        // that was not accepted is not announced as done.
        const form = formOf(signSupplementFields(draft), draft.pictures);
        taken(await ApplicationApi.ApplyDayOutSign(form), '补签没有提交成功，请再试一次');
        tellVisit(draft, recordOf(draft, signTime(draft)));
      }}
      done={{
        toast: '外勤补签已提交',
        // The first ten characters of the time are its day, on which the list then opens.
        list: ({ signInTime }) => void push('WorkOutsideSignRedesignSupplementList', { day: signInTime?.slice(0, 10) }),
        emit: AppEventNames.ADD_ATTENDANCE_SIGN_V2_REFRESH,
      }}
    />
  );
}
