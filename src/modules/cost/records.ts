/** The records of the expense service, by its own names. */

export interface Invoice {
  id?: string;
  /** 0 another paper, 1 a special VAT invoice, 2 an ordinary one. */
  invoiceType?: number;
  invoiceNo: string;
  invoiceAmount: number | string;
  taxAmount?: number | string;
  invoiceDate: string;
  invoiceImageUrl?: string | null;
}

export interface Mileage {
  id: string;
  mileageSubsidyId?: string;
  getOnTime?: string;
  reasonDesc?: string;
  actualMileage?: number;
  referenceMileage?: number;
  subsidyAmount?: number;
  getOnAddress?: string;
  getOffAddress?: string;
  allocates?: { projectId?: string; projectName?: string; projectCode?: string; allocateAmount?: number }[] | null;
}

export interface Attachment {
  id?: string;
  fileName: string;
  fileUrl: string;
  fileSize?: number;
}

/** One cost. Lists and claims may leave out its invoices. */
export interface Expense {
  id: string;
  /** Its id where it stands in a claim; `id` is then the row's own. */
  personalExpenseId?: string;
  code?: string;
  feeItemId: string;
  feeItemName?: string;
  occurDate: string;
  currencyId: string;
  currencyCode?: string;
  exchangeRate?: number | string | null;
  totalAmount: number | string;
  ownerUserId: string;
  ownerUserName?: string;
  projectId?: string | null;
  projectName?: string;
  isReplace?: boolean;
  replaceReason?: string;
  reasonDesc?: string;
  allocateType?: number;
  /** 1: a claim holds it. */
  orderStatus?: number;
  mileages?: Mileage[] | null;
  invoices?: Invoice[] | null;
  attachments?: Attachment[] | null;
}

interface JointUser {
  jointUserId: string;
  jointName: string;
}

/** A claim: some expenses, handed in together. */
export interface Order {
  id: string;
  code?: string;
  reason?: string;
  applicantUserId?: string;
  applicantUserName?: string;
  deptId?: string | null;
  deptName?: string;
  /** 0 back to the applicant, 1 to somebody whom the company pays. */
  reimburseType?: number;
  payeeId?: string | null;
  payeeName?: string;
  relateProjectId?: string | null;
  relateProjectName?: string;
  relateTravelOrderId?: string | null;
  remark?: string;
  auditStatus?: number | null;
  orderStatus?: number | null;
  totalReimburseAmount?: number | null;
  amount?: number | null;
  creationTime?: string;
  expenses?: Expense[] | null;
  invoices?: Invoice[] | null;
  jointUsers?: JointUser[] | null;
}

export interface Loan {
  id: string;
  borrowNo: string;
  borrowReason?: string;
  borrowAmount?: number;
  actualRepayAmount?: number;
  remainRepayAmount?: number;
  borrowUserName?: string;
  expectedRepayDate?: string;
  creationTime?: string;
  relateProjectName?: string;
  paymentAccountName?: string;
  remark?: string;
  /** 0 as long as nobody has paid it out. */
  documentStatus: number;
  /** 2: all of it came back. */
  repayStatus?: number;
  repayRecords?: { id: string; repayDate?: string; creationTime?: string; repayAmount?: number }[] | null;
}

export interface Summary {
  userId: string;
  userName: string;
  currentMonth?: { month: string; amount?: number; lastMonthAmount?: number };
}
