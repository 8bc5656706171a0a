import { AppConfig } from '@/config/AppConfig';
import { client } from './client';

const { list } = client({ baseUrl: AppConfig.BOSS_KANBAN_BASE_URL, pageFields: ['pageNum', 'pageSize'] });

/** A request for a car, a seal or office supplies, as its applicant follows it. */
export interface AdministrativeApplication {
  applicationId?: string;
  applicationNo?: string;
  title?: string;
  businessTypeText?: string;
  businessType?: string;
  status?: string;
  currentNode?: string;
  submittedTime?: string;
}

/** The operations of the management back end. */
export const BossKanbanService = {
  GetMyApprovalApplications: list<{ applicantId: string; businessType: string }, AdministrativeApplication>(
    '/mobilemasterapi/approval/applications/mine',
  ),
};
