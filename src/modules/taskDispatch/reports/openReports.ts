import { userUtil } from '@/api/session';
import { push } from '@/navigation/NavigationService';
import { companyNow } from '@/utils/companyTime';

/** Opens the reports of a day among which those of these people stand: the user's own, or what they reported for others. */
export function openReports(people: (string | undefined)[], time = companyNow()) {
  const isOwn = people.every((id) => id === userUtil.getUser()?.userGuid);
  void push(isOwn ? 'PGReportingWorkMyRecordsList' : 'PGReportingWorkByAgentRecordsList', { day: time.slice(0, 10) });
}
