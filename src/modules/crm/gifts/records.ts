/** A present that somebody handed to a customer's people; the approver decides about it. */
export interface Gift {
  id: string;
  /** "2027-03-09". */
  givDate?: string;
  customerId?: string;
  customerName?: string;
  /** Who received it, joined by commas in the same order. */
  debitContactIds?: string;
  debitContactNames?: string;
  sendOperId?: string;
  sendOperName?: string;
  sendDeptId?: string;
  sendDeptTitle?: string;
  giftName?: string;
  giftQuantity?: string;
  giftValue?: string;
  remark?: string;
  /** 0 and 1 waiting, 2 and 4 refused, 3 passed; `auditStatusSrt` says it. */
  auditStatus?: number;
  auditStatusSrt?: string;
  /** Paths of its photos; only the single record has them. */
  giftPictures?: string[] | null;
}
