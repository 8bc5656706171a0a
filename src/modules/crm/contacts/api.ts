import { crm } from '@/api/CrmApiService';

const { post } = crm;

export const ContactApi = {
  customerContactAdd: post<object>('/api/CRM/contact/customerContactAdd'),

  // What was talked about and what is planned, of a customer, a lead or an opportunity
  androidCreateRelateRecord: post<object>('/api/CRM/androidFollowPlan/androidCreateRelateRecord'),
};
