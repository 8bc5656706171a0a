import type { PickedPerson } from '@/components/form/fields';
import type { Permission } from '@/menus/model';
import { client, type Page } from './client';
import type { UserInfo } from './session';

const { get, list, load, post } = client();

/** The account, message and company operations of the main back end. */
export const BaseApiService = {
  login: post<{ credential: string; password: string; deviceId: string | null; tid: number | null }, UserInfo>(
    '/api/Operator/Login',
  ),
  GetOperatorListByPage: list<{ Status: string; Filter: string }, PickedPerson>('/api/Operator/GetOperatorListByPage'),
  GetOperatorMobileRoles: load<Permission[]>('/api/Operator/GetOperatorMobileRoles'),
  MyDe: load<{ myAuditCount: number; myGuaranteeCount: number }>('/api/Attendance/MyDe'),
  GetMyMessages: get<{ operatorID: string; isRead: boolean; page: number; rows: number }, Page<Message>>(
    '/api/Message/GetMyMessages',
  ),
};

export interface Message {
  id: string;
  title: string;
  content: string;
  isRead: boolean;
  createTime: string;
}
