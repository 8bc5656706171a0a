/*
 * Offers unclaimed customers in a paged list, lets several be ticked and claims them in one go.
 * Complete success closes the sheet; otherwise it stays open with a message, and the failed ones
 * remain ticked for another try. What is shown and claimed is derived on each render from the
 * loaded rows, the ticks and the ids already taken, so a reload can't leave a hidden customer
 * selected.
 */
import { useState } from 'react';
import { quiet } from '@/api/Request';
import { EmptyView } from '@/components/EmptyView';
import { PagedList } from '@/components/list/PagedList';
import { usePagedList } from '@/components/list/usePagedList';
import { NorBtn } from '@/components/NorBtn';
import { Sheet } from '@/components/overlay/Sheet';
import { Tick } from '@/components/Tick';
import { useOnePress } from '@/components/useOnePress';
import { CrmApi } from '../api';
import type { CustomerRow } from '../records';
import { SalesApi } from './api';
import { claimAll } from './claim';

/** The public pool: customers whom nobody looks after. */
const PUBLIC = 5;

/** Offers customers whom nobody looks after; claimed ones are followed up from then on. */
export const MatchedCustomerModal = ({ onClose, onClaimed }: { onClose: () => void; onClaimed: () => void }) => {
  const list = usePagedList<CustomerRow>({
    load: (page, size) => CrmApi.getCustomerInfoListPaged({ targetStatus: PUBLIC }, page, size, quiet),
    rowKey: ({ id }) => id,
  });
  const [ticked, setTicked] = useState<string[]>([]);
  /** One's own by now, though the service may still list them for a while. */
  const [taken, setTaken] = useState<string[]>([]);
  const rows = list.rows.filter(({ id }) => !taken.includes(id));
  // Whom a colleague has taken meanwhile can't be claimed any more.
  const chosen = ticked.filter((each) => rows.some(({ id }) => id === each));
  const [result, setResult] = useState('');
  // With a, b and c chosen and c failing, a and b go into `taken`, c alone stays ticked and the
  // words are shown. If the reloaded list no longer has c, `chosen` becomes empty and the claim
  // button is disabled.
  const { busy, press: claim } = useOnePress(async () => {
    setResult('');
    const { claimed, failed, words } = await claimAll(chosen, (id) => SalesApi.claimCustomerAndFollow({ id }, quiet));
    // Told after partial success as well, and before the sheet may close, since some customers
    // have changed hands either way.
    if (claimed) onClaimed();
    // Empty words mean there is nothing to report, so the sheet closes and the steps below are
    // skipped.
    if (!words) return onClose();
    // Added to the earlier ids, not put in their place, so that customers from a previous round
    // stay hidden too.
    setTaken([...taken, ...chosen.filter((id) => !failed.includes(id))]);
    setTicked(failed);
    setResult(words);
    // Awaited, so the press isn't over until the list has been loaded again.
    await list.reload();
  });
  // Builds on `chosen` instead of `ticked`, so ids whose rows have gone are dropped with the next
  // press.
  const toggle = (id: string) =>
    setTicked(chosen.includes(id) ? chosen.filter((each) => each !== id) : [...chosen, id]);
  // While claiming is under way, closing does nothing and the rows and both buttons are disabled,
  // so the selection can't change under the running requests.
  return (
    <Sheet
      high
      visible
      title="匹配客户"
      onClose={busy ? () => {} : onClose}
      footer={
        <>
          {result && (
            <p role="alert" className="type-15 basis-full font-semibold text-alert">
              {result}
            </p>
          )}
          <NorBtn text="刷新" look="plain" btnDisabled={busy} onPress={list.reload} className="min-h-12" />
          <NorBtn
            text={busy ? '认领中…' : chosen.length ? `认领 ${chosen.length} 家` : '认领客户'}
            btnDisabled={busy || !chosen.length}
            onPress={() => claim()}
            className="min-h-12 flex-1"
          />
        </>
      }
    >
      <p className="type-13 px-4 pb-2 text-soft">公海里还没有人跟进的客户，认领后由您跟进</p>
      <div className="flex flex-1 flex-col gap-2 bg-page p-3">
        <PagedList
          joined
          list={{ ...list, rows }}
          rowKey={({ id }) => id}
          empty={<EmptyView title="暂无可认领的客户" text="有客户退回公海时会出现在这里" />}
          row={({ id, name, industryName, area }) => (
            <button
              type="button"
              role="checkbox"
              aria-checked={chosen.includes(id)}
              disabled={busy}
              onClick={() => toggle(id)}
              className={`flex min-h-14 w-full items-center gap-3 px-4 py-2 text-left ${chosen.includes(id) ? 'bg-picked' : ''}`}
            >
              <Tick checked={chosen.includes(id)} />
              <span className="min-w-0 flex-1">
                <span className="type-15 block font-semibold">{name}</span>
                <span className="type-13 block text-soft">{[industryName, area].filter(Boolean).join(' · ')}</span>
              </span>
            </button>
          )}
        />
      </div>
    </Sheet>
  );
};
