/*
 * Registers the screens of this area by name, each with a title and a function that imports it, so
 * a screen's code loads only when that function is called. The type argument says what has to be
 * passed: where it admits undefined, the screen can be opened with nothing, and each route that
 * needs params carries an example made of the sample records below. A second type argument is what
 * the screen answers to its caller. Other screens use these keys as text in push, useScreen and
 * pickedOn, so a renamed key has to change there too.
 */
import { route } from '@/navigation/route';
import type { Equipment, EquipmentType, FaultType, Sheet, UpkeepPlan } from './api';
import type { PlanParams } from './plans/plan';

/**
 * A sample of a repair that has begun, which is status 2.
 */
const sheet: Sheet = { id: '3', code: 'ZS-0216', equitmentName: '1号注塑机', status: 2, content: '料筒温度异常' };
const kind: EquipmentType = { id: 'T1', name: '注塑机', memo: '注塑车间' };
const machine: Equipment = { id: 'ZS-0217', name: '2号注塑机', code: 'ZS-0217', typeId: 'T1' };
/**
 * The machine's id and name are taken from the sample above, so that the two records agree.
 */
const plan: UpkeepPlan = {
  id: '1',
  name: '注塑机月度润滑',
  isRecur: true,
  status: 0,
  nextTime: '2027-03-15',
  intervaltDays: 30,
  memo: '给导柱和曲肘加润滑脂，检查油位，清理滤网。',
  equipmentId: machine.id,
  equipmentName: machine.name,
};
/**
 * The same plan for a single day: it needs an id of its own and has no interval, while machine,
 * remark and time stay the same.
 */
const once: UpkeepPlan = { ...plan, id: '3', isRecur: false, intervaltDays: undefined };

