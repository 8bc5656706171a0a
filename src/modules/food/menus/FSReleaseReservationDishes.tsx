import { useRef } from 'react';
import { ApiException } from '@/api/ApiException';
import { DayStrip } from '@/components/DayStrip';
import { EmptyView } from '@/components/EmptyView';
import { usePersistedState } from '@/components/form/usePersistedState';
import { Tabs } from '@/components/list/Tabs';
import { Missing } from '@/components/Missing';
import { ask } from '@/components/overlay/dialogs';
import { useLoad } from '@/components/useLoad';
import { useOnePress } from '@/components/useOnePress';
import { useUnsavedChanges } from '@/components/useUnsavedChanges';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { asItCame } from '@/utils/normalized';
import { withRow } from '@/utils/withRow';
import { DCApiService, type PlannedDay, type PlannedMeal } from '../api';
import { MenuEditor } from './MenuEditor';
import { changesOf, type MenuChanges, unchanged } from './menuDraft';

/** The menu that is shown, with what was changed of it: a phone that loads the page anew finds both again. */
interface Planning extends MenuChanges {
  dayIndex: number;
  settingId: string;
}

const dateOf = ({ date }: PlannedDay) => DateUtils.format(date);

/** What one meal of one day offers; the other days and meals are a press away. */
export default function FSReleaseReservationDishes() {
  const { params } = useScreen<'FSReleaseReservationDishes'>();
  const { dayMealInfo } = params;
  const first: Planning = { dayIndex: params.dayIndex, settingId: params.settingId };
  const [draft, setDraft, whileSending] = usePersistedState('menu', first);
  const patch = (change: Partial<Planning>) => setDraft((now) => ({ ...now, ...change }));
  const { dayIndex, settingId, isUnsure } = draft;
  const day = dayMealInfo[dayIndex] ?? dayMealInfo[0]!;
  /** As the server writes it. */
  const { date } = asItCame(day);
  const load = async () =>
    (await DCApiService.AppGetDinnerMenuDaysMenu({ day: date }))?.dayMealInfo?.[0]?.mealFoodsInfo ?? [];
  const loaded = useLoad(load, { deps: [day.date], lasts: true });
  const { data, failed, reload, setData } = loaded;
  const isChosen = (each: PlannedMeal) => String(each.settingId) === String(settingId);
  const mealIn = (meals?: PlannedMeal[]) => {
    const found = meals?.find(isChosen);
    // Some servers say only in the overview that the time for ordering is over.
    return found && withRow(found, day.mealFoodsInfo?.find(isChosen), ['isStopOrder']);
  };
  const meal = mealIn(data);
  const changes = meal ? changesOf(meal, draft) : draft;
  const isChanged = !!(changes.selectMap || changes.selectedItem);
  const mayLeave = () =>
    ask(`${meal?.mealName ?? ''}菜单${isUnsure ? '可能已经发布' : '还没有发布'}`, {
      fact: `${isUnsure ? '没有收到回音，请先看一看。' : ''}离开后，刚才的改动不会保留`,
      yes: '放弃改动',
      no: '继续编辑',
      danger: true,
    });
  const { busy, press: publish } = useOnePress(whileSending);
  useUnsavedChanges(isChanged && !busy, mayLeave);
  useHeader({ title: day.dateStr + day.dayOfWeekStr });
  /** How often somebody has gone on to another menu: what they have discarded isn't published. */
  const shown = useRef(0);
  const catchUp = async () => {
    const before = shown.current;
    const now = await load();
    if (before !== shown.current) throw new ApiException(ApiException.ERROR_LEFT);
    setData(now);
    return mealIn(now);
  };
  /** Shows another menu, or the same one as the server has it. */
  const show = async (next: Partial<Planning>) => {
    if (isChanged && !(await mayLeave())) return;
    shown.current++;
    patch({ ...unchanged, ...next });
    if (next.dayIndex === undefined) await reload();
  };
  return (
    <>
      <DayStrip
        days={dayMealInfo.map(dateOf)}
        value={dateOf(day)}
        onChange={(wanted) => show({ dayIndex: dayMealInfo.findIndex((each) => dateOf(each) === wanted) })}
      />
      {!!data?.length && (
        <div className="wide sides-0 mb-2 flex-none rounded-t-l bg-card">
          <Tabs
            tabs={data.map((each) => ({ key: each.settingId, label: each.mealName, done: each.isPublished }))}
            current={settingId}
            onSelect={(chosen) => show({ settingId: chosen })}
          />
        </div>
      )}
      {/* After a publication an older menu would show what isn't on offer. */}
      {meal && !failed ? (
        <MenuEditor
          date={date}
          meal={meal}
          changes={changes}
          onChange={patch}
          reload={reload}
          catchUp={catchUp}
          publish={publish}
        />
      ) : (
        <Missing of={loaded} empty={<EmptyView title="这一天没有这个餐次" text="换一天，或选择其他餐次" />} />
      )}
    </>
  );
}
