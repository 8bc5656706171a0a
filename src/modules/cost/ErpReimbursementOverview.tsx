import { Building2, HandCoins, type LucideIcon, Route } from 'lucide-react';
import { Card } from '@/components/Card';
import { RetryRow } from '@/components/EmptyView';
import { LoadedCard } from '@/components/LoadedCard';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { Status } from '@/components/Status';
import { Tile } from '@/components/Tile';
import { useLoad } from '@/components/useLoad';
import { Yuan } from '@/components/Yuan';
import { TileButton } from '@/menus/MenuTile';
import { push } from '@/navigation/NavigationService';
import { useHeader } from '@/navigation/useScreen';
import { companyNow } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { loadSummary } from './api';
import { type HomeOrder, loadHomeOrders } from './homeOrders';
import { MILEAGE } from './kinds';
import type { Summary } from './records';
import { tenantName } from './session';

const ways: [text: string, icon: LucideIcon, open: () => unknown][] = [
  ['新建报销', HandCoins, () => push('DocumentEditor', {})],
  ['对公支付', Building2, () => push('DocumentEditor', { reimburseType: 1 })],
  [MILEAGE, Route, () => push('ExpenseEditor', { type: MILEAGE })],
];

/** Where one notes an expense, and sees what has become of the claims. */
export default function ErpReimbursementOverview() {
  useHeader({ title: '报销概览' });
  const summary = useLoad(loadSummary);
  return (
    <Page footer={<NorBtn text="记一笔" opens={() => push('ExpenseEditor', {})} />}>
      {summary.failed && !summary.data ? (
        <Card>
          <RetryRow error={summary.failed} onRetry={summary.reload} />
        </Card>
      ) : (
        <Months month={summary.data?.currentMonth} />
      )}
      <Card className="px-1 py-1">
        <div className="grid grid-cols-[repeat(auto-fill,minmax(max(30%,calc(80px*var(--font-scale))),1fr))]">
          {ways.map(([text, icon, open]) => (
            <TileButton key={text} label={text} sign={<Tile icon={icon} hue="flow" size={44} />} onClick={open} />
          ))}
        </div>
      </Card>
      <LoadedCard
        title="进行中的报销"
        load={async () => {
          const { rows, total } = await loadHomeOrders();
          return rows.length ? { rows, total } : undefined;
        }}
        empty="暂无进行中的报销"
      >
        {({ rows, total }) => (
          <>
            <div className="divide-y divide-line">
              {rows.map((order) => (
                <Claim key={order.id} {...order} />
              ))}
            </div>
            <p className="type-13 pt-2 text-soft">
              共 {total} 笔{total > rows.length && `，仅展示最近${rows.length}笔，全部记录请查看单据`}
            </p>
          </>
        )}
      </LoadedCard>
      <p className="type-13 flex flex-wrap items-center justify-center gap-x-2 text-soft">
        {['费控服务', tenantName.get(), summary.data?.userName || '当前用户'].filter(Boolean).join(' · ')}
        <button type="button" onClick={() => push('CostAccountSwitch')} className="min-h-11 px-1 text-link">
          切换账号
        </button>
      </p>
    </Page>
  );
}

const monthWords = (day: dayjs.Dayjs) => day.format('YYYY年M月');

const Months = ({ month }: { month: Summary['currentMonth'] }) => {
  const now = dayjs(month?.month ? `${month.month}-01` : undefined);
  const known = now.isValid() ? now : dayjs(companyNow());
  const figures = [
    ['本月报销', known, month && (month.amount ?? 0)],
    ['上月报销', known.subtract(1, 'month'), month && (month.lastMonthAmount ?? 0)],
  ] as const;
  return (
    <Card>
      <dl className="flex flex-wrap gap-4">
        {figures.map(([label, day, amount], place) => (
          <div key={label} className="flex-1 basis-[8em]">
            <dt className="type-13 text-soft">
              {label} · {monthWords(day)}
            </dt>
            <dd className={place ? 'text-soft' : ''}>
              {amount === undefined ? <span className="type-22">--</span> : <Yuan value={amount} className="type-22" />}
            </dd>
          </div>
        ))}
      </dl>
    </Card>
  );
};

const tones: Record<string, 'waiting' | 'refused' | 'done'> = {
  待审核: 'waiting',
  已驳回: 'refused',
  待开支: 'waiting',
};

const Claim = ({ id, orderTypeName, submitTime, reason, amount = 0, statusDisplay, orderStatusName }: HomeOrder) => {
  const word = statusDisplay || orderStatusName;
  return (
    <button
      type="button"
      onClick={() => push('DocumentDetail', { documentId: id })}
      className="block w-full py-2.5 text-left wrap-anywhere active:opacity-60"
    >
      <span className="flex flex-wrap items-baseline justify-between gap-x-2">
        <span className="type-15 min-w-0 flex-1 basis-[8em] font-semibold">{reason || orderTypeName || '报销单'}</span>
        <Yuan value={amount} />
      </span>
      <span className="type-13 flex flex-wrap items-center justify-between gap-x-2 text-soft">
        {[orderTypeName || '报销单', submitTime && DateUtils.dayWords(submitTime)].filter(Boolean).join(' · ')}
        {word && <Status tone={tones[word] ?? 'running'}>{word}</Status>}
      </span>
    </button>
  );
};
