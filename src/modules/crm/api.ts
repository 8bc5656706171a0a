import { crm } from '@/api/CrmApiService';
import type {
  AuditNode,
  Choice,
  Contact,
  ContactFields,
  CrmMessage,
  CrmPerson,
  CustomerDetail,
  CustomerFields,
  CustomerRow,
  Enterprise,
  FollowRecord,
  Industry,
  IntentForm,
  Lead,
  LeadDetail,
  Opportunity,
  OpportunityDetail,
  Ownership,
  PlanRow,
  PotentialInfo,
  Product,
  Registration,
  RelationRow,
  SalesMember,
  StaffNode,
  StoredFile,
  TagGroup,
  TeamMember,
} from './records';

const { get, post, load, list, postGet, postList } = crm;
const at = (path: string) => `/api/CRM/${path}`;

type ById = { id: string };
/** Asks for a list whole. */
type Whole = { pagingSearchClose: true };
interface Rows<Row> {
  rows: Row[];
  total?: number;
}

export interface CustomerQuery {
  /** 1 one's own, 10 the subordinates', 6 the blue sea, 5 the public pool; all customers without it. */
  targetStatus?: number;
  intentionStatus?: number[];
  name?: string;
  categoryIds?: string[];
  industryCodes?: string[];
  areas?: string[];
  chargeIds?: string[];
  beginDate?: string;
  endDate?: string;
  tagIds?: string[];
}

/** A contact as the customer's save takes it. */
export interface ContactEdit extends ContactFields {
  id?: string;
  customerId?: string;
  customerName?: string;
  isMain?: boolean;
}
export interface CustomerBody {
  customerInfoEdit: CustomerFields & { id?: string; code?: string };
  pcOrApp: 1;
  customerContactEditDtos?: ContactEdit[];
}

/** How a record names the group that its new files were uploaded into. */
export interface FilesRoot {
  /** 0 a new record, 2 one that is changed. */
  mode: 0 | 2;
  oldFkId: string;
  fkId?: string;
  fileSource: 13;
  groupNames: 'file';
  time?: string;
}

export interface LeadQuery {
  filter?: string;
  status?: string[];
  customername?: string;
  chargeId?: { id: string; name: string }[];
  startCreationTime?: string;
  endCreationTime?: string;
  tagIds?: string[];
}
export interface LeadBody {
  clueEdit: Partial<Lead> & { chargeUser?: { id?: string; name?: string } };
  customerContactEditDto?: ContactEdit & { associationId?: string; selectObjects?: 1 };
}

export interface OpportunityQuery {
  pagingSearchClose?: true;
  status?: number;
  name?: string;
  customerName?: string;
  stages?: string[];
  principalIds?: string[];
  startCreationTime?: string;
  endCreationTime?: string;
  tagIds?: string[];
  filter?: string;
}
export interface OpportunityBody {
  opportunityEdit: Partial<Opportunity> & { clueId?: string; clueName?: string };
  customerContactEditDto?: ContactEdit;
}

export interface IntentFormQuery {
  customerName?: string;
  opportunityName?: string;
  initiator?: string;
}

