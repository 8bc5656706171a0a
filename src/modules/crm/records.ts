/** What the CRM back end keeps, as far as its screens read it. */

export type { AuditNode } from '@/components/claims/ApprovalLog';

/** An entry of a choice list. */
export interface Choice {
  id: string;
  text: string;
  code?: string;
}
export interface Industry {
  id: string;
  code: string;
  name: string;
  children?: Industry[];
}
export interface Tag {
  id: string;
  name: string;
  tagGroupId?: string;
  colorName?: string;
}
export interface TagGroup {
  id: string;
  groupName: string;
  /** False where only one of its tags may be chosen. */
  isMultiple?: boolean;
  colorName: string;
  tagList: Tag[];
}

/** Somebody who uses the CRM. */
export interface CrmPerson {
  id: string;
  realName: string;
  phoneNumber?: string;
  deptId?: string;
  deptTitle?: string;
  /** False for staff outside sales. */
  isSale?: boolean;
  /** Yuan that an intent confirmation form earns this person. */
  amount?: number;
}
/** A person (type 9) of the staff tree, or what holds people: a department (type 0), the company. */
export interface StaffNode {
  id: string;
  text: string;
  type: number;
  children?: StaffNode[];
  userId?: string;
  phoneNumber?: string;
  parentId?: string;
  deptTitle?: string;
  isSale?: boolean;
}

/** A file of the CRM; its address is the back end's, then its path. */
export interface StoredFile {
  id: string;
  filePath: string;
  fileName: string;
  /** With its dot. */
  suffix: string;
  categoryName?: string;
  byteLength?: number;
  creatorName?: string;
  creationTime?: string;
}

/** How somebody at a customer can be reached, as it stands in every record that names one. */
export interface ContactFields {
  name?: string;
  positionDictCode?: string;
  positionDictName?: string;
  phone?: string;
  wechat?: string;
  email?: string;
  qq?: string;
}
export interface MainContact extends ContactFields {
  id: string;
}
/** A contact of a customer, or a stakeholder of a lead or opportunity. */
export interface Contact extends MainContact {
  stakeholderId?: string;
  picUrl?: string;
  tags?: Tag[];
  birthday?: string;
  isMain?: boolean;
}

export interface CustomerFields {
  /** 0 potential, 5 intending, 10 closed, 15 lost. */
  intentionStatus?: number;
  name: string;
  shortName?: string;
  dept?: string;
  deptName?: string;
  categoryId?: string;
  categoryName?: string;
  sourceId?: string;
  sourceName?: string;
  scale?: string;
  annualOutput?: string | number;
  companyProfile?: string;
  legalMan?: string;
  registeredCapital?: string | number;
  establishTime?: string;
  bankDeposit?: string;
  accountName?: string;
  accountOpening?: string;
  dutyParagraph?: string;
  demand?: string;
  mainBusiness?: string;
  chargeId?: string;
  chargeName?: string;
  industryCode?: string;
  industryName?: string;
  area?: string;
  address?: string;
  latitude?: string;
  longitude?: string;
  tags?: Tag[];
  econKind?: string;
  providerName?: string;
  providerPhone?: string;
  picUrl?: string;
}
export interface Customer extends CustomerFields {
  id: string;
  code?: string;
  intentionStatusStr?: string;
  finalFollowTime?: string;
  /** The main contact, where the customer brings it along. */
  firstContact?: string;
  departmentPosition?: { code?: string; text?: string };
  phone?: string;
  wechat?: string;
  email?: string;
  qq?: string;
}
/** A row of the customer lists: the customer with its main contact. */
export interface CustomerRow extends Customer, Omit<ContactFields, 'name'> {
  contactName?: string;
}
export interface CustomerDetail {
  customerInfoListOutputDto: Customer;
  customerContactStakeholderDto?: MainContact | null;
}

