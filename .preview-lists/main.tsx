/*
 * Mounts a customer list, a picker or a list that fails to load, chosen by the hash, over 95
 * customers made in memory. One loader serves both list and picker: it waits, searches by name and
 * cuts out the page asked for. The chosen screen starts on top of an empty one, and the container
 * is tied to the navigation service and history before anything is pressed. The list's owner
 * filter names the `PickOwner` route, whose button hands a name back as the answer.
 */
import '../src/app/../app.css';
import { BaseNavigationContainer } from '@react-navigation/core';
import { createRoot } from 'react-dom/client';
import { Plus } from 'lucide-react';
import { Overlays } from '../src/components/overlay/overlay';
import { Toasts } from '../src/components/Toasts';
import { Face } from '../src/components/Face';
import { NorBtn } from '../src/components/NorBtn';
import { ListScreen } from '../src/components/list/ListScreen';
import { PickScreen } from '../src/components/pickers/PickScreen';
import { forEachRow } from '../src/components/list/forEachRow';
import { ApiException } from '../src/api/ApiException';
import { useAnswer } from '../src/navigation/answers';
import { onNavigation } from '../src/navigation/history';
import { navigationRef, routesReady } from '../src/navigation/NavigationService';
import { createStack } from '../src/navigation/Stack';
import { useHeader } from '../src/navigation/useScreen';
import { updateI18n } from '../src/translations';

interface Customer { id: number; name: string; owner: string }
const names = ['恒越机电有限公司', '华阳模具', '澄江泵业', '天衡电子', '远岸模具有限公司', '瑞禾五金商行', '蓝湾包装厂'];
/**
 * Ids run from 0 to 94, while the number in the name is one higher: id 30 takes `names[2]` and
 * becomes 澄江泵业 31.
 */
const all: Customer[] = Array.from({ length: 95 }, (_, id) => ({ id, name: `${names[id % 7]} ${id + 1}`, owner: '陈志远' }));
const wait = (ms: number) => new Promise((go) => setTimeout(go, ms));
/**
 * `share` thins the customers out by id: 1 leaves 95, 2 leaves 48, 3 leaves 32 and 4 leaves 24.
 * Pages count from 1, so page 2 of size 20 is `slice(20, 40)`. `total` is taken after the search
 * but before the cut; a page past the end gives no rows and still the full total.
 */
const load = (share: number) => async ({ search }: { search: string }, page: number, size: number) => {
  await wait(300);
  const rows = all.filter((c) => c.id % share === 0 && c.name.includes(search));
  return { rows: rows.slice((page - 1) * size, page * size), total: rows.length, waiting: 4 };
};
const options = [{ value: 'hot', label: '意向客户' }, { value: 'deal', label: '成交客户' }];
/**
 * The loader reads nothing but `search`, so the filter's values do not narrow the rows. The counts
 * 61, 108 and 340 are fixed and independent of what is loaded, whereas the badge takes `waiting`
 * from the loader's answer, which is 4.
 */
