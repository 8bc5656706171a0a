/*
 * Shows two rankings of customers as tabs of one list, in the currency chosen above them. Each tab
 * loads its own pages and gives every row its rank and its type, since the answer is numbered only
 * by its order. The row's type then picks the amounts and words of its card, and goes along to the
 * detail page when the card is pressed.
 */
import { useRef, useState } from 'react';
import { quiet } from '@/api/Request';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { push } from '@/navigation/NavigationService';
import { grouped } from '@/utils/money';
import { told } from '@/utils/told';
import { money, useAmounts } from '../../parts/amounts';
import { FigureCard } from '../../parts/FigureCard';
import { type CurrencyId, FinanceApi, type RankingRow, symbols } from './api';
import { CurrencyChoice } from './CurrencyChoice';

type RankingType = 'contribution' | 'payback';
/**
 * Both tabs share one way to draw a row, so the row itself has to say which ranking it is from.
 */
type Row = RankingRow & { rank: number; type: RankingType };

/**
 * The keys are the ranking types, here and in words, so a new type needs an entry in both.
 */
const load = {
  contribution: FinanceApi.GetCustomerContributionRanking,
  payback: FinanceApi.GetCustomerPaymentRanking,
};
const words = { contribution: '贡献排行', payback: '回款排行' };

/** The company's customers by what they have signed for, and by what they still owe. */
export default function CustomerRankingPage() {
  const [currencyId, setCurrencyId] = useState<CurrencyId>(1);
  const { cover, eye } = useAmounts();
  /** Pages may hold fewer rows than were asked for; only the last one of a ranking holds fewer than its first. */
  const perPage = useRef(new Map<string, number>()).current;
  const tab = (type: RankingType) => ({
    key: type,
    label: words[type],
    // Inside this function load still means the table of requests above, not the property being
    // defined.
    load: async (_: object, page: number, size: number) => {
      // The first page's length is kept for each ranking and currency, as it may differ between
      // them.
      const ranking = `${type} ${currencyId}`;
      const answer = await load[type]({ currencyId }, page, size, quiet);
      // Has to be set before the ranks are worked out, and is set again whenever the first page is
      // reloaded. Being in a ref, it causes no render.
      if (page === 1) perPage.set(ranking, answer.rows.length);
      // If 20 rows are asked for and the first page holds 15, the second page starts after 1 × 15
      // rows, at rank 16; counting by size would make it 21. The asked size serves only while no
      // first page is known. The ranks are also the row keys, so they mustn't repeat within a tab.
      const before = (page - 1) * (perPage.get(ranking) ?? size);
      return { ...answer, rows: answer.rows.map((row, place): Row => ({ ...row, type, rank: before + place + 1 })) };
    },
  });
  // The rows carry no currency of their own here; the symbol is that of the current choice, which
  // is also what the rows are loaded by.
  const shown = (value?: number) => cover(money(value, symbols[currencyId]));
  return (
    <ListScreen<Row>
      deps={[currencyId]}
      tabs={[tab('contribution'), tab('payback')]}
      rowKey={({ rank }) => String(rank)}
      top={
        <div className="flex flex-none items-center justify-between">
          <CurrencyChoice value={currencyId} onChange={setCurrencyId} />
          <span className="flex pr-3">{eye}</span>
        </div>
      }
      row={(row) => (
        <FigureCard
          sign={<RankBadge rank={row.rank} />}
          title={row.companyName || '-'}
          note={
            row.type === 'payback' ? (
              <>合同金额 {shown(row.contractAmount)}</>
            ) : (
              `合同数 ${grouped(row.contractCount ?? 0)}个`
            )
          }
          side={
            <span className="text-right leading-tight">
              <b className="type-17 block font-semibold">
                {shown(row.type === 'payback' ? row.waitAmount : row.amount)}
              </b>
              <span className="type-13 text-soft">{row.type === 'payback' ? '待回款' : '贡献价值'}</span>
            </span>
          }
          spoken={told`查看${row.companyName}${words[row.type]}明细`}
          onPress={() =>
            push('CustomerRankingDetailPage', { customerName: row.companyName ?? '', rankingType: row.type })
          }
        />
      )}
      empty={<EmptyView title="还没有排行" />}
    />
  );
}

/** The first three stand out. */
const RankBadge = ({ rank }: { rank: number }) => (
  <span
    className={`type-15 box-32 grid place-items-center rounded-full font-semibold ${rank <= 3 ? 'bg-accent/25' : 'bg-fill text-soft'}`}
  >
    {rank}
  </span>
);
