import { LockKeyhole, LockKeyholeOpen } from 'lucide-react';
import { useState } from 'react';
import { asRead } from '@/components/asRead';
import { Card } from '@/components/Card';
import { FormRow } from '@/components/FormRow';
import { IconKey } from '@/components/IconKey';
import { PagedList, wholeList } from '@/components/list/PagedList';
import { Tabs } from '@/components/list/Tabs';
import { Missing } from '@/components/Missing';
import { MonthCalendar } from '@/components/MonthCalendar';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { RecordCard } from '@/components/RecordCard';
import { useLoad } from '@/components/useLoad';
import { useOnePress } from '@/components/useOnePress';
import { useToday, useUntilChosen } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { useHeader } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import { type Chosen, colleagues, pickSome } from '../../parts/choices';
import { Pictures } from '../../parts/Pictures';
import { getPlanStatus } from '../../plans/planState';
import { TeamApi } from '../api';
import { type DayAnswer, type DayHours, daysOf, type PlanSummary } from '../records';

const tabs = [
  { key: 'visitList', label: '外勤计划', count: 'visitTotal', none: '暂无外勤计划' },
  { key: 'staffList', label: '内勤计划', count: 'staffTotal', none: '暂无内勤计划' },
  { key: 'recordList', label: '报工记录', count: 'totalRecord', none: '暂无报工记录' },
] as const;

/** What the sales team does on a day: visits, work at the desk, and the hours that were reported. */
export default function CrmTodayFieldPlanList() {
  const today = useToday();
  const [current, setCurrent] = useUntilChosen(today);
  /** Nothing until somebody turns to another month. */
  const [month, setMonth] = useState('');
  const [people, setPeople] = useState<Chosen[]>([]);
  const [tab, setTab] = useState<(typeof tabs)[number]['key']>('visitList');
  const load = () => TeamApi.saleGetTotalPlanInfoByDate({ date: current, operIds: people.map(({ id }) => id) });
  const day = useLoad(load, { deps: [current, people] });
  const lock = (plan: PlanSummary) =>
    turnLock(plan, () => asRead(plan, async () => planOf(await load(), plan.id), day.reload));
  const marks = useLoad(() => TeamApi.saleGetFollowPlanTotalInfo({ date: month && `${month}-01` }), {
    deps: [month],
  });
  const marked = daysOf(marks.data);
  useHeader({ right: { label: '特派任务', onPress: () => void push('CrmSpecialMissionAdd') } });
  const pickPeople = async () => {
    const picked = await pickSome({ ...colleagues, title: '选择销售人员' }, people);
    if (picked) setPeople(picked);
  };
  const { data } = day;
  return (
    <Page>
      <Card className="px-4 pt-2 pb-3">
        <MonthCalendar
          month={month || today.slice(0, 7)}
          onMonth={setMonth}
          selected={current}
          onSelect={setCurrent}
          mark={(date) => marked.has(date) && 'running'}
        />
      </Card>
      <Card className="px-4">
        <FormRow label="销售人员" onPress={pickPeople}>
          {people.map(({ text }) => text).join('、') || '全部'}
        </FormRow>
      </Card>
      <div className="-mx-3">
        <Tabs
          tabs={tabs.map(({ key, label, count }) => ({ key, label, count: data?.[count] ?? 0 }))}
          current={tab}
          onSelect={(key) => setTab(key as typeof tab)}
        />
      </div>
      {data ? <Day answer={data} tab={tab} onLock={lock} /> : <Missing of={day} place="page" />}
    </Page>
  );
}

const planOf = (day: DayAnswer | null, id: string) =>
  [...(day?.visitList ?? []), ...(day?.staffList ?? [])].find((plan) => plan.id === id);

interface DayProps {
  answer: DayAnswer;
  tab: (typeof tabs)[number]['key'];
  onLock: (plan: PlanSummary) => unknown;
}
const Day = ({ answer, tab, onLock }: DayProps) => {
  const empty = tabs.find(({ key }) => key === tab)?.none;
  return (
    <>
      {tab === 'recordList' ? (
        <PagedList
          list={wholeList(answer.recordList ?? [])}
          rowKey={({ operId }) => operId}
          row={(group) => <Hours group={group} />}
          empty={empty}
        />
      ) : (
        <PagedList
          key={tab}
          list={wholeList(answer[tab] ?? [])}
          rowKey={({ id }) => id}
          row={(plan) => <PlanCard plan={plan} onLock={onLock} />}
          empty={empty}
        />
      )}
      {tab === 'visitList' && (
        <NorBtn
          text="查看位置"
          look="light"
          opens={() => push('CrmTodayFieldPlanViewLocationDetail', { preData: answer })}
        />
      )}
    </>
  );
};

/** Locks a plan, so that nobody but oneself changes it, or frees it again. */
async function turnLock({ id, isLock }: PlanSummary, stands: () => Promise<void>) {
  const agreed = isLock
    ? await ask('解锁这项计划？', { fact: '解锁后计划可变更、撤回、删除，计划时间可重叠', yes: '解锁' })
    : await ask('锁定这项计划？', { fact: '锁定后计划不可变更、撤回、删除，计划时间不可重叠', yes: '锁定' });
  if (!agreed) return;
  await stands();
  await (isLock ? TeamApi.planUnLock({ id }) : TeamApi.planLock({ id }));
  ToastUtils.info(isLock ? '解锁成功' : '锁定成功', 1);
}

const PlanCard = ({ plan, onLock }: { plan: PlanSummary } & Pick<DayProps, 'onLock'>) => {
  const { customerName, content, planStartTimeName, operNames, isLock, followPlanStateName } = plan;
  const { label, kind } = getPlanStatus(plan);
  const Lock = isLock ? LockKeyhole : LockKeyholeOpen;
  const { press } = useOnePress(onLock);
  return (
    <RecordCard
      title={customerName || content}
      text={customerName && content}
      who={`参与人：${operNames || '--'}`}
      when={planStartTimeName}
      status={[kind, followPlanStateName || label]}
      corner={
        <IconKey
          small
          icon={Lock}
          label={told`${isLock ? '解锁' : '锁定'}${content}`}
          onPress={() => press(plan)}
          className={isLock ? 'text-warm' : 'text-mute'}
        />
      }
    />
  );
};

const Hours = ({ group: { operName, deptName, totalHours, recordList } }: { group: DayHours }) => (
  <Card title={operName} note={deptName} extra={<b className="type-15">共 {totalHours ?? 0} 小时</b>}>
    <ol>
      {recordList?.map(({ periodTime, hours, content, customerName, files }, index, all) => (
        <li key={index} className="flex gap-3">
          <span aria-hidden className="flex flex-none flex-col items-center pt-2">
            <span className="size-2 rounded-full bg-select" />
            {index < all.length - 1 && <span className="w-0.5 flex-1 bg-line" />}
          </span>
          <div className="type-15 min-w-0 flex-1 pb-3">
            <p className="type-13 text-soft">
              {periodTime} ({hours ?? 0} 小时)
            </p>
            <p className="whitespace-pre-line">{content}</p>
            {customerName && <p className="type-13 text-soft">关联客户：{customerName}</p>}
            {!!files?.length && (
              <div className="mt-2">
                <Pictures files={files} />
              </div>
            )}
          </div>
        </li>
      ))}
    </ol>
  </Card>
);
