import { useRoute } from '@react-navigation/core';
import { BookOpen, ClipboardCheck, Files, House } from 'lucide-react';
import { useRef, useState } from 'react';
import { TabBar } from '@/components/TabBar';
import { useEvent } from '@/events/bus';
import ExpenseApprovalsTab from './claims/ExpenseApprovalsTab';
import ExpenseDocumentsTab from './claims/ExpenseDocumentsTab';
import ErpReimbursementOverview from './ErpReimbursementOverview';
import ExpenseBookTab from './expenses/ExpenseBookTab';
import { costSystem } from './session';

const tabs = [
  { name: 'ExpenseHomeTab', label: '首页', icon: House, page: ErpReimbursementOverview },
  { name: 'ExpenseBookTab', label: '账本', icon: BookOpen, page: ExpenseBookTab },
  { name: 'ExpenseDocumentsTab', label: '单据', icon: Files, page: ExpenseDocumentsTab },
  { name: 'ExpenseApprovalsTab', label: '审批', icon: ClipboardCheck, page: ExpenseApprovalsTab },
];

/** The four pages of the expenses side by side. Whoever opens one of them by its name begins there. */
export default function ExpenseTabs() {
  const { name } = useRoute();
  const [current, select] = useState(name);
  /** Somebody else begins anew; who has signed in again goes on. */
  const [visit, setVisit] = useState(1);
  const person = useRef(costSystem.identity.person());
  useEvent(costSystem.signedIn, () => {
    const now = costSystem.identity.person();
    if (person.current && person.current !== now) {
      select('ExpenseHomeTab');
      setVisit(visit + 1);
    }
    person.current = now;
  });
  const { name: shown, page: Page } = tabs.find((tab) => tab.name === current) ?? tabs[0]!;
  return (
    <>
      {/* The bar under it keeps the distance from the edge of the phone. */}
      <div key={`${visit}/${shown}`} className="flex min-h-0 flex-1 flex-col [&_[data-bar]]:pb-2">
        <Page />
      </div>
      <TabBar tabs={tabs} current={shown} onSelect={select} />
    </>
  );
}
