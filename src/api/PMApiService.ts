import { AppConfig } from '@/config/AppConfig';
import { client } from './client';
import { erpSend } from './erpSend';
import { projectSystem } from './erpSystems';
import { unwrap } from './http';

const { get } = client({
  baseUrl: AppConfig.PROJECT_MANAGEMENT_URL,
  send: erpSend(projectSystem, unwrap),
});

/** One person's part of a special task; an `auditStatus` of 0, or none, waits for its approval. */
export interface SpecialTaskDetail {
  id?: string;
  content: string;
  startTime?: string;
  endTime?: string;
  auditStatus?: number;
}

/** The project-management back end. */
export const PMApiService = {
  /** Takes the person's id of the ERP identity. */
  GetApplicationDetailListByUserId: get<{ id: string }, SpecialTaskDetail[] | null>(
    '/api/SpecialTaskApplicationMobile/GetApplicationDetailListByUserId',
  ),
};
