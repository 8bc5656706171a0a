import dayjs from 'dayjs';
import { aliasOf, notify } from '../../notifications';
import type { Company } from '../base/company';
import { messages } from '../personal';
import { type Application, currentStep, kindNames } from './applications';

const outcomes: Partial<Record<Application['status'], string>> = {
  Passed: '已通过',
  Nopass: '未通过',
  Invalid: '已作废',
};

/** Tells whoever has to act next on an application, or else its applicant how it ended. */
export function tellNext(company: Company, application: Application) {
  const { type, status, operatorGuid, guarantors, reason, auditReason } = application;
  const what = `${company.person(operatorGuid)?.realName}的${kindNames[type]}申请`;
  const approver = currentStep(application)?.operatorGuid;
  if (status === 'Guarantee')
    for (const guarantor of guarantors) tell(company, guarantor.operatorGuid, `${what}请您担保`, reason);
  else if (approver) tell(company, approver, `${what}等您审批`, reason);
  else if (outcomes[status])
    tell(company, operatorGuid, `${kindNames[type]}申请${outcomes[status]}`, auditReason ?? '');
}

/** Sends a message and answers it as it stands from now on; whoever has the application open hears of it at once. */
export function tell(company: Company, operatorID: string, msgTitle: string, msgContent: string) {
  const msgDateTime = dayjs().format('YYYY-MM-DD HH:mm');
  const message = messages(company).add({ operatorID, msgTitle, msgContent, msgDateTime, isRead: false });
  notify({ company: company.name, alias: aliasOf({ userGuid: operatorID }) }, { title: msgTitle, content: msgContent });
  return message;
}
