import { crm } from '@/api/CrmApiService';
import type { DocumentTreeAnswer, HardwareGroup } from './knowledge/records';
import type {
  AuditNode,
  Choice,
  Contact,
  ContactFields,
  CrmPerson,
  CustomerDetail,
  CustomerRow,
  FollowRecord,
  Lead,
  LeadDetail,
  Opportunity,
  OpportunityDetail,
  PlanRow,
  RelationRow,
  StaffNode,
  StoredFile,
  TagGroup,
  TeamMember,
} from './records';

const { get, post, load, list } = crm;

export interface Rows<Row> {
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

/** What the CRM's own screens ask of it. */
export const CrmApi = {
  // Customers
  getCustomerInfoListPaged: list<CustomerQuery, CustomerRow>('/api/CRM/customer/getCustomerInfoListPaged'),
  customerInfoFirst: get<{ id: string }, CustomerDetail>('/api/CRM/customer/customerInfoFirst'),
  getCustomerInfoPageOutput: get<{ filter?: string }, Rows<RelationRow>>('/api/CRM/customer/getCustomerInfoPageOutput'),
  /** Claims customers of a pool, with their leads. */
  customerReceive: post<string[]>('/api/CRM/customer/customerReceive'),
  clueInfoForCustomer: get<{ id: string }, Lead[]>('/api/CRM/customer/clueInfoForCustomer'),
  opportunityInfoForCustomer: get<{ id: string }, Opportunity[]>('/api/CRM/customer/opportunityInfoForCustomer'),

  // Contacts of customers, stakeholders of leads and opportunities
  customerContactSelect: get<{ customerId: string }, Rows<Contact>>('/api/CRM/contact/customerContactSelect'),
  customerContactStakeholderSelect: get<{ customerId: string; associationId: string }, Rows<Contact>>(
    '/api/CRM/contact/customerContactStakeholderSelect',
  ),
  batchStakeholder: post<string[]>('/api/CRM/contact/batchStakeholder'),

  // Leads and potential information
  crmClueDetailById: get<{ id: string }, LeadDetail>('/api/CRM/clue/crmClueDetailById'),

  // Opportunities
  getOpportunityPage: list<OpportunityQuery, Opportunity>('/api/CRM/opportunity/getOpportunityPage'),
  opportunityById: get<{ id: string }, OpportunityDetail>('/api/CRM/opportunity/opportunityById'),

  // What was talked about and what is planned, of a customer, a lead or an opportunity
  /** `relationType` 0 a customer, 1 a lead, 2 an opportunity. */
  androidGetPlanRecordPage: get<{ relationId: string; relationType: 0 | 1 | 2 }, Rows<FollowRecord>>(
    '/api/CRM/androidFollowPlan/androidGetPlanRecordPage',
  ),
  followPlanByRelationId: get<{ relationId: string }, PlanRow[]>('/api/CRM/androidFollowPlan/followPlanByRelationId'),
  relationTeam: get<{ relationId: string }, TeamMember[]>('/api/CRM/relation/team'),

  // Files. They are uploaded into a temporary group, which the saved record then names.
  controlId: load<string>('/api/CRM/file/controlId'),
  uploadFileInfos: post<FormData, StoredFile[]>('/api/CRM/file/uploadFileInfos', { harmless: true }),
  delayFileInfo: post<{ id: string; tmpId: string }>('/api/CRM/file/delayFileInfo'),
  /** The files of a record. */
  fileInfos: get<{ id: string }, StoredFile[]>('/api/CRM/file/fileInfos'),

  // Approvals
  auditDetail: get<{ id: string }, { nodes?: AuditNode[] } | null>('/api/CRM/audit/auditDetail'),
  auditMultiCombineBiz: post<{ businessIds: string[]; isPass: boolean; remark: string }>(
    '/api/CRM/audit/auditMultiCombineBiz',
  ),

  // People
  /** The members of one's own department, or those whom one leads. */
  comboPageList: get<{ pagingSearchClose: true }, Rows<CrmPerson>>('/api/CRM/operator/comboPageList'),
  underOpertorComboPage: load<Rows<CrmPerson>>('/api/CRM/operator/underOpertorComboPage'),
  deptOperatorTree: load<StaffNode[]>('/api/CRM/operator/deptOperatorTree'),
  deptNormalTree: load<StaffNode[]>('/api/CRM/operator/deptNormalTree'),
  operatorHeadInfo: get<{ id: string }, CrmPerson>('/api/CRM/operator/operatorHeadInfo'),

  // Choice lists
  customerIndustryCombo: load<Choice[]>('/api/CRM/combo/customerIndustryCombo'),
  customerSourceCombo: load<Choice[]>('/api/CRM/combo/customerSourceCombo'),
  followWayCombo: load<Choice[]>('/api/CRM/combo/followWayCombo'),
  deptPositionCombo: load<Choice[]>('/api/CRM/combo/deptPositionCombo'),
  tagGroupList: load<TagGroup[]>('/api/CRM/combo/tagGroupList'),

  // What one sells with
  hardwareCategoryAssets: get<{ filter: string }, HardwareGroup[] | null>(
    '/api/CRM/androidSales/hardwareCategoryAssets',
  ),
  documentCategoryAssetTree: get<{ filter: string }, DocumentTreeAnswer>(
    '/api/CRM/androidSales/documentCategoryAssetTree',
  ),
};