const Customers = () => {
  useHeader({ title: '客户' });
  return (
    <ListScreen<Customer, { kind: string; star: boolean; days: [string, string]; owner: string; from: string }, { waiting: number }>
      tabs={[
        { key: 'mine', label: '我的客户', load: load(1), count: 'total' },
        { key: 'team', label: '下属客户', load: load(2), count: 61 },
        { key: 'blue', label: '客户蓝海', load: load(3), count: 108 },
        { key: 'sea', label: '客户公海', load: load(4), badge: (answer) => answer.waiting, count: 340 },
      ]}
      rowKey={({ id }) => String(id)}
      row={({ name, owner }) => (
        <div className="flex items-center gap-3 rounded-l bg-card p-3 shadow-card">
          <Face name={name} />
          <div><p className="type-15 font-semibold">{name}</p><p className="type-13 text-soft">归属 {owner}</p></div>
        </div>
      )}
      search={{ placeholder: '搜索客户名称', typing: true }}
      filter={{
        fields: [
          { name: 'owner', label: '归属人', kind: 'answer', route: 'PickOwner', text: (o: string) => o } as never,
          { name: 'kind', label: '客户类别', kind: 'choice', options },
          { name: 'star', label: '重点', kind: 'switch' },
          { name: 'days', label: '跟进日期', kind: 'dateRange' },
          { name: 'from', label: '开始日期', kind: 'date' },
        ],
        start: { kind: 'hot', star: true, days: ['2026-12-25', '2027-01-01'] },
      }}
      batch={{
        // Gives the reason for id 1 and `false` for the other rows. Id 2 is not blocked but throws
        // when the action runs, so a batch with several rows shows a partial failure.
        blocked: ({ id }) => id === 1 && '已由别人跟进，不能分配',
        actions: [{ text: (n) => `分配 ${n} 项`, run: (rows) => forEachRow(rows, async ({ id }) => { if (id === 2) throw new ApiException(2, '客户已被锁定'); }) }],
      }}
      footer={<NorBtn text="添加客户" icon={<Plus className="box-20" />} className="flex-1" onPress={() => {}} />}
    />
  );
};
/**
 * One customer is chosen from the start, which leaves room for two more under `max`. Id 2 is
 * blocked with a reason.
 */
const Pick = () => {
  useHeader({ title: '选择客户' });
  return <PickScreen<Customer> many max={3} chosen={[all[30]!]} load={load(1)} rowKey={({ id }) => String(id)} text={({ name }) => name} note={({ owner }) => owner} blocked={({ id }) => id === 2 && '已被占用'} search={{ placeholder: '搜索客户' }} onPick={console.log} />;
};
/**
 * The loader rejects on each call, so this list has no rows to show, just the refusal's own text.
 */
const Failed = () => {
  useHeader({ title: '团队考勤' });
  return <ListScreen<Customer> load={async () => { throw new ApiException(ApiException.ERROR_FORBIDDEN, '您没有三车间的查看权限，请联系考勤管理员开通。'); }} rowKey={({ id }) => String(id)} />;
};
/**
 * The type argument belongs to another route, hence the cast of the plain name. The filter's
 * `text` shows the answer as it comes.
 */
const PickOwner = () => { const answer = useAnswer<'PGDeptTree'>(); useHeader({ title: '选归属人' }); return <button type="button" onClick={() => answer('陈志远' as never)}>选陈志远</button>; };
/**
 * These keys keep the `#`, and the empty one stands for an address without a hash.
 */
const screens = { '': Customers, '#pick': Pick, '#failed': Failed };
const { Navigator, Screen } = createStack();
document.documentElement.style.setProperty('--font-scale', new URLSearchParams(location.search).get('scale') ?? '1');
const Shown = screens[location.hash as keyof typeof screens];
/**
 * Draws nothing. The initial state lists it first and sets the index to 1, so `Top` has a screen
 * beneath it to go back to.
 */
const Below = () => null;
// Has to name the same three routes as the navigator below; add a new screen in both places.
routesReady(['Top', 'PickOwner', 'Below']);
// `Promise.resolve` makes the chain work whether or not the call returns a promise. Rendering
// waits for it, so the first frame already has its texts.
Promise.resolve(updateI18n?.('zh' as never)).then(() =>
  createRoot(document.getElementById('root')!).render(
    <>
      <BaseNavigationContainer ref={navigationRef} onStateChange={onNavigation} initialState={{ index: 1, routes: [{ name: 'Below' }, { name: 'Top', key: 'top' }] }}>
        <Navigator><Screen name="Below" component={Below} /><Screen name="Top" component={Shown} /><Screen name="PickOwner" component={PickOwner} /></Navigator>
      </BaseNavigationContainer>
      <Overlays /><Toasts />
    </>,
  ),
);
