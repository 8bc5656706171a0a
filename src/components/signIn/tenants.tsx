/*
 * Looks up the tenants of an account while its name is typed, and lets the user switch between
 * them. The name is trimmed and debounced before it is looked up, and the results count only while
 * they belong to the name now in the field. The hook settles which tenant is chosen; the row shows
 * it, and hands a new choice back through setWanted.
 */
import { Building2, ChevronRight } from 'lucide-react';
import { useState } from 'react';
import type { SideIdentity, SideTenant } from '@/api/sideSystem';
import { RetryRow } from '../EmptyView';
import { choose } from '../overlay/dialogs';
import { useDebounced } from '../useDebounced';
import { useLoad } from '../useLoad';

/**
 * The tenants of the account whose name is being typed. Until somebody chooses another it is the one that the account has
 * just worked in, or else the first.
 */
export function useTenants({ tenantsOf, person }: SideIdentity, typed: string) {
  const name = typed.trim();
  const settled = useDebounced(name);
  const { data, loading, failed, reload } = useLoad<SideTenant[]>(
    async () => (settled && tenantsOf ? tenantsOf(settled) : []),
    { deps: [settled] },
  );
  const [wanted, setWanted] = useState('');
  // While typing runs ahead of the debounce, data still belongs to the earlier name. Treating it
  // as unknown keeps that account's tenant from being sent with the new name.
  const isKnown = name === settled && !loading;
  const all = (isKnown && data) || [];
  const last = all.find(({ tenantId }) => `${tenantId}/${name}` === person());
  // A wanted id survives a change of name, so it counts only if the new list has it. With tenants
  // 7 and 9, last on 9 and 5 wanted, 9 is chosen.
  const chosen = all.find(({ tenantId }) => tenantId === wanted) ?? last ?? all[0];
  return { all, chosen, last, setWanted, loading: !isKnown, failed: isKnown ? failed : undefined, reload };
}

/** The tenant to sign in to, below the account's name. */
export function TenantRow({ all, chosen, last, setWanted, loading, failed, reload }: ReturnType<typeof useTenants>) {
  if (failed) return <RetryRow error={failed} text="重新获取租户" onRetry={reload} />;
  const several = all.length > 1;
  const press = async () => {
    const choices = all.map(({ tenantName, tenantId }) => ({ text: tenantName, value: tenantId }));
    const tenantId = await choose(choices, '选择租户', { value: chosen?.tenantId });
    if (tenantId) setWanted(tenantId);
  };
  return (
    <>
      <button
        type="button"
        disabled={!several}
        onClick={press}
        className="type-17 flex min-h-14 w-full items-center gap-3 rounded-m bg-card px-4 text-left"
      >
        <Building2 className="box-20 flex-none text-mute" />
        <span className={`min-w-0 flex-1 ${chosen ? '' : 'text-mute'}`}>
          {chosen?.tenantName ?? (loading ? '正在获取租户…' : '输入用户名后自动获取')}
        </span>
        {several && <ChevronRight className="box-20 flex-none text-mute" />}
      </button>
      {several && (
        <p className="type-13 px-1 text-soft">已默认选择{last ? '刚才的租户' : '第一个租户'}，可点击租户切换后登录。</p>
      )}
    </>
  );
}
