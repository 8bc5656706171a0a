/*
 * Builds the form in which a department's fetching time for one meal is made, changed or deleted.
 * The draft comes from `draftOf`, for an existing setting after a fresh request. Its `isAdvanced`
 * then decides whether the fields of a single window or those of the rotation are shown and
 * checked. On saving, `bodyOf` reduces the draft to what belongs to that kind.
 */
import { taken } from '@/api/ApiException';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { Status } from '@/components/Status';
import { push } from '@/navigation/NavigationService';
import { useHeader } from '@/navigation/useScreen';
import { translate } from '@/translations';
import type { MealSetting } from '../api';
import { PeriodApi, type PeriodSetting } from './api';
import { bodyOf, cycleDays, cycles, dayOfCycle, draftOf, type PeriodDraft, windowWords } from './period';
import { windowFault, windowFields } from './windowFields';

export interface PeriodFormParams {
  mealInfo: MealSetting;
  title?: string;
  /** The setting to change; without it a new one is made. */
  item?: PeriodSetting;
}

/**
 * The request knows only the meal, so the setting is picked out of the answer by its id. The
 * message is for one that is no longer among them.
 */
async function loadDraft(mealInfo: MealSetting, id: string) {
  const settings = await PeriodApi.GetPeriodSetting({ MealSettingId: mealInfo.id });
  return draftOf(
    taken(
      settings?.find((setting) => setting.id === id),
      '这个时段已被删除',
    ),
  );
}

/** When a department fetches a meal; with `staggered` also in several windows by turns. */
export function PeriodForm({ mealInfo, title, item, staggered }: PeriodFormParams & { staggered?: boolean }) {
  useHeader({ title: title || translate('food.create_period_setting_btn') });
  return (
    <RecordForm<PeriodDraft>
      initial={async () => {
        // Only the id of `item` is used here, so values that were loaded earlier for a list don't
        // get into the draft.
        const draft = item ? await loadDraft(mealInfo, item.id) : draftOf();
        // Must come after the spread to win over the loaded value. Without `staggered` there is no
        // switch, so a rotating setting opens as a single window and the groups of the rotation
        // stay hidden.
        return staggered ? draft : { ...draft, isAdvanced: false };
      }}
      changes
      groups={[
        {
          fields: [
            {
              name: 'department',
              label: 'food.period_time_department_title',
              kind: 'department',
              required: 'food.select_department_tips',
            },
            { name: 'isAdvanced', label: '错峰就餐', kind: 'switch', when: () => staggered },
          ],
        },
        { title: '取餐时间', boxes: true, when: ({ isAdvanced }) => !isAdvanced, fields: windowFields(mealInfo) },
        {
          when: ({ isAdvanced }) => isAdvanced,
          fields: [
            {
              name: 'rollingEnum',
              label: '轮换周期',
              kind: 'choice',
              options: cycles,
              required: 'food.select_rollingEnum_tips',
              // A change of cycle replaces the day too. With 31 chosen for a monthly cycle, a
              // switch to weekly (1) clears it, as a week has only the days 1 to 7; a switch to
              // daily (0) sets it to 0.
              also: (cycle) => ({ rollingDay: dayOfCycle(cycle) }),
            },
            {
              name: 'rollingDay',
              label: '轮换日',
              kind: 'choice',
              look: 'sheet',
              // Cycle 1 offers seven weekdays, another one the days 1 to 31.
              options: ({ rollingEnum }) => cycleDays(rollingEnum),
              required: 'food.select_rollingDay_tips',
              // Hidden while no cycle is chosen and also for the daily one, whose value 0 is
              // falsy. The day 0 which that one needs is set by `also` above.
              when: ({ rollingEnum }) => rollingEnum,
            },
          ],
        },
        {
          title: 'food.shunt_time_list_header_title',
          when: ({ isAdvanced }) => isAdvanced,
          fields: [
            {
              name: 'rollingSetting',
              label: 'food.shunt_time_list_header_title',
              kind: 'rows',
              required: 'food.config_rollingSetting_tips',
              line: (time) => ({
                title: windowWords(time) ?? '',
                tags: time.isEffective && <Status tone="done">{translate('food.effect_time_label')}</Status>,
              }),
              add: {
                by: 'listScreen',
                on: pickedOn('FSAddSeniorMealPeriodTimeInfoDetail', {
                  // `place` is undefined for a new row. It must be compared with undefined and not
                  // just tested for truth, because the first row has the place 0 and would
                  // otherwise open as a new one.
                  params: ({ rows, place }) => ({
                    mealInfo,
                    rollingSetting: rows,
                    title: translate(
                      place === undefined ? 'food.create_period_setting_btn' : 'food.edit_period_setting_btn',
                    ),
                    ...(place !== undefined && { item: rows[place], index: place }),
                  }),
                }),
              },
            },
          ],
        },
      ]}
      check={(draft) => (draft.isAdvanced ? undefined : windowFault(draft))}
      submitText="platform.save_btn"
      send={(draft) => {
        // The draft may still hold the values of the kind that was switched off; they end here.
        const body = bodyOf(draft, mealInfo);
        // Without `staggered`, `isAdvanced` is emptied, so the `false` forced on the draft above
        // isn't passed on as a choice.
        return PeriodApi.CreateOrUpdatePeriodSetting(staggered ? body : { ...body, isAdvanced: undefined });
      }}
      done={{
        toast: '就餐时段已保存',
        list: () => void push('FSSettingDepartmentPeriodList', { mealInfo }),
      }}
      others={
        item && [
          {
            text: 'platform.delete',
            look: 'danger',
            // Offered only for an existing setting. The request takes a list of ids, here with a
            // single one.
            send: () => PeriodApi.DelPeriodSetting({ args: [item.id] }),
            done: { toast: 'food.delete_success' },
          },
        ]
      }
    />
  );
}
