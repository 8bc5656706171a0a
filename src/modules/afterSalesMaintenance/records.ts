import type { ErpFile, FilesRoot } from '@/api/fileGroups';

/** A device as its code names it. */
export interface Device {
  matId: string;
  matCode: string;
  matName: string;
  spec: string;
  barCode: string;
}

/** The device that a request or a receipt is about. */
export interface Product {
  /** Known only where the device's code was read. */
  productId?: string;
  productCode?: string;
  productName?: string;
  productSpec?: string;
  productBarCode?: string;
}

/** What somebody reports. */
export interface RepairRequest extends Product {
  id: string;
  /** 1 held, 2 submitted, 3 accepted, 4 being worked on, 5 finished. */
  applyState?: number;
  /** 3 says that a submitted one was refused. */
  handleStatus?: number;
  /** "2027-03-09 08:12:40". */
  billDate?: string;
  memo?: string;
  cusShortName?: string;
  cusContactName?: string;
  cusContactPhone?: string;
  cusAddress?: string;
  isAppraised?: boolean;
  files?: ErpFile[] | null;
}

/** Whether a record is sent for good or only kept. */
export const SUBMIT = 1;
export const HOLD = 2;
interface Saved {
  commitAndWaiting: typeof SUBMIT | typeof HOLD;
  uploadFiles?: FilesRoot;
}

export type RepairRequestEdit = Saved &
  Omit<RepairRequest, 'id' | 'applyState' | 'handleStatus' | 'billDate' | 'isAppraised' | 'files'> & {
    id?: string;
    cusName?: string;
  };

/** The `priority` of an order that can't wait. */
export const URGENT = 2;

/** A work order: somebody is sent to a customer. It names no state; the lists know it. */
export interface ServiceJob {
  id: string;
  /** Its number. */
  code?: string;
  /** What kind of service is wanted. */
  serviceType?: string;
  /** 2 is urgent. */
  priority?: number;
  cusShortName?: string;
  cusContactName?: string;
  cusContactPhone?: string;
  cusAddress?: string;
  billDate?: string;
  /** What is to be repaired, and what the dispatcher adds. */
  demand?: string;
  memoToOperator?: string;
}

/** What the engineer found and did, and what it cost. */
export interface Receipt extends Product {
  id?: string;
  faultTypeId?: string;
  faultTypeName?: string;
  faultMemo?: string;
  handleMemo?: string;
  isOverdue?: boolean;
  isNeedMat?: boolean;
  matAmount?: number;
  serviceAmount?: number;
  otherAmount?: number;
  cusAmount?: number;
  /** The sum of materials, service and other costs. */
  amount?: number;
  files?: ErpFile[] | null;
}
export type ReceiptEdit = Saved & Omit<Receipt, 'files'> & { jobId: string };

export interface FaultType {
  id: string;
  name: string;
}

export interface ServiceGrade {
  id: string;
  name: string;
  score: number;
}

export interface Evaluation {
  gradeName?: string;
  memo?: string;
}