/** Machines: faults and repairs, upkeep, and the settings of both. One folder for each thing that people do. */
export const routes = {
  // Reporting a fault, and beginning its repair
  ScanEquipmentCode: route<{ isRepairMan?: boolean } | undefined>({
    title: '录入设备',
    screen: () => import('./scan/ScanEquipmentCode'),
  }),
  Demo: route<{ item: Sheet; title?: string; isRepairMan?: boolean }>({
    title: '报修',
    // The item is required, as the conversation belongs to one sheet. isRepairMan may be left out,
    // which is a third case beside true and false.
    screen: () => import('./conversation/Demo'),
    example: { item: sheet, title: '故障【1号注塑机】', isRepairMan: false },
  }),

  // Lists of faults and of upkeep
  NewMaintenanceList: route({ title: '新报修单', screen: () => import('./sheets/NewMaintenanceList') }),
  MaintenanceJobList: route<{ tab?: string } | undefined>({
    title: '维修任务',
    // The tab is a status written as text: the repair report passes String(FINISHED) to open the
    // list where the finished order now stands.
    screen: () => import('./sheets/MaintenanceJobList'),
  }),
  RepairManReleaseList: route({ title: '我的报修', screen: () => import('./sheets/RepairManReleaseList') }),
  NewUpkeepList: route({ title: '新保养单', screen: () => import('./sheets/NewUpkeepList') }),
  UpKeepJobList: route<{ tab?: string } | undefined>({
    title: '保养任务',
    // Takes the same params as the repair list, because the report opens one or the other by the
    // type of the order.
    screen: () => import('./sheets/UpKeepJobList'),
  }),

  // Repairing
  /** `receivedAt`: when the answer came that says how long the repair has been running. */
  MaintenanceProcessTime: route<{ item?: Sheet; receivedAt?: number } | undefined>({
    title: '维修计时',
    // The two times are 38 minutes and 20 seconds apart, so the clock begins at 00:38:20. Without
    // receivedAt it counts from the moment the screen opened.
    screen: () => import('./repair/MaintenanceProcessTime'),
    example: { item: { id: '3', startTime: '2027-03-09 08:00:00', currentTime: '2027-03-09 08:38:20' } },
  }),
  WriteMaintenanceEndReport: route<{ item?: Sheet } | undefined>({
    title: '维修报告',
    // The report opens without an item too, but saving is then refused, since there is no id to
    // finish.
    screen: () => import('./repair/WriteMaintenanceEndReport'),
    example: { item: sheet },
  }),
  WBConfirmMaintenanceCompleted: route<{ item: Sheet }>({
    title: '确认验收',
    // The screen loads the sheet anew by this id.
    screen: () => import('./repair/WBConfirmMaintenanceCompleted'),
    example: { item: sheet },
  }),

  // Upkeep plans
  SettingUpkeepTaskList: route({ title: '管理保养任务', screen: () => import('./plans/SettingUpkeepTaskList') }),
  AddCycleUpkeepTask: route<PlanParams | undefined>({
    title: '周期保养计划',
    // With an item the form changes that plan, without one it adds a new one. If isRecur is
    // missing, this screen takes true and AddTemp takes false.
    screen: () => import('./plans/AddCycleUpkeepTask'),
    example: { isRecur: true, item: plan },
  }),
  AddTemp: route<PlanParams | undefined>({ title: '临时保养计划', screen: () => import('./plans/AddTemp') }),
  CycleUpkeepTaskDetail: route<PlanParams>({
    title: '周期保养计划',
    screen: () => import('./plans/CycleUpkeepTaskDetail'),
    example: { isRecur: true, item: plan },
  }),
  TempUpkeepJobDetail: route<PlanParams>({
    title: '临时保养计划',
    // The sample has no interval, which suits this screen: for a plan that doesn't recur the form
    // hides that field.
    screen: () => import('./plans/TempUpkeepJobDetail'),
    example: { isRecur: false, item: once },
  }),

  // Machines and their kinds. `type`: 0 looks at them, 1 changes them, 2 answers the one that is picked.
  WBEquipmentTypeSettingPagedList: route<{ type?: number; title?: string } | undefined, Equipment>({
    title: '设备台账',
    // Equipment as the second type is what makes this list usable as a picker: the plan form opens
    // it and shows the name of the machine that it answers.
    screen: () => import('./equipment/WBEquipmentTypeSettingPagedList'),
  }),
  WBEquipmentChildTypeSettingPagedList: route<{ item: Pick<EquipmentType, 'id' | 'name'>; type?: number }, Equipment>({
    title: '设备台账',
    // Shows the machines of one kind, so the kind is required, though its id and name are enough.
    // It answers with a machine as the list above does.
    screen: () => import('./equipment/WBEquipmentChildTypeSettingPagedList'),
    example: { item: kind, type: 1 },
  }),
  WBCreateOrUpdateEquipmentType: route<{ title?: string; item?: EquipmentType } | undefined>({
    title: '设备类别',
    // With an item the form shows the name that the server holds now, even if the item carries an
    // older one.
    screen: () => import('./equipment/WBCreateOrUpdateEquipmentType'),
    example: { title: '类别配置', item: kind },
  }),
  InputDevice: route({ title: '设备录入', screen: () => import('./equipment/InputDevice') }),
  ImportEquiment: route<{ item?: Equipment; code?: string } | undefined>({
    title: '录入设备',
    screen: () => import('./equipment/ImportEquiment'),
    example: { item: machine },
  }),

  // Common faults
  WBAllFaultTypesList: route({ title: '故障类型', screen: () => import('./faults/WBAllFaultTypesList') }),
  WBSingleFaultTypeList: route<{ title?: string; item: Pick<EquipmentType, 'id'> }>({
    title: '常见故障',
    // The id of the kind is enough; the title is passed separately.
    screen: () => import('./faults/WBSingleFaultTypeList'),
    example: { title: '常见故障【注塑机】', item: kind },
  }),
  WBAddFaultTypeInfo: route<{ title?: string; item?: FaultType; typeId: string }>({
    title: '新增故障类别',
    // typeId is required even where an item is given, as a fault stands under a kind of machine.
    // The example has no item and so shows the form for a new fault.
    screen: () => import('./faults/WBAddFaultTypeInfo'),
    example: { title: '新增故障类别', typeId: 'T1' },
  }),

  // Who repairs, and who greets
  WBConfigureStaff: route({ title: '人员配置', screen: () => import('./staff/WBConfigureStaff') }),
  TetRobot: route({ title: '维修机器人配置', screen: () => import('./staff/TetRobot') }),

  // Samples that nothing opens
  SelectedDevice: route({ title: '选择设备', screen: () => import('./samples/SelectedDevice') }),
  MaintenanceInfoDetail: route({ title: '维修详情', screen: () => import('./samples/MaintenanceInfoDetail') }),
};
