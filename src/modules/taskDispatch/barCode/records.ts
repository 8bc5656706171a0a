import type { Typed } from '../records';

/** The lists and reports know two states: what is still to be audited, and what was. */
export { APPROVED as AUDITED, WAITING } from '../records';

/** One of the lots whose codes are offered with a scanned one. */
export interface BarCodeItem {
  id: string;
  /** What is printed under the bars. */
  bdCode?: string;
  barCode: string;
  image?: string | null;
}

/** The job behind a bar code. */
export interface BarCodeInfo {
  barCode: string;
  stepName: string;
  /** 0: whole pieces; 1: measured, with decimals. */
  stepType: number;
  /** How much the code stands for. */
  maxNumber: number;
  /** Goes back with the report. */
  isTask: boolean;
  barCodeList?: BarCodeItem[] | null;
}

export interface WorkGroup {
  id: string;
  groupName: string;
  image?: string | null;
}

/** A place of a work group, with its share of what the group makes. */
export interface Station {
  stationName: string;
  /** In percent. */
  rate: number;
  personId?: string | null;
  realName?: string | null;
  workNumberOrTime?: Typed;
}

/** Who has made how much. */
export interface Maker {
  personId?: string | null;
  /** Reports for the team. */
  isLeader: boolean;
  workNumber?: Typed;
  badNumber?: Typed;
  badPrice?: Typed;
  stationName?: string;
  rate?: number;
}

export interface NewCodeReport {
  barCode: string | null;
  jobName: string;
  isTask: boolean;
  isAve: boolean;
  /** Of a team in average: among how many it shares what it has made. */
  aveNumber?: Typed;
  workNumber?: Typed;
  badNumber?: Typed;
  badPrice?: Typed;
  personList: Maker[];
  workTimeType: number | null;
  maxNumber: number | null;
  /** "2027-03-09 16:30". */
  workDate: string;
}

export interface CodeReportRow {
  workId: string;
  jobName: string;
  stepName: string;
  workPersonName: string;
  /** What kind of working time it was. */
  bgTypeName: string;
  workDate: string;
  badNumber: number;
  number: number;
  /** What is left of the job; of a waiting report in its approver's list, what is to be audited. */
  syNumber: number;
  allNumber: number;
  /** Where it stands, in the server's words. */
  status: string;
}

export interface CodeReport extends Omit<CodeReportRow, 'bgTypeName' | 'number'> {
  state: number;
  stepType: number;
  maxNumber: number;
  workNumber: number;
  badPrice: number;
  workTimeType: number;
  stationName?: string | null;
  /** Of a team in average: among whom it is shared. */
  personList?: { realName: string }[] | null;
  aveNumber?: number | null;
  checkPersonName?: string | null;
  /** Pictures, relative to the server. */
  workAtts?: { fileUrl: string }[] | null;
}

/** A row of a list, which may tell what the report itself leaves out. */
export type ListedReport = Pick<CodeReport, 'workId'> & Partial<CodeReport>;

export interface CodeAudit {
  workId: string;
  isValid: boolean;
  workTimeType: number | null;
  maxNumber: number;
  auditWorkNumber: Typed;
  auditBadNumber?: Typed;
  badPrice?: Typed;
  workDate: string;
}

/** A production order with how far each of its steps has got. */
export interface ScheduledOrder {
  protask: {
    id: string;
    taskCode: string;
    status: number;
    statusName: string;
    orderCode: string;
    styleName: string;
    cusName: string;
    deliveryDate: string;
    number: number;
    overNumber: number;
  };
  taskdetaillist: ScheduledStep[];
}

export interface ScheduledStep {
  stepName: string;
  number: number;
  overNumber: number;
  /** How far it is, in the server's words. */
  status: string;
  bdCode: string;
  /** Where it goes next. */
  memo: string;
}
