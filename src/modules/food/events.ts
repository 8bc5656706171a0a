import { event } from '@/events/bus';

/** The events of the canteen; none carries a payload. */
export const FoodEventNames = {
  /** Orders were placed or taken back: menus show what is left. */
  CONFIRM_ORDER_REFRESH: event('ConfirmOrderRefresh'),
  /** An order was refused, or somebody has ordered by themselves: lists of people show it, and who was chosen stays so. */
  ORDER_REFUSED: event('OrderRefused'),
  /** Somebody lets the user order for them. */
  BIND_CLIENT_FINISH_REFRESH: event('BindClientFinishRefresh'),
  DINING_EVALUATION_ADD_REFRESH: event('DiningEvaluationAddRefresh'),
  EDIT_FOOD_MATERIALS_LIST_REFRESH: event('EditFoodMaterialsListRefresh'),
  DISHES_LIST_REFRESH: event('DishesListRefresh'),
  CREATE_OR_UPDATE_PERIOD_SETTING: event('CreateOrUpdatePeriodSetting'),
  RECHARGE_PAY_FINISH_REFRESH_LIST: event('RechargePayFinishRefreshList'),
};
