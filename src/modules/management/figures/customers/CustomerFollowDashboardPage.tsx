/*
 * Shows how customers are followed up: an overview of stages and progress on top, and below it the
 * customers nobody has contacted for a chosen number of days. The overview is loaded once for the
 * page and doesn't depend on the days; the list does. The headline between them takes its count
 * from the list's answer. Presses in the overview lead on to the progress list, narrowed to a
 * stage where a step was pressed, or to the sales staff's page.
 */
import { useState } from 'react';
import { quiet } from '@/api/Request';
import { EmptyView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { Fold } from '@/components/Fold';
import { ListScreen } from '@/components/list/ListScreen';
import { Missing } from '@/components/Missing';
import { PhoneNumber } from '@/components/PhoneNumber';
import { Segments } from '@/components/Segments';
import { useLoad } from '@/components/useLoad';
import { wholeDays } from '@/components/wholeDays';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { grouped } from '@/utils/money';
import type { UnfollowedCustomer } from '../../parts/api';
import { Donut } from '../../parts/Donut';
import { Headline, rowCount } from '../../parts/FigureCard';
import { MoreRow } from '../../parts/MoreRow';
import { ProgressList } from '../../parts/ProgressList';
import { FollowUpApi, type FollowUpDashboard } from './api';

/**
 * The key is added by the page on loading; it is not part of the answer.
 */
type Row = UnfollowedCustomer & { key: string };

/** How the sales people follow up: whom they know, how many they win, and whom nobody has spoken with. */
export default function CustomerFollowDashboardPage() {
  // Starts at 15, which has to be one of the choices in Segments. The headline, the request and
  // the list's deps share this value, so they speak of the same span.
  const [days, setDays] = useState(15);
  // A failure here leaves the list usable, since Missing takes the place of the overview alone.
  const overview = useLoad(() => FollowUpApi.GetCustomerFollowDashboard(quiet));
  return (
    <ListScreen<Row>
      joined
      deps={[days]}
      load={async (_, page, size) => {
        const answer = await FollowUpApi.GetIntentionCustomerNotFollowPage({ days }, page, size, quiet);
        // The key joins page and place, so the first row of page 2 is "abnormal-2-0". The place
        // alone would repeat from page to page.
        return { ...answer, rows: answer.rows.map((row, place) => ({ ...row, key: `abnormal-${page}-${place}` })) };
      }}
      rowKey={({ key }) => key}
      top={(answer) => (
        <>
          {overview.data ? (
            <Overview {...overview.data} />
          ) : (
            <Missing of={overview} place="card" empty="暂无客户数据" />
          )}
          <div className="pt-2">
            <Headline value={rowCount(answer)} unit="家" label={`超过 ${days} 天没有跟进`} bad={!!answer?.rows.length}>
              <Segments
                onPage
                value={days}
                onChange={setDays}
                choices={[
                  [7, '7天'],
                  [15, '15天'],
                  [30, '30天'],
                ]}
              />
            </Headline>
          </div>
        </>
      )}
      row={(customer) => <Unfollowed customer={customer} />}
      empty={<EmptyView title="都跟进了" text="没有客户超过这些天没人联系" />}
    />
  );
}

/**
 * The defaults cover fields that are undefined, giving a total of 0 and empty charts. In the
 * progress list the bar's length comes from percent, while the words beside it give the count as
 * well. The step's key is passed on as stageId, so the page that opens knows which stage was
 * pressed.
 */
const Overview = ({ total = 0, series = [], followRows = [] }: FollowUpDashboard) => (
  <>
    <Fold title="客户分布" figure={total} unit="家" open>
      <Donut
        data={series.map(({ label, count }) => ({ label, value: count }))}
        words={(count, percent) => `${grouped(count)}家 · ${Math.round(percent)}%`}
        figure={total}
      >
        家客户
      </Donut>
      <MoreRow onPress={() => push('FollowProgressListPage')}>全部跟进中的客户</MoreRow>
      <MoreRow onPress={() => push('SalesStaffStatisticsPage')}>销售人员的一天</MoreRow>
    </Fold>
    <Fold title="跟进进展" note="走到下一步的">
      <ProgressList
        data={followRows.map(({ key, count, from, to, percent }) => ({
          key,
          label: `${from} → ${to}`,
          value: percent,
          displayValue: `${grouped(count)}家 · ${grouped(percent)}%`,
        }))}
        onItemPress={({ key }) => push('FollowProgressListPage', { stageId: key })}
      />
    </Fold>
  </>
);

/**
 * One customer in the list, with the person in charge, the planned day, a way to reach them and
 * the days without contact.
 */
const Unfollowed = ({ customer }: { customer: UnfollowedCustomer }) => {
  const { customerName, planFollowTime, finalFollowDay, followUserName, followUserPhone, followUserContact } = customer;
  // Stands for the person in the picture, the line of text and the phone number alike, so a
  // missing name reads "--" in them.
  const who = followUserName || '--';
  // The phone number goes first, and an empty one gives way to the free contact text. That text
  // may be no number at all, such as a chat name; PhoneNumber then shows it without a link.
  const contact = followUserPhone || followUserContact;
  // The days go through Number because a missing or unreadable value becomes NaN, which || turns
  // into 0.
  return (
    <div className="flex flex-wrap items-center gap-x-3 p-3">
      <Face name={who} size={32} />
      <span className="min-w-0 flex-1 basis-[8em] wrap-anywhere">
        <span className="type-15 block font-semibold">{customerName || '--'}</span>
        <span className="type-13 block text-soft">
          {wholeDays(`${who} · 计划跟进 ${planFollowTime ? DateUtils.dayWords(planFollowTime) : '--'}`)}
        </span>
        {contact ? <PhoneNumber phone={contact} name={who} /> : <span className="type-13 text-soft">联系方式 --</span>}
      </span>
      <span className="type-22 font-semibold">
        <span className="sr-only">未跟进</span>
        {Number(finalFollowDay) || 0}
        <span className="type-13 ml-0.5 font-normal text-soft">天</span>
      </span>
    </div>
  );
};
