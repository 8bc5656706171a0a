import { crm } from '@/api/CrmApiService';
import { client } from '@/api/client';
import { at, erp } from '../api';

const main = client();

/** A plan, order or project as it is offered, with the fields of its own back end. */
export interface Offered {
  id: string;
}

export interface TravelPath {
  vkBillId: string;
  code?: string;
  /** What the trip was for. */
  jobTaskName?: string;
  startPlaceName: string;
  endPlaceName: string;
  signDate: string;
  signTime?: string;
  /** In kilometres. */
  roadLength?: number;
  /** A document that was submitted pays for it already. */
  isClaimed?: boolean;
  cityName?: string;
}

/** An order by which somebody is sent to a customer. */
export interface ServiceOrder {
  code: string;
  billDate?: string;
  serviceType?: string;
  /** 1 an ordinary one, 2 one of a building project. */
  jobType?: number;
  projectName?: string;
  cusName?: string;
  cusContactName?: string;
  cusContactPhone?: string;
  cusAddress?: string;
  province?: string;
  city?: string;
  county?: string;
  street?: string;
  serviceWay?: string;
  /** 1 ordinary, 2 urgent, 3 slow. */
  priority?: number;
  demand?: string;
}

/** Field work as the attendance has it: an outing ("外勤") or another bill. */
export interface FieldWork {
  vkBillId: string;
  code: string;
  billType: string;
  /** Where it leads. */
  place?: string;
  startTime?: string;
  endTime?: string;
  /** In hours. */
  timeLength?: number;
}

export const RelatedApi = {
  serviceJobInfo: erp.get<{ id: string }, ServiceOrder | null>('/api/ERP/serviceJob/serviceJobInfo'),
  costFollowPlanPage: crm.list<{ filter?: string; BeginDate?: string; EndDate?: string }, Offered>(
    '/api/CRM/expense/costFollowPlanPage',
  ),
  /** The trips to the places where somebody signed in; the days are "2027-03-09". */
  getSignInfos: erp.all<{ tenantId: string; userId: string; startTime: string; endTime: string }, TravelPath>(
    at('getSignInfos'),
  ),
  ExternalGetAllOutInfoList: main.all<
    { tenantId: string; userId: string; startTime: string; endTime: string },
    FieldWork
  >('/api/Attendance/ExternalGetAllOutInfoList'),
};
