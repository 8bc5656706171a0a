/*
 * Joins two sources on one list page: the balance with the masked account number, and the
 * movements of a chosen month, loaded page by page. The list's loader drives both, since asking
 * for its first page also renews the balance. The props decide whether the balance is asked for
 * and shown, whether notes appear, and what stands in the head.
 */
import { me } from '@/api/me';
import { loginRes } from '@/api/session';
import { Card } from '@/components/Card';
import { MonthKey } from '@/components/ChosenKey';
import { RetryRow } from '@/components/EmptyView';
import { heroSize } from '@/components/heroSize';
import { ListScreen, type ListScreenProps } from '@/components/list/ListScreen';
import { useLoad } from '@/components/useLoad';
import { useToday, useUntilChosen } from '@/components/useToday';
import { money, Yuan, yuan } from '@/components/Yuan';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { cents } from '@/utils/money';
import { type CashFlow, WalletApi } from './api';
import { maskedAccount } from './maskedAccount';

/**
 * The earliest month that can be chosen, written like thisMonth.
 */
const FIRST_MONTH = '2019-01';

interface WalletProps {
  /** What is in it stands on top. */
  balance?: boolean;
  /** With the notes of the records. */
  exact?: boolean;
  head?: ListScreenProps<CashFlow>['head'];
}

/** The canteen's wallet: what is in it, and what went in and out in a month. */
export function Wallet({ balance: showsBalance = true, exact, head }: WalletProps) {
  // The first seven characters of the day are its month: "2024-05-17" gives "2024-05", the form in
  // which the records are asked for.
  const thisMonth = useToday().slice(0, 7);
  const [month, setMonth] = useUntilChosen(thisMonth);
  const balance = useLoad(async () => {
    // Hooks can't be left out by a condition, so the check stands inside the loader.
    if (!showsBalance) return undefined;
    // Both are asked for at once, and if either fails the whole card counts as failed.
    const [money, login] = await Promise.all([WalletApi.GetDinnerAppMyBalance(), loginRes.load()]);
    // Where the server answers null, spreading it adds nothing: only the account is left, and the
    // card shows a dash instead of claiming 0 yuan.
    return { ...money, account: maskedAccount(login?.credential ?? '') };
  });
  // Further pages leave the balance alone, and a balance that is still loading isn't asked for
  // twice. The reload isn't awaited, so the records never wait for it.
  const load: ListScreenProps<CashFlow, object, { input?: number; output?: number }>['load'] = async (
    _,
    page,
    size,
  ) => {
    // Whatever asks for the records anew wants to know the balance too.
    if (page === 1 && !balance.loading) void balance.reload();
    const { userGuid } = await me();
    return WalletApi.GetCashFlowPagedList({ id: userGuid, date: month }, page, size);
  };

  // A record without an id is told apart by its time, kind and amount together. The month's
  // spending is shown without its sign: an output of -12.5 reads as 12.5.
  return (
    <ListScreen
      load={load}
      deps={[month]}
      empty="这个月没有收支"
      rowKey={({ id, createTime, feeTypeName, change }) => id ?? `${createTime} ${feeTypeName} ${change}`}
      joined
      row={(record) => <Movement record={record} exact={exact} />}
      head={head}
      top={(answer) => (
        <>
          {showsBalance && <Balance {...balance} />}
          <div className="flex flex-none flex-wrap items-center gap-x-3 px-1">
            <MonthKey
              month={month}
              onMonth={setMonth}
              title={translate('attendance.date_selection')}
              text={month === thisMonth ? translate('food.current_month') : undefined}
              min={FIRST_MONTH}
              max={thisMonth}
            />
            {answer && (
              <p className="type-13 flex-1 basis-[12em] text-right text-soft">
                总支出 {yuan(Math.abs(cents(answer.output)) / 100)} 总收入 {yuan(answer.input ?? 0)}
              </p>
            )}
          </div>
        </>
      )}
    />
  );
}

/**
 * The part of the loaded state that the card needs. With neither data nor failed, it shows a
 * placeholder.
 */
interface BalanceProps {
  data?: { balance?: number; precharge?: number; account: string };
  failed?: Error;
  reload: () => Promise<void>;
}

/**
 * The retry row appears only without data: figures that are there aren't replaced by a later
 * failure. The placeholder is sized like an amount of 0.
 */
const Balance = ({ data, failed, reload }: BalanceProps) => (
  <Card className="px-4 py-5">
    {!data && failed ? (
      <RetryRow error={failed} onRetry={reload} />
    ) : (
      <>
        <h2 className="type-15 flex flex-wrap justify-between gap-x-3 text-soft">
          余额
          {data?.account && <span className="text-mute">账号 {data.account}</span>}
        </h2>
        <p className="leading-[1.3]" style={heroSize(money(data?.balance ?? 0))}>
          {!data ? (
            <span role="status" aria-label={translate('platform.loading')} className="bone block h-[1.3em] rounded-m" />
          ) : data.balance === undefined ? (
            '—'
          ) : (
            <Yuan value={data.balance} className="" />
          )}
        </p>
        <p className="type-15 mt-2 flex flex-wrap justify-between gap-x-3 border-t border-line pt-3 text-soft">
          包含信用授权额度
          {data && <Yuan value={data.precharge ?? 0} className="text-ink" />}
        </p>
      </>
    )}
  </Card>
);

/**
 * The sign is judged in whole cents: an amount above 0 gets a plus and the warm colour, 0 gets
 * neither. An empty note leaves no line behind, even with exact.
 */
const Movement = ({ record, exact }: { record: CashFlow; exact?: boolean }) => {
  const { feeTypeName, change, createTime, remark } = record;
  return (
    <div className="flex flex-wrap items-center gap-x-3 px-4 py-3">
      <span className="min-w-0 flex-1 basis-[9em] wrap-anywhere">
        <span className="type-15 block font-semibold">{feeTypeName}</span>
        {exact && remark && <span className="type-13 block text-soft">说明：{remark}</span>}
        <span className="type-13 block text-mute">{DateUtils.timeWords(createTime)}</span>
      </span>
      <span className={`type-17 font-semibold ${cents(change) > 0 ? 'text-warm' : ''}`}>
        {cents(change) > 0 && '+'}
        <Yuan value={change} className="" />
      </span>
    </div>
  );
};
