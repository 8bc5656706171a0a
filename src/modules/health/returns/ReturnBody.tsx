import { Card } from '@/components/Card';
import { Status } from '@/components/Status';
import { WorkReturnAuditItem } from '@/modules/attendance/public';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { withRow } from '@/utils/withRow';
import { type DailyConditionRecord, JKApiService, type ReturnKey, type ReturnWorkRecord } from '../api';

/** What the list tells of it. */
const listed: (keyof ReturnKey)[] = [
  'auditStatus',
  'realName',
  'createTime',
  'returnWorkDate',
  'returnWorkType',
  'addressApp',
  'returnTransport',
  'isOtherSymptom',
  'isFamilySymptom',
];

/** Nobody has decided yet. Where neither the record nor its row tells it, the server finds out. */
export const isOpen = ({ auditStatus = 'Waiting' }: Partial<ReturnWorkRecord>) => auditStatus === 'Waiting';

/** The application as it stands; some back ends tell all but its days only in the list. */
export async function loadReturn(row: ReturnKey) {
  const record = await JKApiService.GetOperatorReturnWorkEditDto({ guid: row.id });
  return record && withRow(record, row, listed);
}

/** An application to return to work as everybody reads it, with the days before. */
export const ReturnBody = ({ record }: { record: ReturnWorkRecord }) => {
  const { dayConditionList, auditOpinion } = record;
  return (
    <>
      <WorkReturnAuditItem {...record} />
      {auditOpinion && (
        <Card title="审批意见">
          <p className="type-15 wrap-anywhere whitespace-pre-line">{auditOpinion}</p>
        </Card>
      )}
      {!!dayConditionList?.length && (
        <Card title="每日健康" className="px-4 pt-4 pb-1">
          <ul className="divide-y divide-line">
            {dayConditionList.map((day) => (
              <Day key={day.conditionDate} {...day} />
            ))}
          </ul>
        </Card>
      )}
    </>
  );
};

const HEALTHY = '健康';

const Day = ({ conditionDate, isStayHome, symptom, outMemo }: DailyConditionRecord) => (
  <li className="py-3">
    <div className="flex flex-wrap items-center gap-2">
      <span className="type-15 flex-1 font-semibold">{DateUtils.dayWords(conditionDate)}</span>
      <Status tone={isStayHome ? 'withdrawn' : 'running'}>
        {translate(isStayHome ? 'health.action_is_not_stay_home' : 'health.non_local_return_work')}
      </Status>
      <Status tone={symptom === HEALTHY ? 'done' : 'refused'}>
        {symptom === HEALTHY ? translate('health.body_health') : symptom}
      </Status>
    </div>
    {outMemo && (
      <p className="type-15 mt-1 wrap-anywhere text-soft">
        {translate('health.return_work_detail_description')} {outMemo}
      </p>
    )}
  </li>
);
