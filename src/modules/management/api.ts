import { client } from '@/api/client';
import type { Widget } from './workbench/personalWidgets';

const { get, post } = client();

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

/** The enterprise-management operations of the main back end. */
export const QGApiService = {
  GetWorkBenchInfoList: get<{ SearchKey: string }, WorkBenchInfo[] | null>(
    '/api/HomePageComponent/GetWorkBenchInfoList',
  ),
  /** The catalogue of all widgets. */
  GetComponentInfoList: get<{ SearchKey?: string }, Widget[] | null>('/api/HomePageComponent/GetComponentInfoList'),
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
