import { event } from '@/events/bus';

/** What the maintenance screens tell one another, after the server has taken a change. */
export const WBEventNames = {
  /** A fault type was added or changed. */
  CREATE_OR_UPDATE_ERROR_INFO_REFRESH: event('CreateOrUpdateErrorInfoRefresh'),
  CREATE_OR_UPDATE_EQUIPMENT_TYPE: event('CreateOrUpdateEquipmentType'),
  CREATE_OR_UPDATE_EQUIPMENT: event('CreateOrUpdateEquipment'),
  /** Whoever reports a fault has said of which kind it is. */
  CHOOSE_ERROR_FINISHED_REFRESH: event('ChooseErrorFinishedRefresh'),
  /** An upkeep plan was added or changed. */
  ADD_MAINTENANCE_RULE_REFRESH: event('AddMaintenanceRuleRefresh'),
  /** A finished repair was confirmed by its reporter. */
  EVALUATE_SHEET_REFRESH: event('EvaluateSheetRefresh'),
  REPAIRMEN_ADDED: event('RepairmenAdded'),
};
