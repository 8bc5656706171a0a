/*
 * A form gathers a task of one day and posts it for colleagues. It starts from defaults that
 * include the signed-in person as the one who assigns, and its check compares the start with the
 * finish. On submitting, prepare first settles the photos, then turns the draft into the request
 * body with missionBody, and returns the function that sends it. The waiting screen gets its
 * answer only after the post has succeeded.
 */
import { endFault } from '@/components/form/faults';
import type { Photo } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { useAnswer } from '@/navigation/answers';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { companyToday, instantNow } from '@/utils/companyTime';
import { chosenField, colleagues } from '../../parts/choices';
import { whoAmI } from '../../parts/me';
import { useControlId } from '../../parts/useControlId';
import { PlanApi } from '../api';
import { DRIVES, type PlanDraft, travelCostOf } from '../forms/planDraft';
import { aboutAnything, attendanceField, customerOfTarget, travelFields } from '../forms/planFields';
import type { SpecialMissionBody } from '../records';

/**
 * The form keeps one date and two bare times, since a mission lies within a single day;
 * missionBody joins them into full moments.
 */
interface MissionDraft extends PlanDraft {
  day?: string;
  start?: string;
  finish?: string;
  photos?: Photo[];
}

/**
 * Turns the draft into the request. With day 2027-03-09, start 09:00 and finish 17:30, the special
 * times become "2027-03-09 09:00" and "2027-03-09 17:30", while planEndTime is "2027-03-09 00:00".
 * The three parts are joined unchecked, so they must be filled before this is called; the form's
 * required fields see to that. Photos are not handled here: the caller adds filesRoot.
 */
export function missionBody(draft: MissionDraft): SpecialMissionBody {
  const { day, start, finish, target, customer, charge, people = [], travelMode } = draft;
  return {
    relationId: target?.id,
    relationName: target?.name,
    content: draft.content ?? '',
    customerId: customer?.id,
    customerName: customer?.name,
    planEndTime: `${day} 00:00`,
    specialStartTime: `${day} ${start}`,
    specialEndTime: `${day} ${finish}`,
    hours: draft.hours ?? '',
    chargeOperId: charge?.id ?? '',
    chargeOperName: charge?.text ?? '',
    isVisit: draft.isVisit === 1,
    isLock: !!draft.isLock,
    travelMode,
    travelCost: travelCostOf(draft),
    memo: draft.memo,
    operList: people.map(({ id, text, isSale }) => ({ operId: id, operName: text, isSale })),
  };
}

/** Sends colleagues on a task of one day; it needs an approval. */
export default function CrmSpecialMissionAdd() {
  // A colleague handed over by the calling screen is already chosen under the assignees; without
  // one the list starts empty and must be filled.
  const { preAssignTo: first } = useScreen<'CrmSpecialMissionAdd'>().params;
  const answer = useAnswer<'CrmSpecialMissionAdd'>();
  const { uploadImageService, filesRoot } = useControlId();
  return (
    <RecordForm<MissionDraft>
      initial={async () => {
        // The name is copied to text because missionBody reads charge.text. If nobody is found,
        // the field stays empty and its required rule asks for a choice.
        const me = await whoAmI();
        return {
          charge: me && { ...me, text: me.realName },
          people: first ? [{ ...first, text: first.realName }] : [],
          day: companyToday(),
          isVisit: 1,
          travelMode: DRIVES,
        };
      }}
      groups={[
        {
          title: '任务名称',
          fields: [{ name: 'content', label: '任务名称', kind: 'memo', max: 100, required: '请输入任务名称' }],
        },
        {
          title: '时间',
          fields: [
            { name: 'day', label: '执行日期', kind: 'date', required: '请选择执行日期' },
            { name: 'start', label: '开始时间', kind: 'time', required: '请选择开始时间' },
            { name: 'finish', label: '计划完成时间', kind: 'time', required: '请选择计划完成时间' },
            { name: 'hours', label: '计划工时', kind: 'number', unit: '小时', required: '请输入计划工时' },
          ],
        },
        {
          title: '人员和客户',
          fields: [
            chosenField('people', { ...colleagues, many: true }, { label: '指派给', required: '请选择指派给' }),
            chosenField('charge', colleagues, { label: '派发人', required: '请选择派发人' }),
            aboutAnything,
            customerOfTarget,
          ],
        },
        {
          title: '出行',
          fields: [attendanceField, ...travelFields, { name: 'isLock', label: '锁定任务', kind: 'switch' }],
        },
        { title: '备注', fields: [{ name: 'memo', label: '备注', kind: 'memo', max: 200 }] },
        { title: '照片', fields: [{ name: 'photos', label: '照片', kind: 'photos', upload: uploadImageService }] },
      ]}
      check={({ start, finish }) => ({ finish: endFault(start, finish) })}
      submitText="派发任务"
      prepare={async ({ photos, ...draft }) => {
        // Photos are taken out of the draft and settled before the sending function exists, so a
        // failure here means that no mission is posted.
        const root = await filesRoot(photos);
        // Without a root the field stays as empty as it came, and no time is stamped on it.
        const body = { ...missionBody(draft), filesRoot: root && { ...root, time: instantNow() } };
        // A rejected post skips the answer and passes its error on to the form.
        return () => PlanApi.androidSpecialNewly(body).then(() => answer(undefined));
      }}
      done={{
        toast: '保存成功',
        list: () => void push('CrmSpecialMissionList'),
      }}
    />
  );
}
