/*
 * Renders the dishes of one meal for editing and publishes them in one of two ways: while
 * isEditable holds, the complete menu goes out through PublishDinnerMenuMenu, otherwise a single
 * dish through MealPlusFood. The draft lives with the parent: edits leave through onChange as
 * MenuChanges and come back as the changes prop. Before a complete publication the meal is read
 * again and the draft is laid onto it. After either way, whatever was typed during the request is
 * compared with the fresh meal and kept if it still differs.
 */
import { X } from 'lucide-react';
import { useRef } from 'react';
import { ApiException } from '@/api/ApiException';
import { changedMeanwhile, readAgain } from '@/components/asRead';
import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { ShiftGuard } from '@/components/list/ShiftGuard';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { useAsk } from '@/navigation/answers';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import type { PlannedMeal } from '../api';
import { DishPicture } from '../DishLine';
import { MenuApi } from './api';
import { LimitField } from './LimitField';
import { type ChosenDish, changesOf, dishesOf, isEditable, type MenuChanges, portionsOf, unchanged } from './menuDraft';

interface MenuEditorProps {
  date: string;
  meal: PlannedMeal;
  changes: MenuChanges;
  onChange: (changes: MenuChanges) => void;
  /** Brings the menu as it is then. */
  reload: () => Promise<unknown>;
  /** The same, for what goes out about it. */
  catchUp: () => Promise<PlannedMeal | undefined>;
  /** Runs the publication. */
  publish: (work: () => Promise<void>) => unknown;
}

