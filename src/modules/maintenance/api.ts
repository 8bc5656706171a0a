import { taken } from '@/api/ApiException';
import { client } from '@/api/client';
import { everyRow, findRow } from '@/api/findRow';

/** One message of a report. */
export interface Session {
  /** 0 text, 1 voice, 2 picture, 3 place. */
  type: number;
  /** The text; a voice's seconds; a place's name and address, joined by "&". */
  content?: string | null;
  filePath?: string;
  longitude?: number;
  latitude?: number;
}

/** A kind of fault that machines of one type have. */
export interface FaultType {
  id: string;
  name: string;
  content: string;
}

/** A reported fault, or an upkeep that is due. */
export interface Sheet {
  id: string;
  /** Of the machine. */
  code?: string;
  /** The machine's name in the answer to a report; lists spell it in their own way. */
  equipmentName?: string;
  equitmentName?: string;
  /** 0 a repair, 1 an upkeep. */
  type?: number;
  content?: string | null;
  /** 0 reported, 1 taken by a repairman, 2 begun, 3 finished. */
  status?: number;
  createTime?: string;
  imageUrl?: string | null;
  /** Whether its reporter has confirmed the finished repair. */
  isEvaluate?: boolean;
  errorList?: FaultType[] | null;
  sessionList?: Session[] | null;
  startTime?: string;
  /** The server's clock when it answered. */
  currentTime?: string;
}

/** The one that greets whoever reports a fault. */
export interface Robot {
  name: string;
  imageUrl?: string | null;
}

export interface EquipmentType {
  id: string;
  name: string;
  memo?: string | null;
  imgUrl?: string | null;
}
export interface Equipment {
  id: string;
  name: string;
  code: string;
  typeId: string;
  imgUrl?: string | null;
}

/** An upkeep that comes every so many days, or once. */
export interface UpkeepPlan {
  id: string;
  name: string;
  isRecur: boolean;
  /** 1 once it has expired. */
  status: number;
  nextTime?: string | null;
  intervaltDays?: number | null;
  memo?: string | null;
  equipmentId: string;
  equipmentName: string;
  equipmentCode?: string | null;
  equipmentImg?: string | null;
  imgUrls?: string[] | null;
}

export interface Repairman {
  id: string;
  realName: string;
  imgUrl?: string | null;
}

interface Place {
  longitude: number;
  latitude: number;
}
/** Without a `Status` a list has all of them. */
type OfStatus = { Status?: number };

const { get, post, list, load, all } = client();
const { list: listByPage } = client({ pageFields: ['Page', 'Rows'] });
const setting = (action: string) => `/api/RepairSetting/${action}`;
const repair = (action: string) => `/api/Repair/${action}`;

/** Machines: faults, repairs, upkeep and what belongs to them, on the main back end. */
export const WBApiService = {
  // Settings
  GetRepairmanPagedList: list<undefined, Repairman>(setting('GetRepairmanPagedList')),
  AddRepairman: post<{ args: string[] }>(setting('AddRepairman')),
  RemoveRepairman: post<{ id: string }>(setting('RemoveRepairman')),
  GetEquipmentTypePagedList: list<undefined, EquipmentType>(setting('GetEquipmentTypePagedList')),
  CreateOrUpdateEquipmentType: post<FormData>(setting('CreateOrUpdateEquipmentType')),
  DeleteEquipmentType: post<{ id: string }>(setting('DeleteEquipmentType')),
  GetEquipmentPagedList: list<{ typeId?: string; Filter?: string }, Equipment>(setting('GetEquipmentPagedList')),
  CreateOrUpdateEquipment: post<FormData>(setting('CreateOrUpdateEquipment')),
  DeleteEquipment: post<{ id: string }>(setting('DeleteEquipment')),
  GetErrorList: all<{ TypeId: string }, FaultType>(setting('GetErrorList')),
  CreateOrUpdateErrorInfo: post<Omit<FaultType, 'id'> & { typeId: string; id?: string }>(
    setting('CreateOrUpdateErrorInfo'),
  ),
  DeleteErrorInfo: post<{ id: string }>(setting('DeleteErrorInfo')),
  GetRobot: load<Robot | null>(setting('GetRobot')),
  SetRobot: post<FormData, Robot>(setting('SetRobot')),
  EditMaintenanceRule: post<FormData>(setting('EditMaintenanceRule')),
  GetMaintenanceRulePagedList: list<{ IsRec?: boolean; Status?: number }, UpkeepPlan>(
    setting('GetMaintenanceRulePagedList'),
  ),
  ActiveMaintenanceRule: post<{ nextTime: string; id: string }>(setting('ActiveMaintenanceRule')),

  // Repairs and upkeep
  GetRepairSheetPagedList: listByPage<{ Status: number; type: number }, Sheet>(repair('GetRepairSheetPagedList')),
  /** Opens a sheet, although it is a question by its form. */
  ReportError: get<{ code: string }, Sheet>(repair('ReportError'), { asks: false }),
  ChooseError: post<{ sheetId: string; content: string }, Session | undefined>(repair('ChooseError')),
  CancelReport: post<{ id: string }>(repair('CancelReport')),
  AddErrorSession: post<FormData, Session | undefined>(repair('AddErrorSession')),
  ShowDetail: get<{ id: string }, Sheet>(repair('ShowDetail')),
  AcceptSheet: post<{ sheetId: string } & Place>(repair('AcceptSheet')),
  CancelAcception: post<{ sheetId: string } & Place>(repair('CancelAcception')),
  StartRepair: post<{ code: string } & Place, Sheet>(repair('StartRepair')),
  FinishSheet: post<FormData>(repair('FinishSheet')),
  EvaluateSheet: post<{ hasProblem: boolean; id: string }>(repair('EvaluateSheet')),
  GetTaskSheetPagedList: listByPage<{ Status: number; type: number }, Sheet>(repair('GetTaskSheetPagedList')),
  GetMyTaskSheetPagedList: list<OfStatus & { Type: number }, Sheet>(repair('GetMyTaskSheetPagedList')),
  GetMyReportSheetPagedList: list<OfStatus & { Type: number }, Sheet>(repair('GetMyReportSheetPagedList')),
};

/** All kinds of machines. */
export const everyKind = () => everyRow((...page) => WBApiService.GetEquipmentTypePagedList(undefined, ...page));

const sameAs =
  (wanted: string) =>
  ({ id }: { id: string }) =>
    String(id) === String(wanted);
const GONE = '记录不存在或已被删除';
/** A machine, a fault or a plan as it stands now, before a form changes it: they are told only in lists. */
export const asItStands = {
  plan: async ({ id }: UpkeepPlan) =>
    taken(await findRow((...page) => WBApiService.GetMaintenanceRulePagedList({}, ...page), sameAs(id)), GONE),
  kind: async ({ id }: EquipmentType) =>
    taken(await findRow((...page) => WBApiService.GetEquipmentTypePagedList(undefined, ...page), sameAs(id)), GONE),
  machine: async ({ id, typeId }: Equipment) =>
    taken(await findRow((...page) => WBApiService.GetEquipmentPagedList({ typeId }, ...page), sameAs(id)), GONE),
  fault: async ({ id }: FaultType, TypeId: string) =>
    taken((await WBApiService.GetErrorList({ TypeId })).find(sameAs(id)), GONE),
};
