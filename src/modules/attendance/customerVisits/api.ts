import { client } from '@/api/client';

/** A contact with a customer, as an employee noted it. */
export interface CustomerVisitRecord {
  id: string;
  name: string;
  /** How the customer was found, and how to reach them. */
  accessWay: string;
  contactWay: string;
  /** This contact and the next one. */
  startTime?: string | null;
  endTime?: string | null;
  customerCharacteristics: string;
  customerDemand: string;
  remark: string;
  /** Paths below the picture server. */
  imgurls?: string[] | null;
  /** Who wrote it. */
  createUserName?: string;
}

const { get, post, all } = client();
const at = (action: string) => `/api/Attendance/${action}`;

/** Contacts with customers. */
export const CustomerVisitApi = {
  /** With an `Id` it changes the record. */
  CreateOrUpdateCustomerInfo: post<FormData>(at('CreateOrUpdateCustomerInfo')),
  /** `Id` is the writer's; without it everybody's records come. */
  GetCustomerInfoList: all<{ Id?: string; StartTime: null; EndTime: null }, CustomerVisitRecord>(
    at('GetCustomerInfoList'),
  ),
  GetCustomerInfo: get<{ guid: string }, CustomerVisitRecord | null>(at('GetCustomerInfo')),
};
