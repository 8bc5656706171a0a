/*
 * Edits one window of `rollingSetting`, or adds one where there is no `index`. Saving and deleting
 * both work out a new list and answer it to the screen that opened this one.
 */
import { RecordForm } from '@/components/form/RecordForm';
import { useAnswer } from '@/navigation/answers';
import { useHeader, useScreen } from '@/navigation/useScreen';
import type { ShuntTime } from '../api';
import { windowOf, withoutTime, withTime } from './period';
import { windowFault, windowFields } from './windowFields';

/** One of the windows that take turns. It answers all of them; the form behind it saves them. */
export default function FSAddSeniorMealPeriodTimeInfoDetail() {
  const { params } = useScreen<'FSAddSeniorMealPeriodTimeInfoDetail'>();
  const { mealInfo, rollingSetting, title, item, index } = params;
  const answer = useAnswer<'FSAddSeniorMealPeriodTimeInfoDetail'>();
  useHeader({ title });
  // The order within `initial` matters: a new window is effective unless `item` says otherwise,
  // and what `windowOf` gives comes last, so it wins over the same fields of `item`.
  return (
    <RecordForm<ShuntTime>
      initial={{ isEffective: true, ...item, ...windowOf(item) }}
      groups={[
        { title: '取餐时间', boxes: true, fields: windowFields(mealInfo) },
        { fields: [{ name: 'isEffective', label: 'food.effect_time_switch_title', kind: 'switch' }] },
      ]}
      check={windowFault}
      submitText="platform.save_btn"
      send={async (time) => answer(withTime(rollingSetting, time, index))}
      done={{ list: 'nowhere' }}
      others={
        index === undefined
          ? []
          : [
              {
                text: 'platform.delete',
                look: 'danger',
                // Offered only with an `index`, since a new window is in no list yet. The check is
                // for `undefined`, as 0 is the first window.
                send: async () => answer(withoutTime(rollingSetting, index)),
              },
            ]
      }
    />
  );
}
