import { KQApiService } from '@/api/KQApiService';
import { KQConstants } from '@/api/KQConstants';
import { signedInUser } from '@/api/session';
import type { FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { AppEventNames } from '@/events/app';
import { KQEvents } from '@/events/kq';
import { hasRoute, openByName } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { ToastUtils } from '@/utils/toast';
import { tellVisit, type VisitMode, visitMode } from '../visits';
import { formOf } from './draft';
import { SignPlace } from './SignPlace';
import { type SignSupplementDraft, signSupplementFault, signSupplementFields, visitOf } from './signSupplement';

const { task, customer, afterSales } = KQConstants.WORK_OUT_SIDE_MODE;
const quiet = { showLoading: false } as const;

/** What each mode chooses from. */
const pickers: Record<VisitMode, { label: string; route: string }> = {
  [task]: { label: '任务', route: 'PMTaskListSelected' },
  [customer]: { label: '计划', route: 'WorkOutsideSelectCrmPlan' },
  [afterSales]: { label: '售后任务', route: 'WorkOutsideSelectAsmTask' },
};

const itemField = (mode: VisitMode): FieldGroup<SignSupplementDraft>['fields'][number] => ({
  name: mode === customer ? 'selectedCustomerItem' : 'selectedTaskItem',
  label: pickers[mode].label,
  kind: 'link',
  required: mode === customer,
  when: ({ isTaskMode }) => isTaskMode === mode && hasRoute(pickers[mode].route),
  text: ({ selectedCustomerItem, selectedTaskItem }) =>
    mode === customer ? selectedCustomerItem?.title : (selectedTaskItem?.projectName ?? selectedTaskItem?.name),
  open: ({ selectedCustomerItem, selectedTaskItem, data }, returnData) =>
    openByName(pickers[mode].route, { returnData, selectedCustomerItem, selectedTaskItem, locationData: data }),
});

const groups: FieldGroup<SignSupplementDraft>[] = [
  {
    title: '补签地点',
    fields: [
      {
        name: 'place',
        label: '补签地点',
        kind: 'custom',
        also: (place: Pick<SignSupplementDraft, 'data' | 'location'>) => place,
        draw: (_, set, { data, location }) => <SignPlace data={data} location={location} onChange={set} />,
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
        max: () => DateUtils.formatM(new Date()),
      },
      {
        name: 'isTaskMode',
        label: '外勤模式',
        kind: 'choice',
        look: 'sheet',
        options: [task, customer, afterSales].map((value) => ({ value, label: value })),
      },
      ...[task, customer, afterSales].map(itemField),
      {
        name: 'travelMode',
        label: '出行方式',
        kind: 'choice',
        look: 'sheet',
        required: true,
        options: ({ travelModes }) => travelModes.map(({ id, title }) => ({ value: id, label: title })),
      },
    ],
  },
  {
    title: '补签理由',
    fields: [
      { name: 'reason', label: '补签理由', kind: 'memo' },
      { name: 'pictures', label: '', kind: 'photos' },
      { name: 'memo', label: '备注', kind: 'text', max: 200, placeholder: '选填' },
    ],
  },
  {
    title: '担保人员（至少1个）',
    when: ({ rule }) => rule.needSupport,
    fields: [{ name: 'goodFriends', label: '担保人员（至少1个）', kind: 'people', many: true }],
  },
];

async function open(): Promise<SignSupplementDraft> {
  const user = await signedInUser();
  const tenantGuID = user?.tenantGuID ?? '';
  const [mode, rule, travelModes] = await Promise.all([
    visitMode.load(),
    KQApiService.GetOperatorRule({ OperatorGuid: user?.userGuid ?? '' }, quiet),
    KQApiService.GetTravelModeListByMobile({ tenantId: tenantGuID }, quiet),
  ]);
  return {
    tenantGuID,
    isTaskMode: mode ?? task,
    travelModes: travelModes ?? [],
    rule: rule ?? {},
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
        const answer = await KQApiService.ApplyDayOutSign(formOf(signSupplementFields(draft), draft.pictures));
        if (answer) return tellVisit(draft.isTaskMode, visitOf(draft), draft.tenantGuID);
        ToastUtils.show('补签没有提交成功，请再试一次');
        throw new Error('the supplement was not taken');
      }}
      done={{
        toast: '外勤打卡成功',
        emit: [AppEventNames.ADD_ATTENDANCE_SIGN_V2_REFRESH, KQEvents.SUPPLEMENT_CHECK_REFRESH],
      }}
    />
  );
}