export interface Lead {
  id: string;
  name: string;
  describe?: string;
  status?: string;
  statusName?: string;
  source?: string;
  sourceName?: string;
  customerid?: string;
  customername?: string;
  chargeId?: string;
  chargeName?: string;
  dept?: string;
  deptName?: string;
  area?: string;
  address?: string;
  tags?: Tag[];
  providerId?: string;
  providerName?: string;
  providerPhone?: string;
  stageId?: string;
  stage?: string;
  lastModificationTime?: string;
  lastFollowTime?: string;
}
export interface LeadDetail {
  clueInfo: Lead;
  customerContactStakeholderDto?: MainContact | null;
}
/** A raw prospect that can become a lead or a customer. */
export interface PotentialInfo {
  id: string;
  customerName: string;
  contactName?: string;
  /** One text that may hold several numbers. */
  phone?: string;
  email?: string;
  describe?: string;
  sourceName?: string;
  sourceOper?: string;
  sourceOperId?: string;
  sourcePhone?: string;
  /** Set when the company is a customer already. */
  customerInfoId?: string;
  receiveTime?: string;
}

export interface Opportunity {
  id: string;
  name: string;
  statusName?: string;
  offerStatusName?: string;
  customerid?: string;
  customername?: string;
  dept?: string;
  deptName?: string;
  estimateprice?: string | number;
  winrate?: string | number;
  area?: string;
  address?: string;
  location?: string;
  source?: string;
  sourceName?: string;
  stageId?: string;
  stage?: string;
  tags?: Tag[];
  providerName?: string;
  providerPhone?: string;
  principalId?: string;
  principal?: string;
  principalUser?: { id: string; name?: string };
  lastFollowerTime?: string;
  finalOffer?: string;
}
export interface OpportunityDetail {
  opportunityInfo: Opportunity;
  customerContactStakeholderDto?: MainContact | null;
}

export interface FollowRecord {
  id: string;
  reporterDateName: string;
  /** Address of the reporter's picture. */
  image?: string;
  operName: string;
  recentlyFollowWayName?: string;
  followResult?: string;
  files?: StoredFile[];
}
/** A plan as a customer's, lead's or opportunity's own list shows it. */
export interface PlanRow {
  id: string;
  content: string;
  planStartTime?: string;
  planEndTime?: string;
  contactName?: string;
  recentlyFollowWayName?: string;
  operNames?: string;
}
export interface TeamMember {
  id: string;
  deptTitle?: string;
  memberName: string;
  isChargeName?: string;
  creationTime?: string;
}
export interface SalesMember {
  operatorId: string;
  realName: string;
  deptId?: string;
  deptTitle?: string;
}
/** A time during which a customer belonged to somebody. */
export interface Ownership {
  id: string;
  deptName?: string;
  memberName?: string;
  startTime?: string;
  endTime?: string;
}

/** An intent confirmation form: an opportunity is expected to close. */
export interface IntentForm {
  id: string;
  strLaunchDate?: string;
  initiator?: string;
  opportunityName?: string;
  customerName?: string;
  /** Ten thousand yuan. */
  amount?: string | number;
  /** Yuan. */
  rewardAmount?: string | number;
  sqUserName?: string;
  auditStatusName?: string;
  memo?: string;
  /** 1 waits for a presales person, 2 has one. */
  allot?: number;
}
export interface Product {
  id: string;
  intangibleAssetName: string;
  category?: string;
  productClass?: string;
  industry?: string;
}

export interface CrmMessage {
  id: string;
  isRead: boolean;
  msgTitle: string;
  msgContent: string;
  /** How old it is, in words. */
  fromNow: string;
}

/** A company of the public register, as the customer's name suggests it. */
export interface Enterprise {
  name: string;
  keyNo?: string;
  creditCode?: string;
}
/** What the register knows of a company. */
export interface Registration {
  registeredCapital?: string | number;
  econKind?: string;
  personScope?: string;
  scope?: string;
  operName?: string;
  contactInfoPutDtos?: { name?: string; phone?: string; email?: string }[];
  bankInfo?: { bank?: string; bankAccount?: string; name?: string; creditCode?: string };
}

/** What the search over customers, leads and opportunities finds. */
export interface RelationRow {
  name: string;
  /** 0 a customer, 1 a lead, 2 an opportunity. */
  type: number;
  typeName: string;
  typeId: string;
}
