import { AppConfig } from '@/config/AppConfig';
import { client, type Send } from './client';
import { failure, send as sendHttp } from './http';
import { Request, withToasts } from './Request';
import { loginRes } from './session';

/** The management back end takes the main back end's token; its answers have no envelope. */
const send: Send = (method, url, params, data, options = {}) =>
  withToasts(
    async () => {
      const token = (await loginRes.load())?.userinfo?.token;
      const headers: Record<string, string> = token ? { token } : {};
      const answer = await sendHttp({ method, url, params, data, headers, timeout: options.timeout });
      if (answer.status < 200 || answer.status > 299) throw failure(answer, token);
      return answer.body as never;
    },
    options,
    Request.errorHandler,
  );

const { list } = client({
  baseUrl: AppConfig.BOSS_KANBAN_BASE_URL,
  pageFields: ['pageNum', 'pageSize'],
  send,
});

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
