/*
 * Walks through a made-up expense check in three views: a prompt to scan, a list of sample
 * expenses and the invoices of one of them. A single state value in the page component picks the
 * view. The two smaller views keep no state of their own and report presses through callbacks that
 * set it. All data comes from constants, so no camera is opened and nothing is sent or stored.
 */
import { ChevronLeft, QrCode, ReceiptText } from 'lucide-react';
import { useState } from 'react';
import { Card } from '@/components/Card';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { RecordCard } from '@/components/RecordCard';
import { Status } from '@/components/Status';
import { Tile } from '@/components/Tile';
import { Yuan } from '@/components/Yuan';
import { useHeader } from '@/navigation/useScreen';
import { WorkbenchText } from '../workbench/display';
import { EXPENSES, type SampleExpense } from './expenses';

/** Every view says that nothing here is real. */
const SampleNote = () => (
  <p className="type-13 flex flex-none items-center gap-2 px-1 text-soft">
    <Status tone="running">示例</Status>
    以下内容是示例数据，不是真实单据。
  </p>
);

/**
 * The chosen expense is itself the third view, so a detail view without an expense can't come
 * about.
 */
type View = 'idle' | 'results' | SampleExpense;

/** Shows with made-up data how expenses will be checked by scanning. */
export default function ApprovalExpenseScan() {
  const [view, setView] = useState<View>('idle');
  // The other two views are strings, so `typeof` is enough to tell the detail apart, and it
  // narrows `view` to `SampleExpense` where it is passed on below.
  const isDetail = typeof view === 'object';
  // Back goes one view at a time: from an expense to the list, from the list to the prompt. The
  // prompt is the first view and sets no key of its own.
  useHeader({
    title: isDetail ? '发票附件' : view === 'results' ? '费用列表' : '扫码核验',
    left:
      view === 'idle'
        ? undefined
        : { label: '返回', icon: ChevronLeft, onPress: () => setView(isDetail ? 'results' : 'idle') },
  });
  return (
    <WorkbenchText>
      {isDetail ? (
        <ExpenseDetail expense={view} onDone={() => setView('results')} />
      ) : view === 'results' ? (
        <ExpenseResults onOpen={setView} />
      ) : (
        <Page footer={<NorBtn text="模拟扫码识别" onPress={() => setView('results')} />}>
          <SampleNote />
          <Card title="扫描费用单据" note="费用单据核验">
            <p className="type-15 text-soft">扫描员工或财务提供的费用二维码，自动打开费用列表并核对发票附件。</p>
            <div className="type-15 mt-4 flex min-h-56 flex-col items-center justify-center gap-3 rounded-m bg-page p-4 text-soft">
              <QrCode aria-hidden className="box-64" strokeWidth={1.4} />
              将二维码放入扫描框
            </div>
            <p className="type-13 mt-3 text-mute">支持费用报销、差旅费、招待费</p>
          </Card>
        </Page>
      )}
    </WorkbenchText>
  );
}

/**
 * The month's figures are written out here and not summed from `EXPENSES`, so a changed sample row
 * leaves them as they are.
 */
const ExpenseResults = ({ onOpen }: { onOpen: (expense: SampleExpense) => void }) => (
  <Page>
    <SampleNote />
    <Card>
      <span className="type-13 block text-soft">本月费用总额</span>
      <Yuan value={45_680} className="type-28 block" />
      <span className="type-13 text-soft">共 12 笔　·　关联发票 15 张</span>
    </Card>
    {EXPENSES.map((expense) => {
      const { id, type, person, date, invoices, amount } = expense;
      return (
        <RecordCard
          key={id}
          sign={<Tile icon={ReceiptText} hue="food" />}
          title={
            <span className="flex flex-wrap gap-x-2">
              <span className="flex-1">{type}</span>
              <Yuan value={amount} />
            </span>
          }
          who={`${person}　${date}　${invoices.length} 张发票`}
          onPress={() => onOpen(expense)}
        />
      );
    })}
  </Page>
);

/**
 * Finishing only goes back to the list; no result is kept. An expense without invoices gets a
 * heading with 0 and an empty list.
 */
const ExpenseDetail = ({ expense, onDone }: { expense: SampleExpense; onDone: () => void }) => (
  <Page footer={<NorBtn text="完成核验" onPress={onDone} />}>
    <SampleNote />
    <Card title={expense.type} extra={<Yuan value={expense.amount} />}>
      <p className="type-15 text-soft">{`${expense.date} · ${expense.person}`}</p>
    </Card>
    <Card title={`发票附件照片 ${expense.invoices.length} 张`}>
      <ul className="flex flex-col gap-2">
        {expense.invoices.map((invoice) => (
          <li key={invoice} className="rounded-m bg-page p-3">
            <Status tone="running">电子发票</Status>
            <span className="type-15 mt-1 block">{invoice}</span>
            <span className="type-13 block py-6 text-center text-mute">发票影像预览</span>
          </li>
        ))}
      </ul>
    </Card>
  </Page>
);
