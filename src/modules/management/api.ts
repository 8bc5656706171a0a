import { client } from '@/api/client';
import type { Widget } from './workbench/personalWidgets';

const { get, load, post, all } = client();

/** A workbench as the list shows it. Times are texts as the server writes them. */
export interface WorkBenchInfo {
  id: string;
  name: string;
  code: string;
  createTime?: string;
  updateTime?: string;
}

/** Whom a workbench is for, and what it holds. */
export interface WorkBenchConfig {
  workBenchName: string;
  operatorList?: { operatorId: string; operatorName: string; operatorHeader?: string | null }[] | null;
  componentList?: (Widget & { componentId: string; sort: number })[] | null;
}

/** Somebody who was moved to another department. */
export interface StaffMoveResult {
  id: string;
  realName: string;
  imgUrl?: string | null;
  /** Where they belong now. */
  departmentName: string;
}

/** The company's own record. Its pictures are paths of the picture server. */
export interface OrganizationInfo {
  abbreviation?: string | null;
  socialCreditNo?: string | null;
  orgType?: string | number | null;
  /** As the licence has it. */
  name?: string | null;
  address?: string | null;
  licence?: string | null;
  frontDoor?: string | null;
  environment?: string | null;
  representativeHeader?: string | null;
  /** The legal representative, with their identity card. */
  representative?: string | null;
  idCardNo?: string | null;
  idCardAddress?: string | null;
  idCardIssue?: string | null;
  idCardStartDate?: string | null;
  idCardExpireDate?: string | null;
  idCardTop?: string | null;
  idCardBottom?: string | null;
  /** The JSON text of a place on the map. */
  location?: string | null;
}

/** The enterprise-management operations of the main back end. */
export const QGApiService = {
  /** Moves the person of a pass; without a department the server decides where to. */
  MoveOperatorDepartment: post<{ code: string; departmentId?: string }, StaffMoveResult | null>(
    '/api/Operator/MoveOperatorDepartment',
  ),
  GetOrganizationInfo: load<OrganizationInfo | null>('/api/Organization/GetOrganizationInfo'),
  UpdateOrganizationInfo: post<FormData>('/api/Organization/UpdateOrganizationInfo'),
  GetWorkBenchInfoList: all<{ SearchKey: string }, WorkBenchInfo>('/api/HomePageComponent/GetWorkBenchInfoList'),
  /** The catalogue of all widgets. */
  GetComponentInfoList: all<{ SearchKey?: string }, Widget>('/api/HomePageComponent/GetComponentInfoList'),
  GetComponentConfigUserInfo: get<{ WorkBenchId: string }, WorkBenchConfig>(
    '/api/HomePageComponent/GetComponentConfigUserInfo',
  ),
  /** Adds a workbench, or gives the one of that id exactly these people and widgets. */
  AddorEditHomePageComponentConfig: post<{
    workBenchId?: string;
    workBenchName: string;
    operatorIdList: string[];
    componentIdList: { componentId: string; sort: number }[];
  }>('/api/HomePageComponent/AddorEditHomePageComponentConfig'),
  DeleteWorkBench: post<{ idList: string[] }>('/api/HomePageComponent/DeleteWorkBench'),
};
