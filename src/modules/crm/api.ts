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

const { get, post, load, list, all, loadAll } = crm;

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
  clueEdit: Partial<Omit<Lead, 'providerId'>> & {
    providerId?: string | null;
    chargeUser?: { id?: string; name?: string };
  };
  customerContactEditDto?: ContactEdit & { associationId?: string; selectObjects?: 1 };
}

export interface OpportunityQuery {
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
  getCustomerInfoPageOutput: all<{ filter?: string }, RelationRow>('/api/CRM/customer/getCustomerInfoPageOutput'),
  /** Claims customers of a pool, with their leads. */
  customerReceive: post<string[]>('/api/CRM/customer/customerReceive'),
  clueInfoForCustomer: all<{ id: string }, Lead>('/api/CRM/customer/clueInfoForCustomer'),
  opportunityInfoForCustomer: all<{ id: string }, Opportunity>('/api/CRM/customer/opportunityInfoForCustomer'),

  // Contacts of customers, stakeholders of leads and opportunities
  customerContactSelect: all<{ customerId: string }, Contact>('/api/CRM/contact/customerContactSelect'),
  customerContactStakeholderSelect: all<{ customerId: string; associationId: string }, Contact>(
    '/api/CRM/contact/customerContactStakeholderSelect',
  ),
  batchStakeholder: post<string[]>('/api/CRM/contact/batchStakeholder'),

  // Leads and potential information
  crmClueDetailById: get<{ id: string }, LeadDetail>('/api/CRM/clue/crmClueDetailById'),

  // Opportunities
  getOpportunityPage: list<OpportunityQuery, Opportunity>('/api/CRM/opportunity/getOpportunityPage'),
  /** The same as one whole list. */
  allOpportunities: all<OpportunityQuery & { pagingSearchClose: true }, Opportunity>(
    '/api/CRM/opportunity/getOpportunityPage',
  ),
  opportunityById: get<{ id: string }, OpportunityDetail>('/api/CRM/opportunity/opportunityById'),

  // What was talked about and what is planned, of a customer, a lead or an opportunity
  /** `relationType` 0 a customer, 1 a lead, 2 an opportunity. */
  androidGetPlanRecordPage: all<{ relationId: string; relationType: 0 | 1 | 2 }, FollowRecord>(
    '/api/CRM/androidFollowPlan/androidGetPlanRecordPage',
  ),
  followPlanByRelationId: all<{ relationId: string }, PlanRow>('/api/CRM/androidFollowPlan/followPlanByRelationId'),
  relationTeam: all<{ relationId: string }, TeamMember>('/api/CRM/relation/team'),

  // Files. They are uploaded into a temporary group, which the saved record then names.
  controlId: load<string>('/api/CRM/file/controlId'),
  uploadFileInfos: post<FormData, StoredFile[]>('/api/CRM/file/uploadFileInfos', { harmless: true }),
  delayFileInfo: post<{ id: string; tmpId: string }>('/api/CRM/file/delayFileInfo'),
  /** The files of a record. */
  fileInfos: all<{ id: string }, StoredFile>('/api/CRM/file/fileInfos'),

  // Approvals
  auditDetail: get<{ id: string }, { nodes?: AuditNode[] } | null>('/api/CRM/audit/auditDetail'),
  auditMultiCombineBiz: post<{ businessIds: string[]; isPass: boolean; remark: string }>(
    '/api/CRM/audit/auditMultiCombineBiz',
  ),

  // People
  /** The members of one's own department, or those whom one leads. */
  comboPageList: all<{ pagingSearchClose: true }, CrmPerson>('/api/CRM/operator/comboPageList'),
  underOpertorComboPage: loadAll<CrmPerson>('/api/CRM/operator/underOpertorComboPage'),
  deptOperatorTree: loadAll<StaffNode>('/api/CRM/operator/deptOperatorTree'),
  deptNormalTree: loadAll<StaffNode>('/api/CRM/operator/deptNormalTree'),
  operatorHeadInfo: get<{ id: string }, CrmPerson>('/api/CRM/operator/operatorHeadInfo'),

  // Choice lists
  customerIndustryCombo: loadAll<Choice>('/api/CRM/combo/customerIndustryCombo'),
  customerSourceCombo: loadAll<Choice>('/api/CRM/combo/customerSourceCombo'),
  followWayCombo: loadAll<Choice>('/api/CRM/combo/followWayCombo'),
  deptPositionCombo: loadAll<Choice>('/api/CRM/combo/deptPositionCombo'),
  tagGroupList: loadAll<TagGroup>('/api/CRM/combo/tagGroupList'),

  // What one sells with
  hardwareCategoryAssets: all<{ filter: string }, HardwareGroup>('/api/CRM/androidSales/hardwareCategoryAssets'),
  documentCategoryAssetTree: get<{ filter: string }, DocumentTreeAnswer>(
    '/api/CRM/androidSales/documentCategoryAssetTree',
  ),
};
