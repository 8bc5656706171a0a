/*
 * Shows one salesperson's work in a period: totals on top, and below them either reported hours or
 * field visits, grouped by customer. The period starts as the one handed over by the list and can
 * be changed here, which loads the detail anew. Both tabs read the same loaded detail, so
 * switching between them asks the server for nothing. The customer name searched for in the list
 * stays in force whatever period is picked.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { ChosenKey } from '@/components/ChosenKey';
import { EmptyView } from '@/components/EmptyView';
import { Figure, Figures } from '@/components/Figure';
import { Facts } from '@/components/FormRow';
import { Loaded } from '@/components/Loaded';
import { Tabs } from '@/components/list/Tabs';
import { pickDays } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { Pictures } from '../../parts/Pictures';
import { TeamApi } from '../api';
import type { HourDetail } from '../records';

/**
 * The key "hours" is compared by name when the content is chosen; any other key shows the visits.
 */
const tabs = [
  { key: 'hours', label: '报工工时明细' },
  { key: 'visits', label: '外勤拜访明细' },
];

/** What somebody did in a period, customer by customer. */
export default function CrmManHourStatisticsDetail() {
  const { id, searchCustomer, beginDate, endDate } = useScreen<'CrmManHourStatisticsDetail'>().params;
  // The route's dates are just the starting value; later picks live in this state and leave the
  // route as it was. The array itself serves as the deps of Loaded, so a change of either date
  // loads again.
  const [days, setDays] = useState([beginDate, endDate]);
  const [tab, setTab] = useState('hours');
  // The defaults satisfy the types, since an entry of a plain string array may be undefined here.
  const [from = '', to = ''] = days;
  const pick = async () => {
    const picked = await pickDays({ value: days });
    // Without a result from the dialog the old period stays, and nothing is loaded again.
    if (picked) setDays(picked);
  };
  return (
    <Page top={<Tabs tabs={tabs} current={tab} onSelect={setTab} />}>
      <div className="px-1">
        <ChosenKey text={DateUtils.daysWords(from, to)} onPress={pick} />
      </div>
      <Loaded
        load={() =>
          TeamApi.androidGetOperHourDetail({ id, beginDate: from, endDate: to, customerName: searchCustomer })
        }
        deps={days}
      >
        {(detail) => (
          <>
            <Summary detail={detail} />
            {tab === 'hours' ? <Reports detail={detail} /> : <Visits detail={detail} />}
          </>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * Stands above both tabs and doesn't change with them. A missing total counts as 0 here, not as
 * unknown.
 */
const Summary = ({ detail }: { detail: HourDetail }) => (
  <Card title={detail.operName}>
    <Figures>
      <Figure label="报工合计工时" value={detail.totalHours ?? 0} unit="小时" />
      <Figure label="外勤拜访次数" value={detail.totalVisit ?? 0} unit="次" />
      <Figure label="拜访成功次数" value={detail.totalVictory ?? 0} unit="次" />
      <Figure label="任务报工" value={detail.totalFollowPlan ?? 0} look="type-17" />
      <Figure label="沟通报工" value={detail.totalInteract ?? 0} look="type-17" />
      <Figure label="灵活报工" value={detail.totalFlexible ?? 0} look="type-17" />
    </Figures>
  </Card>
);

/**
 * One element for both tabs, shown when the list of groups is missing or empty. The totals above
 * it remain.
 */
const none = <EmptyView title="这段时间没有记录" text="换一段日期再看看" />;
/**
 * `||` and not `??`, so that an empty name gets the substitute title as well as a missing one.
 */
const customerTitle = (name?: string) => name || '没有关联客户';

/**
 * One card for each customer, one entry for each report. Keys are positions, because a group may
 * lack a customer name and the entries show no id. A group without internalList still shows its
 * card, with nothing in it. Missing hours read as 0, a missing date leaves its place blank, and
 * line breaks in the content are kept.
 */
const Reports = ({ detail }: { detail: HourDetail }) =>
  detail.groupInternals?.length
    ? detail.groupInternals.map(({ customerName, internalList }, index) => (
        <Card key={index} title={customerTitle(customerName)}>
          <ul className="flex flex-col gap-2">
            {internalList?.map(({ reporterDate, hours, content }, place) => (
              <li key={place} className="rounded-m bg-page p-3">
                <p className="type-13 flex justify-between text-soft">
                  <span>{reporterDate && DateUtils.dayWords(reporterDate)}</span>
                  <span className="font-semibold text-ink">{hours ?? 0} 小时</span>
                </p>
                <p className="type-15 whitespace-pre-line">{content}</p>
              </li>
            ))}
          </ul>
        </Card>
      ))
    : none;

/**
 * Built like Reports, but from groupVisits, with the facts of a visit in labelled rows. Pictures
 * are made only if there is at least one file; otherwise that row's value is undefined. The
 * element needs its own key because it sits in an array.
 */
const Visits = ({ detail }: { detail: HourDetail }) =>
  detail.groupVisits?.length
    ? detail.groupVisits.map(({ customerName, visitList }, index) => (
        <Card key={index} title={customerTitle(customerName)}>
          <ul className="flex flex-col gap-2">
            {visitList?.map(({ beginTime, address, visitOperNames, content, files }, place) => (
              <li key={place} className="rounded-m bg-page p-3">
                <Facts
                  rows={[
                    ['打卡时间', DateUtils.timeWords(beginTime)],
                    ['打卡地点', address],
                    ['拜访对象', visitOperNames],
                    ['拜访记录', content],
                    ['佐证材料', files?.length ? <Pictures key="files" files={files} /> : undefined],
                  ]}
                />
              </li>
            ))}
          </ul>
        </Card>
      ))
    : none;