/** The dishes of a meal. Once somebody has ordered from its menu, it only takes one more dish at a time. */
export function MenuEditor({ date, meal, changes, onChange, reload, catchUp, publish }: MenuEditorProps) {
  const published = dishesOf(meal);
  // Without a draft the server's dishes stand in, so an untouched menu can be shown and published
  // as it is.
  const { selectMap = published, selectedItem } = changes;
  // send awaits several requests, and its closure keeps the changes of the render it began in. The
  // ref is rewritten on each render, so afterwards send can read the newest ones.
  const latest = useRef(changes);
  latest.current = changes;
  const closed = meal.isStopOrder;
  const enableEdit = isEditable(meal);
  const askDishes = useAsk('FSAddReservationDishes', (chosen) => {
    // `from` records what the server had at the time of the edit; changesOf needs it as the base
    // when it merges the draft with a newer menu. For a menu in use only the first chosen dish
    // counts, and an empty answer leaves selectedItem undefined.
    onChange(enableEdit ? { selectMap: chosen, from: published } : { selectedItem: [...chosen.values()][0] });
  });

  const allowanceChanged = (dish: ChosenDish, limit: string) => {
    const next = { ...dish, limit };
    // Setting an existing key on a copied Map keeps the dish's place, so its row doesn't jump
    // while a limit is typed. In a menu in use the only open row is that of the added dish, which
    // is why it is replaced as a whole.
    onChange(
      enableEdit ? { selectMap: new Map(selectMap).set(dish.id, next), from: published } : { selectedItem: next },
    );
  };
  const deleteItem = ({ id }: ChosenDish) => {
    const others = new Map([...selectMap].filter(([key]) => key !== id));
    // With a menu in use the only row with a remove button is the added dish, so removing it
    // clears the draft.
    onChange(enableEdit ? { selectMap: others, from: published } : unchanged);
  };

  /** Publishes what was changed together with what others have published meanwhile. */
  const publishMenu = async () => {
    const now = await readAgain(catchUp);
    // The menu may have come into use since it was shown. This stops before anything is written,
    // because a complete list may only replace a menu that is still editable.
    if (!now || !isEditable(now)) throw changedMeanwhile();
    // changesOf gives no selectMap when the merged draft has the same dishes and portions as the
    // fresh menu; the fresh dishes are then sent unchanged.
    const { selectMap = dishesOf(now) } = changesOf(now, changes);
    // The request holds the complete list, not the difference. Typed limits become whole portions
    // here: "12" is sent as 12, "1.5" as 1 and a blank as 0, which means any number.
    await MenuApi.PublishDinnerMenuMenu({
      args: [
        {
          mealId: now.isPublished ? now.mealId : null,
          date,
          settingId: now.settingId,
          menuFoodInputs: [...selectMap.values()].map((dish) => ({ foodId: dish.id, limit: portionsOf(dish) })),
        },
      ],
    });
  };
  const addDish = async (dish: ChosenDish) => {
    const words = { fact: translate('food.released_menu_add_new_dish_message'), yes: '加上', no: '先不加' };
    // Declining is answered with false and not with an error, so send ends quietly and the draft
    // stays.
    if (!(await ask(told`给${meal.mealName}加上「${dish.name}」`, words))) return false;
    await MenuApi.MealPlusFood({ mealId: meal.mealId!, foodId: dish.id, limit: portionsOf(dish) });
    return true;
  };
  const send = async () => {
    if (enableEdit) {
      if (!selectMap.size) return void ToastUtils.show(translate('food.choose_dish'));
      await publishMenu();
    } else {
      if (!selectedItem) return void ToastUtils.show('未新增菜品', 0.5);
      if (!(await addDish(selectedItem))) return;
    }
    // Success is told before the menu is read again. If that reading fails, it only starts a
    // reload and can't make a finished publication look failed.
    ToastUtils.success(translate('food.published_menu_successful'));
    // What was typed while it was on its way is still to be published.
    const now = await catchUp().catch(() => void reload());
    // Spreading `unchanged` first names each field as undefined, so the old draft and isUnsure are
    // cleared even where changesOf returns no key for them. Without a fresh meal nothing of the
    // draft is carried over.
    onChange({ ...unchanged, ...(now && changesOf(now, latest.current)) });
  };
  const publishDinner = () =>
    send().catch(async (error) => {
      // When the request may have arrived, the draft is only marked as unsure and the menu isn't
      // reloaded here.
      if (error instanceof ApiException && error.mayHaveArrived) onChange({ isUnsure: true });
      // Somebody may have ordered from the menu meanwhile, or its time is over.
      else if (error instanceof ApiException && error.isRefusal && !error.isOthers) await reload();
      // Thrown on in each case, so that `publish` still learns of the failure once the draft or
      // the menu has been dealt with.
      throw error;
    });

  // isOpen decides about both controls: without onLimit the row draws neither the limit field nor
  // the remove button, so onRemove can be passed regardless.
  const row = (dish: ChosenDish, isOpen: boolean) => (
    <DishRow
      key={dish.id}
      dish={dish}
      onLimit={isOpen ? (limit) => allowanceChanged(dish, limit) : undefined}
      onRemove={() => deleteItem(dish)}
    />
  );
  return (
    <Page
      footer={
        !closed && (
          <>
            <NorBtn
              text={translate(enableEdit ? 'food.add_menu_btn' : 'food.temporary_add_menu_btn')}
              look="plain"
              className="flex-[1_0_auto]"
              onPress={() => askDishes({ title: translate('platform.add'), selectMap, selectedItem, enableEdit })}
            />
            <NorBtn
              text={translate('food.release_the_menu')}
              className="flex-[2_0_auto]"
              onPress={() => publish(publishDinner)}
            />
          </>
        )
      }
    >
      {(closed || !enableEdit) && (
        <p className="type-13 px-1 text-soft">
          {closed ? translate('food.oder_food_out_of_time') : '已经有人订餐，现在只能临时加菜'}
        </p>
      )}
      {selectedItem && <Card className="px-3">{row(selectedItem, true)}</Card>}
      {selectMap.size ? (
        <Card className="px-3">
          <ShiftGuard key={`${date}/${meal.settingId}`} className="divide-y divide-line">
            {[...selectMap.values()].map((dish) => row(dish, enableEdit && !closed))}
          </ShiftGuard>
        </Card>
      ) : (
        <EmptyView title="还没有菜品" text={closed ? undefined : '添加菜品后就可以发布'} />
      )}
    </Page>
  );
}

interface DishRowProps {
  dish: ChosenDish;
  /** Without it the dish stays as it is. */
  onLimit?: (limit: string) => void;
  onRemove: () => void;
}

const DishRow = ({ dish, onLimit, onRemove }: DishRowProps) => {
  const { name, imgUrl } = dish;
  // Nothing stands for any number.
  const limit = String(dish.limit || '');
  return (
    <div className="flex flex-wrap items-center gap-x-3 py-2">
      <DishPicture url={imgUrl} />
      <span className="type-15 min-w-0 flex-1 basis-[6em] font-semibold wrap-anywhere">{name}</span>
      {onLimit ? (
        <span className="ml-auto flex items-center gap-1">
          <span className="type-13 text-soft">限量</span>
          <LimitField dish={dish} onLimit={onLimit} />
          <button
            type="button"
            aria-label={told`移除${name}`}
            onClick={onRemove}
            className="-mr-2 grid min-h-11 min-w-9 place-items-center"
          >
            <X className="box-16 text-mute" />
          </button>
        </span>
      ) : (
        <span className="type-15 ml-auto text-soft">{limit ? `限量 ${limit} 份` : '不限量'}</span>
      )}
    </div>
  );
};
