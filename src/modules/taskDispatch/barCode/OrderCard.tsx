/*
 * Shows one production order as a card with its status, numbers, delivery day and a few facts, and
 * its steps below on demand. The order arrives in two parts, `protask` for the order itself and
 * `taskdetaillist` for the steps, which may be missing. Whether the steps show is state of the
 * single card, so unfolding one leaves the others alone.
 */
import { ChevronDown } from 'lucide-react';
import { useState } from 'react';
import { Card } from '@/components/Card';
import { ShareBar } from '@/components/charts/ShareBar';
import { Figure } from '@/components/Figure';
import { Facts } from '@/components/FormRow';
import { Status, type Tone } from '@/components/Status';
import { useToday } from '@/components/useToday';
import { DateUtils } from '@/utils/DateUtils';
import { stepPercent } from './progress';
import type { ScheduledOrder, ScheduledStep } from './records';

/**
 * Serves both as a key in the tones and in the test for lateness, so the two can't disagree on
 * which orders are finished.
 */
const DONE = 2;
/**
 * A status without an entry here falls back to 'withdrawn' in the card; the word beside the colour
 * is the server's `statusName` in either case.
 */
const tones: Record<number, Tone> = { 0: 'waiting', 1: 'running', [DONE]: 'done', 3: 'refused' };

/**
 * Each half of the figure falls back to '--' by itself, so 5 made without a known target reads
 * 5/--. A 0 is kept as 0, since `??` replaces only null and undefined.
 */
const Step = ({ step }: { step: ScheduledStep }) => (
  <li className="rounded-m bg-page p-3">
    <div className="flex flex-wrap items-start gap-x-3">
      <span className="type-15 min-w-0 flex-1 basis-[6em] font-semibold wrap-anywhere">{step.stepName}</span>
      <Figure label="已生产/任务数" value={`${step.overNumber ?? '--'}/${step.number ?? '--'}`} look="type-17" />
    </div>
    <ShareBar
      className="my-2 h-1.5"
      whole={100}
      shares={[{ label: '进度', value: stepPercent(step), colour: 'text-select' }]}
    />
    <div className="type-13 flex flex-wrap gap-x-4 text-soft">
      <span>进度 {step.status}</span>
      <span>版单号 {step.bdCode}</span>
      <span>去向 {step.memo}</span>
    </div>
  </li>
);

/** A production order; its steps unfold. */
export const OrderCard = ({ order: { protask, taskdetaillist } }: { order: ScheduledOrder }) => {
  const [open, setOpen] = useState(false);
  const today = useToday();
  // The days are compared as text, which needs both in year-month-day order with leading zeros;
  // the slice drops a time of day. Due on the 9th is late on the 10th, due on the 10th isn't yet.
  // A finished order, or one without a delivery date, is not late.
  const isLate = protask.status !== DONE && !!protask.deliveryDate && protask.deliveryDate.slice(0, 10) < today;
  return (
    <Card
      title={protask.taskCode}
      extra={<Status tone={tones[protask.status] ?? 'withdrawn'}>{protask.statusName}</Status>}
    >
      <div className="flex flex-wrap gap-x-8 gap-y-2">
        <Figure label="计划数" value={protask.number} />
        <Figure label="已完成" value={protask.overNumber} />
        <Figure
          label="交期"
          value={DateUtils.dayWords(protask.deliveryDate)}
          look={`type-17 pt-1 ${isLate ? 'text-alert' : ''}`}
        />
      </div>
      <div className="mt-3">
        <Facts
          rows={[
            ['产品名称', protask.styleName],
            ['客户', protask.cusName],
            ['订单号', protask.orderCode],
          ]}
        />
      </div>
      <h3 className="type-15 mt-3 font-semibold">生产详情</h3>
      {open && (
        <ul className="mt-2 flex flex-col gap-2">
          {(taskdetaillist ?? []).map((step, place) => (
            <Step key={place} step={step} />
          ))}
        </ul>
      )}
      <button
        type="button"
        aria-expanded={open}
        onClick={() => setOpen(!open)}
        className="type-15 mx-auto -mb-2 flex min-h-11 items-center gap-1 text-link active:opacity-60"
      >
        {open ? '收起全部' : '展开全部'}
        <ChevronDown aria-hidden className={`box-20 ${open ? 'rotate-180' : ''}`} />
      </button>
    </Card>
  );
};
