/*
 * Shows the form that creates a special task, either one of its own with a name or one that
 * belongs to a project. The form keeps a draft, which missionBody turns into the request when it
 * is saved. Opened for a certain user, it starts with that person in the first part. After saving
 * it answers whoever opened it, and the list of waiting tasks can be opened from there.
 */
import { PMApiService } from '@/api/PMApiService';
import type { NamedField } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { useAnswer } from '@/navigation/answers';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { whoExactly } from '@/utils/people';
import { ProjectApi } from '../api';
import { type Chosen, type MissionDraft, missionBody, newPart } from './mission';

/**
 * Copies userId into id, because a chosen record needs an id of its own. The list is asked for
 * without paging, so it holds the whole staff.
 */
const staff = async () =>
  (await ProjectApi.GetAllSalaries({ isEnablePage: false })).map(
    (person): Chosen => ({
      ...person,
      id: person.userId,
    }),
  );

/**
 * Name stays a literal type such as 'leader', which lets one helper serve both the form's own
 * field and the field inside a row.
 */
const personField = <Name extends string>(name: Name, label: string, required: string) =>
  ({
    name,
    label,
    kind: 'record',
    required,
    load: staff,
    text: ({ realName }: Chosen) => realName,
    note: whoExactly,
  }) satisfies NamedField<Name, 'record'>;

/** Hands somebody a special task, and others with them. */
export default function PMSpecialMissionAdd() {
  const { user } = useScreen<'PMSpecialMissionAdd'>().params;
  const answer = useAnswer<'PMSpecialMissionAdd'>();
  // Uses the same guid for id and userId, as staff() does, so the preset person matches their
  // entry in the list. Without a guid the first part starts empty.
  const first = user?.crmUserGuid
    ? { id: user.crmUserGuid, userId: user.crmUserGuid, realName: user.userName ?? '' }
    : undefined;
  return (
    <RecordForm<MissionDraft>
      initial={{ isOwn: true, name: '', content: '', parts: [newPart(first)] }}
      groups={[
        {
          fields: [
            { name: 'isOwn', label: '是否特派任务', kind: 'switch' },
            { name: 'name', label: '任务名称', kind: 'text', required: '请输入任务名称', when: ({ isOwn }) => isOwn },
            {
              name: 'project',
              label: '关联项目',
              kind: 'record',
              required: '请选择项目',
              placeholder: '请选择项目',
              // The opposite of the condition on the name: a task has either a name of its own or
              // a project, and only the field on show is asked for.
              when: ({ isOwn }) => !isOwn,
              load: () => PMApiService.GetAllProject(),
            },
            personField('leader', '项目负责人', '请选择项目负责人'),
            { name: 'start', label: '开始时间', kind: 'date', required: '请选择开始时间' },
            { name: 'end', label: '结束时间', kind: 'date', required: '请选择结束时间', min: ({ start }) => start },
            { name: 'content', label: '工作内容', kind: 'memo', required: '请输入工作内容' },
          ],
        },
        {
          title: '项目人员',
          fields: [
            {
              name: 'parts',
              label: '项目人员',
              kind: 'rows',
              required: '请添加项目人员',
              // place counts from 0, so the first row without a person reads 项目人员 1. Hours show
              // only once they are filled in.
              line: ({ person, hours }, place) => ({
                title: person?.realName ?? `项目人员 ${place + 1}`,
                value: hours && `${hours} 小时`,
                face: person ? true : undefined,
              }),
              fields: [
                personField('person', '指派给', '请选择员工'),
                { name: 'hours', label: '任务工时', kind: 'number', unit: '小时', required: '请输入任务工时' },
                { name: 'days', label: '任务截止日期', kind: 'dateRange', required: '请选择任务截止日期' },
                { name: 'content', label: '工作内容', kind: 'memo', required: '请输入工作内容' },
              ],
              add: { by: 'blank', line: () => newPart() },
            },
          ],
        },
      ]}
      submitText="保存"
      send={async (draft) => {
        // Awaited first, so a request that fails throws before the opener gets its answer.
        await ProjectApi.CreateApplication(missionBody(draft));
        answer(undefined);
      }}
      done={{
        toast: '特殊任务派工成功',
        list: () => void push('PMSpecialMissionList'),
      }}
    />
  );
}