/** What the CRM's own screens ask of it. */
export const CrmApi = {
  // Customers
  getCustomerInfoListPaged: list<CustomerQuery, CustomerRow>(at('customer/getCustomerInfoListPaged')),
  customerInfo: post<CustomerBody>(at('customer/customerInfo')),
  customerInfo2: post<CustomerBody>(at('customer/customerInfo2')),
  potentialCustomer: post<{ id: string; customerEdit: CustomerBody }>(at('customer/potentialCustomer')),
  getVerifyByName: get<Enterprise, Registration | null>(at('customer/getVerifyByName')),
  pageList: get<{ name: string }, { result?: Enterprise[] } | null>(at('customer/pageList')),
  customerInfoFirst: get<ById, CustomerDetail>(at('customer/customerInfoFirst')),
  getCustomerInfoPageOutput: get<{ filter?: string }, Rows<RelationRow>>(at('customer/getCustomerInfoPageOutput')),
  customerDistribution: post<{
    customerIds: string[];
    chargeId: string;
    chargeName: string;
    dept?: string;
    deptName?: string;
  }>(at('customer/customerDistribution')),
  /** Claims customers of a pool, with their leads. */
  customerReceive: post<string[]>(at('customer/customerReceive')),
  /** In spite of its name it adds salespeople to a customer. */
  returnHighSeas: post<(SalesMember & { relationId: string; relationName: string; relationSaleType: 0 })[]>(
    at('customer/returnHighSeas'),
  ),
  relationSales: get<{ relationId: string }, SalesMember[]>(at('customer/relationSales')),
  returnHighSeasAppServer_returnHighSeas: post<{
    applyId?: string;
    applyName?: string;
    applyTime: string;
    reason: string;
    isCommit: true;
    returnHighSeasCustomerEdits: { customerId: string; customerName: string }[];
  }>(at('returnHighSeas/returnHighSeas')),
  chargeLogList: get<ById, Ownership[]>(at('customer/chargeLogList')),
  clueInfoForCustomer: get<ById, Lead[]>(at('customer/clueInfoForCustomer')),
  opportunityInfoForCustomer: get<ById, Opportunity[]>(at('customer/opportunityInfoForCustomer')),
  affiliateCompanies: get<ById, Enterprise[]>(at('customer/affiliateCompanies')),
  visitFrequency: get<ById, { intervalDays: number; remindDays: number } | null>(at('customer/visitFrequency')),
  setVisitFrequency: post<{ id: string; intervalDays: number; remindDays: number }>(at('customer/setVisitFrequency')),

  // Contacts of customers, stakeholders of leads and opportunities
  customerContactAdd: post<object>(at('contact/customerContactAdd')),
  customerContactSelect: get<{ customerId: string }, Rows<Contact>>(at('contact/customerContactSelect')),
  customerContactStakeholderSelect: get<{ customerId: string; associationId: string }, Rows<Contact>>(
    at('contact/customerContactStakeholderSelect'),
  ),
  batchStakeholder: post<string[]>(at('contact/batchStakeholder')),

  // Leads and potential information
  getPaged: postList<LeadQuery & { targetStatus: number }, Lead>(at('clue/getPaged')),
  getPagedTypeCount: postGet<LeadQuery & { isViewedAll?: boolean }, { targetStatusName: string; total: number }[]>(
    at('clue/getPagedTypeCount'),
  ),
  potentialCluePaged: list<
    { CustomerName?: string; ReceiveBeginDate?: string; ReceiveEndDate?: string; IsViewedAll?: boolean },
    PotentialInfo
  >(at('clue/potentialCluePaged')),
  clueCreateOrUpdate: post<LeadBody>(at('clue/clueCreateOrUpdate')),
  potentialClue: post<{ id: string; clueInfoEdit: LeadBody }>(at('clue/potentialClue')),
  upInvalidIdentifier: post<ById>(at('clue/upInvalidIdentifier')),
  crmClueDetailById: get<ById, LeadDetail>(at('clue/crmClueDetailById')),
  clueRegisterPaged: list<{ name?: string }, Lead>(at('clueRegister/getPaged')),
  getClueRegisterDetail: get<ById, LeadDetail>(at('clueRegister/getClueRegisterDetail')),
  clueRegisterCreate: post<LeadBody>(at('clueRegister/create')),

  // Opportunities
  getOpportunityPage: list<OpportunityQuery, Opportunity>(at('opportunity/getOpportunityPage')),
  opportunityCreateOrUpdate: post<OpportunityBody>(at('opportunity/opportunityCreateOrUpdate')),
  opportunityById: get<ById, OpportunityDetail>(at('opportunity/opportunityById')),
  opportunityReceive: post<string[]>(at('opportunity/opportunityReceive')),
  submitOfferStatus: post<{ infos: { id: string; name: string }[]; offerTime: string; remark?: string }>(
    at('opportunity/submitOfferStatus'),
  ),

  // Intent confirmation forms
  letterOfIntentPaged: list<IntentFormQuery, IntentForm>(at('letterOfIntent/getPaged')),
  letterOfIntentCreate: post<object>(at('letterOfIntent/letterOfIntentCreate')),
  letterOfIntentInfo: get<ById, IntentForm>(at('letterOfIntent/letterOfIntentInfo')),
  getLetterOfIntentAllotPage: get<IntentFormQuery & Whole & { allot: number }, Rows<IntentForm>>(
    at('letterOfIntent/getLetterOfIntentAllotPage'),
  ),
  letterOfIntentAllot: post<{ ids: string[]; sqUserId: string; sqUserName: string }>(
    at('letterOfIntent/letterOfIntentAllot'),
  ),
  getProductionPaged: list<{ filter?: string }, Product>(at('production/getProductionPaged')),

  // What was talked about and what is planned, of a customer, a lead or an opportunity
  androidCreateRelateRecord: post<object>(at('androidFollowPlan/androidCreateRelateRecord')),
  /** `relationType` 0 a customer, 1 a lead, 2 an opportunity. */
  androidGetPlanRecordPage: get<{ relationId: string; relationType: 0 | 1 | 2 }, Rows<FollowRecord>>(
    at('androidFollowPlan/androidGetPlanRecordPage'),
  ),
  followPlanByRelationId: get<{ relationId: string }, PlanRow[]>(at('androidFollowPlan/followPlanByRelationId')),
  relationTeam: get<{ relationId: string }, TeamMember[]>(at('relation/team')),

  // Files. They are uploaded into a temporary group, which the saved record then names.
  controlId: load<string>(at('file/controlId')),
  uploadFileInfos: post<FormData, StoredFile[]>(at('file/uploadFileInfos')),
  delayFileInfo: post<{ id: string; tmpId: string }>(at('file/delayFileInfo')),
  /** The files of a record. */
  fileInfos: get<ById, StoredFile[]>(at('file/fileInfos')),

  // Approvals
  auditDetail: get<ById, { nodes?: AuditNode[] } | null>(at('audit/auditDetail')),
  auditMultiCombineBiz: post<{ businessIds: string[]; isPass: boolean; remark: string }>(
    at('audit/auditMultiCombineBiz'),
  ),

  // Messages
  messagePaged: list<{ isRead?: boolean; OperatorGuid: string }, CrmMessage>(at('message/messagePaged')),
  setSingleMsgIsRead: post<{ msgId: string; userId: string }>(at('message/setSingleMsgIsRead')),
  allMessageRead: post<{ userID: string }>(at('message/allMessageRead')),

  // People
  /** The members of one's own department, or those whom one leads. */
  comboPageList: get<Whole, Rows<CrmPerson>>(at('operator/comboPageList')),
  underOpertorComboPage: load<Rows<CrmPerson>>(at('operator/underOpertorComboPage')),
  deptOperatorTree: load<StaffNode[]>(at('operator/deptOperatorTree')),
  deptNormalTree: load<StaffNode[]>(at('operator/deptNormalTree')),
  operatorHeadInfo: get<ById, CrmPerson>(at('operator/operatorHeadInfo')),

  // Choice lists
  customerCategoryCombo: load<Choice[]>(at('combo/customerCategoryCombo')),
  customerIndustryCombo: load<Choice[]>(at('combo/customerIndustryCombo')),
  customerIndustryTree: load<Industry[]>(at('combo/customerIndustryTree')),
  customerSourceCombo: load<Choice[]>(at('combo/customerSourceCombo')),
  clueStatusCombo: load<Choice[]>(at('combo/clueStatusCombo')),
  stageCombo: load<Choice[]>(at('combo/stageCombo')),
  followWayCombo: load<Choice[]>(at('combo/followWayCombo')),
  deptPositionCombo: load<Choice[]>(at('combo/deptPositionCombo')),
  tagGroupList: load<TagGroup[]>(at('combo/tagGroupList')),
};
