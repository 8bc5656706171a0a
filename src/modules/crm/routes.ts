import { route } from '@/navigation/route';
import { expenseRoutes } from './expenses/routes';
import type { Relation } from './parts/relation';
import { planRoutes } from './plans/routes';
import type { CustomerRow, IntentForm, Opportunity, PotentialInfo, Product } from './records';
import { salesRoutes } from './salesRoutes';

const customerDetail = route<{
  /** With whose it was where it was opened; of a pool's usually nobody's. */
  item: { id: string; chargeId?: string };
  /** The tab of the customer list it was opened from: 0 one's own, 1 the subordinates', 2 the blue sea, 3 the public pool. */
  position?: number;
  section?: string;
}>({ title: '客户详情', screen: () => import('./customers/CustomerDetail'), example: { item: { id: 'c1' } } });

/** The record to which somebody is added. */
interface Association {
  id: string;
  name: string;
  customerid?: string;
  customername?: string;
}

/** The CRM: customers, and how a lead becomes a deal. One folder for each thing that people do. */
export const routes = {
  CrmLogin: route({ title: '', screen: () => import('./CrmLogin') }),

  // Customers
  Customer: route<{ tab?: string } | undefined, CustomerRow>({
    title: '客户',
    screen: () => import('./customers/Customer'),
  }),
  /** One's own customers, with `all` all that one may see, of whom `owner` narrows them down to somebody's. */
  CustomerSelect: route<
    { title?: string; all?: boolean; owner?: { id: string; name: string } } | undefined,
    CustomerRow
  >({
    title: '客户选择',
    screen: () => import('./customers/CustomerSelect'),
  }),
  /** With the `id` of the customer that is changed, or the potential information that becomes one. */
  CustomerAdd: route<{ id?: string; latentItem?: PotentialInfo } | undefined>({
    title: '添加客户',
    screen: () => import('./customers/CustomerAdd'),
  }),
  CustomerDetail: customerDetail,
  CrmCustomerDetail: customerDetail,

  CrmRelationSelect: route<undefined, Relation>({
    title: '关联目标',
    screen: () => import('./parts/CrmRelationSelect'),
  }),

  // People at the customer, and what was talked about
  TrackStakeholderAdd: route<{
    /** 1 a customer's contact; the people whom a lead (5) or an opportunity (6) concerns. */
    selectObjects: 1 | 5 | 6;
    item: Association;
  }>({
    title: '添加联系人',
    screen: () => import('./contacts/TrackStakeholderAdd'),
    example: {
      selectObjects: 1,
      item: { id: 'c1', name: '恒越机电有限公司', customerid: 'c1', customername: '恒越机电有限公司' },
    },
  }),
  CrmFollowRecord: route<{ customer: { id: string; name: string } }>({
    title: '跟进记录',
    screen: () => import('./contacts/CrmFollowRecord'),
    example: { customer: { id: 'c1', name: '恒越机电有限公司' } },
  }),

  // Leads
  TrackList: route<{ tab?: string } | undefined>({ title: '线索', screen: () => import('./leads/TrackList') }),
  TrackListDetail: route<{ id: string; section?: string }>({
    title: '线索详情',
    screen: () => import('./leads/TrackListDetail'),
    example: { id: 'l1' },
  }),
  /** With the `id` of the lead that is changed, or the potential information that becomes one. */
  TrackAdd: route<{ id?: string; latentItem?: PotentialInfo } | undefined>({
    title: '添加线索',
    screen: () => import('./leads/TrackAdd'),
  }),
  CrmClueRegister: route({ title: '线索登记', screen: () => import('./clueRegister/CrmClueRegister') }),
  CrmClueRegisterDetail: route<{ id: string }>({
    title: '登记详情',
    screen: () => import('./clueRegister/CrmClueRegisterDetail'),
    example: { id: 'l1' },
  }),
  CrmClueRegisterAdd: route({ title: '登记线索', screen: () => import('./clueRegister/CrmClueRegisterAdd') }),

  // Opportunities
  CrmBusinessList: route<{ tab?: string } | undefined>({
    title: '商机',
    screen: () => import('./opportunities/CrmBusinessList'),
  }),
  CrmBusinessDetail: route<{ id: string; section?: string }>({
    title: '商机详情',
    screen: () => import('./opportunities/CrmBusinessDetail'),
    example: { id: 'b1' },
  }),
  /** With the `id` of the opportunity that is changed, or of the lead that becomes one. */
  CrmBusinessAdd: route<{ id?: string; leadId?: string } | undefined>({
    title: '添加商机',
    screen: () => import('./opportunities/CrmBusinessAdd'),
  }),

  CrmOfferRequest: route<{ id: string }>({
    title: '申请报价',
    screen: () => import('./opportunities/CrmOfferRequest'),
    example: { id: 'b1' },
  }),

  // Intent confirmation forms: a deal is expected
  CrmIntentConfirmationForm: route({
    title: '意向确认单',
    screen: () => import('./intentForms/CrmIntentConfirmationForm'),
  }),
  CrmIntentConfirmationFormDetail: route<{ id: string; sqUserName?: string }>({
    title: '确认单详情',
    screen: () => import('./intentForms/CrmIntentConfirmationFormDetail'),
    example: { id: 'y1', sqUserName: '赵海涛' },
  }),
  CrmIntentConfirmationFormAdd: route({
    title: '发起意向确认',
    screen: () => import('./intentForms/CrmIntentConfirmationFormAdd'),
  }),
  CrmIntentConfirmationFormDetailForApprove: route<{ item: { id: string }; isCanBeApproved?: boolean }>({
    title: '意向确认审批',
    screen: () => import('./intentForms/CrmIntentConfirmationFormDetailForApprove'),
    example: { item: { id: 'y5' }, isCanBeApproved: true },
  }),
  CrmOpportunitySelect: route<undefined, Opportunity>({
    title: '选择商机',
    screen: () => import('./intentForms/CrmOpportunitySelect'),
  }),
  CrmProductSelect: route<undefined, Product>({
    title: '选择销售产品',
    screen: () => import('./intentForms/CrmProductSelect'),
  }),
  CrmIntentAllot: route({ title: '意向分配', screen: () => import('./intentForms/CrmIntentAllot') }),
  CrmIntentAllotDetail: route<{ item: Pick<IntentForm, 'id'> }>({
    title: '分配详情',
    screen: () => import('./intentForms/CrmIntentAllotDetail'),
    example: { item: { id: 'y2' } },
  }),

  ...planRoutes,
  ...expenseRoutes,
  ...salesRoutes,

  CrmMessageCenter: route({ title: '销售消息', screen: () => import('./messages/CrmMessageCenter') }),
};
