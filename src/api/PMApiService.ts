import { AppConfig } from '@/config/AppConfig';
import { client } from './client';
import { projectSystem } from './erpSystems';
import type { RequestOptions } from './Request';
import { sideSend } from './sideSend';

const send = sideSend(projectSystem);
/** The makers of this back end's operations; those that one feature alone asks stand there. */
export const projectManagement = client({ baseUrl: AppConfig.PROJECT_MANAGEMENT_URL, send });
const { postAll, all } = projectManagement;
/** The same for its store of pictures. */
export const projectFiles = client({ baseUrl: AppConfig.PROJECT_MANAGEMENT_UPLOAD_URL, send });

/** A project to choose. */
interface ProjectChoice {
  id: string;
  name: string;
  code?: string;
  sortName?: string;
  leaderName?: string;
}
const allProjects = postAll<object, ProjectChoice>('/api/Project/GetAll');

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
  GetApplicationDetailListByUserId: all<{ id: string }, SpecialTaskDetail>(
    '/api/SpecialTaskApplicationMobile/GetApplicationDetailListByUserId',
  ),
  /** All that are open to be chosen, in one answer. */
  GetAllProject: (options?: RequestOptions) => allProjects({ isEnablePage: false, statusValue: 6 }, options),
};
