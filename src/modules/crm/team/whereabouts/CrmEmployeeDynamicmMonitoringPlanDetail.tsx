import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { LoadedCard } from '@/components/LoadedCard';
import { Page } from '@/components/Page';
import { Status } from '@/components/Status';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { momentWords } from '@/utils/momentWords';
import { Pictures } from '../../parts/Pictures';
import { getPlanStatus, planTime } from '../../plans/planState';
import { TeamApi } from '../api';

/** A colleague's plan, and what was done about it. */
export default function CrmEmployeeDynamicmMonitoringPlanDetail() {
  const { item } = useScreen<'CrmEmployeeDynamicmMonitoringPlanDetail'>().params;
  const { label, kind } = getPlanStatus(item);
  const dispatchId = item.dispatchId ?? '';
  return (
    <Page>
      <Card>
        <div className="mb-3 flex flex-wrap items-start gap-2">
          <h2 className="type-22 flex-1 basis-[6em] font-semibold">{item.content}</h2>
          <Status tone={kind}>{label}</Status>
        </div>
        <Facts
          rows={[
            [
              '计划时间',
              [item.planStartTime && DateUtils.dayWords(item.planStartTime), planTime(item)].filter(Boolean).join(' '),
            ],
            ['计划类型', item.isVisit ? '外勤' : '内勤'],
            ['关联目标', item.relationName],
            ['关联客户', item.customerName],
            ['联系人员', item.contactName],
            ['联系电话', item.contactPhone],
            ['参与人员', item.operNames],
            ['是否锁定', item.isLock && '已锁定'],
            ['备注', item.memo],
          ]}
        />
      </Card>
      <LoadedCard
        title="执行记录"
        load={() => TeamApi.androidGetPlanRecordListByPlanId({ planId: dispatchId })}
        deps={[dispatchId]}
        empty="暂无执行记录"
      >
        {(records) => (
          <ul className="flex flex-col gap-2">
            {records.map((record, index) => (
              <li key={record.id ?? index} className="rounded-m bg-page p-3">
                <Facts
                  rows={[
                    ['打卡时间', momentWords(record.attendanceTime)],
                    ['打卡人员', record.workReportPerson],
                    ['打卡地点', record.attendanceLocation],
                    ['拜访对象', record.visitTarget],
                    ['拜访记录', record.workReportContent],
                    [
                      '佐证材料',
                      record.attachment?.length ? <Pictures key="files" files={record.attachment} /> : undefined,
                    ],
                  ]}
                />
              </li>
            ))}
          </ul>
        )}
      </LoadedCard>
    </Page>
  );
}
