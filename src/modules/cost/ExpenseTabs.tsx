import { BookOpen, ClipboardCheck, Files, House } from 'lucide-react';
import { useRef, useState } from 'react';
import { type Left, LeftLists } from '@/components/list/useLeft';
import { TabBar } from '@/components/TabBar';
import { useEvent } from '@/events/bus';
import { useRoute } from '@/navigation/screens';
import { useScreen } from '@/navigation/useScreen';
import ExpenseApprovalsTab from './claims/ExpenseApprovalsTab';
import ExpenseDocumentsTab, { type DocumentKind } from './claims/ExpenseDocumentsTab';
import ErpReimbursementOverview from './ErpReimbursementOverview';
import ExpenseBookTab from './expenses/ExpenseBookTab';
import { COST_SIGNED_IN, costSystem } from './session';

const tabs = [
  { name: 'ExpenseHomeTab', label: '首页', icon: House, page: ErpReimbursementOverview },
  { name: 'ExpenseBookTab', label: '账本', icon: BookOpen, page: ExpenseBookTab },
  { name: 'ExpenseDocumentsTab', label: '单据', icon: Files, page: ExpenseDocumentsTab },
  { name: 'ExpenseApprovalsTab', label: '审批', icon: ClipboardCheck, page: ExpenseApprovalsTab },
];

/** The four pages of the expenses side by side. Whoever opens one of them by its name begins there. */
export default function ExpenseTabs() {
  /** Somebody else begins anew; who has signed in again goes on. */
  const [visit, setVisit] = useState({ first: useRoute().name, count: 1 });
  const person = useRef(costSystem.identity.person());
  useEvent(COST_SIGNED_IN, () => {
    const now = costSystem.identity.person();
    if (person.current && person.current !== now) setVisit({ first: 'ExpenseHomeTab', count: visit.count + 1 });
    person.current = now;
  });
  return <Pages key={visit.count} first={visit.first} />;
}

/** One of them is shown at a time, as it was left. */
function Pages({ first }: { first: string }) {
  const { params } = useScreen<'ExpenseDocumentsTab'>();
  const [current, select] = useState(first);
  const [kind, setKind] = useState<DocumentKind>(params.kind ?? 'personal');
  const [left] = useState(() => new Map(tabs.map(({ name }) => [name, new Map<string, Left>()])));
  const { name: shown, page: Page } = tabs.find((tab) => tab.name === current) ?? tabs[0]!;
  return (
    <>
      {/* The bar under it keeps the distance from the edge of the phone. */}
      <div key={shown} className="flex min-h-0 flex-1 flex-col [&_[data-bar]]:pb-2">
        <LeftLists value={left.get(shown)}>
          <Page kind={kind} onKind={setKind} />
        </LeftLists>
      </div>
      <TabBar tabs={tabs} current={shown} onSelect={select} />
    </>
  );
}
