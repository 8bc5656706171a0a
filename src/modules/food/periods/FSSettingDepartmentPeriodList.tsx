/*
 * Lists the departments that have a fetching time of their own for one meal, and leads to the form
 * that adds or changes one. The meal comes in with the route's parameters: its id selects the
 * settings to load, and the whole of it goes on to the form. `wordsOf` sums up each setting in a
 * line.
 */
import { Building2 } from 'lucide-react';
import { EmptyView } from '@/components/EmptyView';
import { EntryList } from '@/components/EntryList';
import { Loaded } from '@/components/Loaded';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { PeriodApi, type PeriodSetting } from './api';
import { windowWords } from './period';

/** The window itself, or of several that take turns the one in effect. */
const wordsOf = (setting: PeriodSetting) =>
  setting.isAdvanced
    ? ['错峰', windowWords(setting.rollingSetting?.find(({ isEffective }) => isEffective))].filter(Boolean).join(' ')
    : windowWords(setting);

/** When each department fetches a meal. */
export default function FSSettingDepartmentPeriodList() {
  const { mealInfo, title } = useScreen<'FSSettingDepartmentPeriodList'>().params;
  useHeader({ title });
  // Serves both ways into the form: without `item` it makes a new setting, with one it changes
  // that. The key becomes the title of the form.
  const open = (key: string, item?: PeriodSetting) =>
    push('FSAddSeniorMealPeriodTimeInfo', { mealInfo, title: translate(key), item });
  const create = 'food.create_period_setting_btn';
  return (
    <Page footer={<NorBtn text={translate(create)} opens={() => open(create)} />}>
      <Loaded
        load={() => PeriodApi.GetPeriodSetting({ MealSettingId: mealInfo.id })}
        empty={<EmptyView title="还没有部门时段" text="没有单独设置的部门按餐次的时间取餐" />}
      >
        {(settings) => (
          <EntryList
            entries={settings.map((item) => ({
              icon: Building2,
              hue: 'food',
              title: item.departmentName,
              detail: wordsOf(item),
              // The row's own setting goes along, since its id tells the form which one to change.
              onPress: () => open('food.edit_period_setting_btn', item),
            }))}
          />
        )}
      </Loaded>
    </Page>
  );
}
