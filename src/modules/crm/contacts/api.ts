import { crm } from '@/api/CrmApiService';

const { post } = crm;

export const ContactApi = {
  customerContactAdd: post<object>('/api/CRM/contact/customerContactAdd'),
  /** Notes what was talked about with a customer. */
  androidCreateRelateRecord: post<object>('/api/CRM/androidFollowPlan/androidCreateRelateRecord'),
};
