/*
 * Holds the state of the whole workbench and hands it down to whichever tab is showing. The
 * shortcuts, calendar, followed customers, products and both targets are loaded here and not in
 * the tabs, so what they hold outlives a switch between tabs, although the keyed page is mounted
 * afresh. The tabs ask for changes through callbacks: these switch to the shortcut editor or open
 * one of the two modals. A modal reports back in turn: claiming customers clears the search and
 * shows the followed list again, and saving a forecast reloads the income.
 */
import { useState } from 'react';
import { quiet } from '@/api/Request';
import { Band } from '@/components/Band';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useToday } from '@/components/useToday';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { useWorkCalendar } from '../plans/calendar/useWorkCalendar';
import { SalesApi } from './api';
import { BusinessSupport } from './BusinessSupport';
import { CustomerFollow } from './CustomerFollow';
import { MatchedCustomerModal } from './MatchedCustomerModal';
import { ShortcutEditor } from './ShortcutEditor';
import { useCrmShortcuts } from './shortcuts';
import { useFollowCustomers, useMySellableProducts } from './sources';
import { YearPresaleModal } from './YearPresaleModal';

const tabs = [
  ['customer', '客户跟进'],
  ['support', '业务支撑'],
] as const;

/** Where a salesperson's day begins: whom to visit, how sales go, and what there is to sell. */
export default function SalesWorkbench() {
  const { back } = useScreen();
  const [activeTab, setActiveTab] = useState<(typeof tabs)[number][0]>('customer');
  const [editing, setEditing] = useState(false);
  // One value for both modals, so they can't be open together; undefined means neither is.
  const [open, setOpen] = useState<'match' | 'presale'>();
  const [targetType, setTargetType] = useState<1 | 2>(2);
  // A date such as '2027-03-09' becomes [2027, 3, 9], of which the first two are taken. Both go
  // into the deps below, so a new month or year loads anew.
  const [Year, Month] = useToday().split('-').map(Number) as [number, number];
  useHeader({ hidden: true });

  const shortcuts = useCrmShortcuts();
  const calendar = useWorkCalendar();
  const follow = useFollowCustomers();
  const sellable = useMySellableProducts();
  // Type 2 sends the month too. For type 1 the spread of `false` adds nothing, so the request
  // carries only the type and the year.
  const target = useLoad(
    () => SalesApi.personalSalesTarget({ TargetType: targetType, Year, ...(targetType === 2 && { Month }) }, quiet),
    { deps: [targetType, Year, Month] },
  );
  const income = useLoad(() => SalesApi.personalIncomeTarget({ Year }, quiet), { deps: [Year] });

  // Stands below the hooks because React needs the same hooks in the same order at each render.
  if (editing)
    return (
      <>
        <Band title="自定义快捷入口" onBack={() => setEditing(false)} />
        <ShortcutEditor shortcuts={shortcuts} onClose={() => setEditing(false)} />
      </>
    );
  return (
    <>
      <Band title="销售工作台" onBack={back}>
        <div role="tablist" className="flex px-2">
          {tabs.map(([key, label]) => (
            <button
              key={key}
              type="button"
              role="tab"
              aria-selected={key === activeTab}
              onClick={() => setActiveTab(key)}
              className={`type-15 flex min-w-11 justify-center px-2 ${key === activeTab ? 'font-semibold' : 'text-on-ink'}`}
            >
              <span
                className={`flex min-h-11 items-center border-b-[3px] ${key === activeTab ? 'border-action' : 'border-transparent'}`}
              >
                {label}
              </span>
            </button>
          ))}
        </div>
      </Band>
      <Page key={activeTab} className="!px-0 !pt-0">
        {activeTab === 'customer' ? (
          <CustomerFollow
            shortcuts={shortcuts}
            onEditShortcuts={() => {
              // After a failed load the press tries again and opens nothing. During the first
              // load, with no entries yet, it does nothing.
              if (shortcuts.failed) void shortcuts.reload();
              else if (shortcuts.available.length || !shortcuts.loading) setEditing(true);
            }}
            target={target}
            targetType={targetType}
            onTargetTypeChange={setTargetType}
            calendar={calendar}
            follow={follow}
            onMatchCustomers={() => setOpen('match')}
          />
        ) : (
          <BusinessSupport income={income} sellable={sellable} onOpenPresale={() => setOpen('presale')} />
        )}
      </Page>
      {open === 'match' && <MatchedCustomerModal onClose={() => setOpen(undefined)} onClaimed={follow.showAll} />}
      {open === 'presale' && (
        <YearPresaleModal year={Year} onClose={() => setOpen(undefined)} onSaved={income.reload} />
      )}
    </>
  );
}
