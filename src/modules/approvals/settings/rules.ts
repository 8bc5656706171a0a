type Id = string | number;

export interface Person {
  id: Id;
  name: string;
  departmentId?: Id;
  departmentName?: string;
}
export interface CodedOption {
  code: string;
  name: string;
}

/** What an approver chooses from. */
export interface ApprovalSettingsOptions {
  persons?: Person[] | null;
  departments?: { id: Id; name: string }[] | null;
  businessTypes?: CodedOption[] | null;
  permissions?: CodedOption[] | null;
  thresholdActions?: CodedOption[] | null;
}

/** Who stands in for an approver for a while. */
export interface ApprovalDelegate {
  id: Id;
  version?: number;
  ownerId: Id;
  ownerName?: string;
  delegateId: Id;
  delegateName?: string;
  /** None means all. */
  departmentIds?: Id[] | null;
  personIds?: Id[] | null;
  businessTypes?: string[] | null;
  permissions?: string[] | null;
  /** Local times such as "2027-03-09T00:00:00". */
  startTime?: string;
  endTime?: string;
  remark?: string;
  status?: string;
  /** False once it has been stopped. */
  enabled?: boolean;
}

/** Up to which amount an approver decides alone, in yuan. */
export interface ApprovalThreshold {
  id: Id;
  version?: number;
  approverId?: Id;
  approverName?: string;
  departmentName?: string;
  singleLimit?: number;
  monthlyLimit?: number;
  currentMonthApprovedAmount?: number;
  overLimitAction?: string;
  enabled?: boolean;
}

export interface ApprovalSettingChange {
  id: Id;
  settingType: string;
  operation: string;
  settingId: Id;
  operatorName?: string;
  changeTime?: string;
  beforeJson?: string;
  afterJson?: string;
}
