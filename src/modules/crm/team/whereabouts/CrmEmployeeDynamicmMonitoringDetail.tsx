import { ChevronLeft, ChevronRight } from 'lucide-react';
import { useRef, useState } from 'react';
import { Tabs } from '@/components/list/Tabs';
import { BottomBar } from '@/components/Page';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { Journeys, Trajectory } from './Travels';
import { WorkPlanPage } from './WorkPlanPage';

const outer = ['出行记录', '工作计划'];
const inner = ['行程', '轨迹'];
const pages = [Journeys, Trajectory, WorkPlanPage];
const asTabs = (labels: string[]) => labels.map((label, index) => ({ key: String(index), label }));

/** Where somebody went on a day, and what they have planned; from here one steps to the next colleague. */
export default function CrmEmployeeDynamicmMonitoringDetail() {
  const { params, replace } = useScreen<'CrmEmployeeDynamicmMonitoringDetail'>();
  const { selectedUserItem: person, employeeList, currentIndex, tabIndex = 0, innerTabIndex = 0 } = params;
  const [tab, setTab] = useState(tabIndex);
  const [innerTab, setInnerTab] = useState(innerTabIndex);
  const shown = tab ? 2 : innerTab;
  const opened = useRef(new Set<number>());
  opened.current.add(shown);
  useHeader({ title: person.name });

  const step = (by: -1 | 1) => {
    const index = currentIndex + by;
    const next = employeeList[index];
    const Arrow = by < 0 ? ChevronLeft : ChevronRight;
    return (
      <button
        type="button"
        disabled={!next}
        onClick={() =>
          next &&
          replace('CrmEmployeeDynamicmMonitoringDetail', {
            selectedUserItem: next,
            employeeList,
            currentIndex: index,
            tabIndex: tab,
            innerTabIndex: innerTab,
          })
        }
        className={`type-15 flex min-h-11 min-w-0 flex-1 basis-[7em] items-center gap-1 text-link ${by > 0 ? 'flex-row-reverse' : ''}`}
      >
        {next && (
          <>
            <Arrow aria-hidden className="box-20 flex-none" />
            <span className="truncate">
              {by < 0 ? '上一个' : '下一个'} {next.name}
            </span>
          </>
        )}
      </button>
    );
  };
  return (
    <>
      <Tabs tabs={asTabs(outer)} current={String(tab)} onSelect={(key) => setTab(Number(key))} />
      {tab === 0 && (
        <Tabs tabs={asTabs(inner)} current={String(innerTab)} onSelect={(key) => setInnerTab(Number(key))} />
      )}
      {/* A page is made when it is first opened, and keeps its day while another one shows. */}
      {pages.map((Page, index) =>
        opened.current.has(index) ? (
          <div key={index} className={index === shown ? 'contents' : 'hidden'}>
            <Page person={person} />
          </div>
        ) : null,
      )}
      {employeeList.length > 1 && (
        <BottomBar>
          {step(-1)}
          {step(1)}
        </BottomBar>
      )}
    </>
  );
}
