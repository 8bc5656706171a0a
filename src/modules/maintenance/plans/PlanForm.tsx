/*
 * Shows one upkeep plan for adding, changing or reading. The form opens with the values of planOf,
 * taken from a newly fetched plan when an item is given, and on saving planForm turns them into
 * the body for EditMaintenanceRule, for new and changed plans alike. isRecur decides whether the
 * interval is shown, checked and sent; an interval of "0" is refused, because that text is truthy
 * while its number is 0.
 */
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { asItStands, WBApiService } from '../api';
import { PICK } from '../equipment/MachineRow';
import { type Plan, type PlanParams, planForm, planOf, tomorrow } from './plan';

/** An upkeep plan: one that comes every so many days (`isRecur`), or once. */
export function PlanForm({ isRecur, item, readOnly }: PlanParams & { readOnly?: boolean }) {
  // Without an item nothing is fetched and planOf(undefined) gives an empty plan. The words that
  // stand in for a missing time are no date, so they are put in for reading only.
  const open = async () => {
    const plan = planOf(item && (await asItStands.plan(item)));
    return readOnly ? { ...plan, StartTime: plan.StartTime ?? '未计划' } : plan;
  };
  return (
    <RecordForm<Plan>
      readOnly={readOnly}
      changes={!!item}
      initial={open}
      groups={[
        {
          fields: [
            {
              name: 'name',
              label: '保养名称',
              kind: 'text',
              required: '请输入保养名称',
              placeholder: '请输入保养名称',
            },
            {
              name: 'intervaltDays',
              label: '保养周期',
              kind: 'count',
              unit: '天',
              required: '请输入保养周期',
              placeholder: '请输入保养周期',
              when: () => isRecur,
            },
            { name: 'StartTime', label: '计划时间', kind: 'date', required: '请选择计划时间', min: tomorrow },
            {
              name: 'selectedEquipment',
              label: '保养设备',
              required: '请选择保养设备',
              placeholder: '请选择',
              ...pickedOn('WBEquipmentTypeSettingPagedList', {
                text: (machine) => machine.name,
                // PICK makes the machine list answer with the machine that is chosen.
                params: () => ({ type: PICK }),
              }),
            },
          ],
        },
        {
          title: '保养要求',
          when: ({ memo }) => !readOnly || memo,
          fields: [{ name: 'memo', label: '保养要求', kind: 'memo', placeholder: '请在此处描述保养任务的要求。' }],
        },
        {
          title: '已有照片',
          note: readOnly ? undefined : '保存后仍然保留',
          // A length of 0 hides the group, as for a new plan. planForm doesn't send these
          // pictures, only newly added ones.
          when: ({ stored }) => stored.length,
          fields: [{ name: 'stored', label: '已有照片', kind: 'photos', readOnly: true }],
        },
        {
          title: '照片',
          when: () => !readOnly,
          fields: [{ name: 'pictures', label: '照片', kind: 'photos' }],
        },
      ]}
      submitText="platform.save_btn"
      check={({ intervaltDays }) =>
        isRecur && intervaltDays && !Number(intervaltDays) ? { intervaltDays: '保养周期至少 1 天' } : undefined
      }
      send={(plan) => WBApiService.EditMaintenanceRule(planForm(isRecur, plan))}
      done={{
        toast: '保养计划已保存',
        list: () => void push('SettingUpkeepTaskList'),
      }}
    />
  );
}
