/*
 * Mounts one sample screen in a small navigator of its own: a form with rows, an expenses form, or
 * a decision about a request. The part of the address after `#` picks the screen, and `?scale=`
 * sets the font scale. The data is written here, and the loaders answer without a server. Both
 * forms throw from their main `send`, so pressing the submit button leads to the failure path and
 * not to `done`. The texts are awaited before the first render, and overlays and toasts are
 * mounted beside the navigation container.
 */
import '../src/app.css';
import { BaseNavigationContainer } from '@react-navigation/core';
import { createRoot } from 'react-dom/client';
import { Overlays } from '../src/components/overlay/overlay';
import { Toasts } from '../src/components/Toasts';
import { RecordForm } from '../src/components/form/RecordForm';
import { DecisionDetail } from '../src/components/detail/DecisionDetail';
import { total } from '../src/components/form/rows';
import { ApiException, refusal } from '../src/api/ApiException';
import { createStack } from '../src/navigation/Stack';
import { useHeader } from '../src/navigation/useScreen';
import { updateI18n } from '../src/translations';
import { AppEventNames } from '../src/events/app';

/**
 * The numbers are kept as typed text, with '' for nothing entered. The note under the form counts
 * people by whether `count` is truthy, so a typed '0' counts as filled in and '' does not.
 */
interface Member { id: string; name: string; count?: string; bad?: string; price?: string }
interface Draft { nature?: string; members: Member[] }
const names = ['林晓梅', '马秀兰', '王伟', '赵敏', '徐海燕', '高志强', '韩雪梅', '宋磊', '唐建华'];
/**
 * Indexes 0 to 6 start with counts '33' to '39' and the last two with '', so the note begins with
 * 7 of 9 people. `bad` is '1' at indexes 0, 3 and 6. `fixed` reads the hash while rendering: it is
 * false under `#rows` and true under `#report`, though both show this component.
 */
const Report = () => { useHeader({ title: '小组报工' }); return (
  <RecordForm<Draft>
    initial={{ members: names.map((name, i) => ({ id: String(i), name, count: i < 7 ? String(33 + i) : '', bad: i % 3 ? '' : '1' })) }}
    groups={[
      { fields: [{ name: 'nature', label: '报工性质', kind: 'choice', look: 'sheet', required: true, load: async () => [{ value: 'a', label: '工作日报工' }, { value: 'b', label: '工作日加班' }] }] },
      { fields: [{ name: 'members', label: '姓名', kind: 'rows', line: ({ name }) => ({ title: name, face: true }), fixed: location.hash !== '#rows',
        columns: [{ name: 'count', label: '报工', unit: '件', required: true }, { name: 'bad', label: '不良' }, { name: 'price', label: '扣款', unit: '元', kind: 'amount' }] }] },
    ]}
    submitText="提交报工"
    sum={({ members }) => ({ value: total(members, 'count'), unit: '件', note: `${members.filter(({ count }) => count).length} 人已填，共 ${members.length} 人` })}
    send={async () => { throw new ApiException(ApiException.ERROR_CONNECT, '连接失败'); }}
    done={{ list: () => {} }}
  />
); };
interface Cost { type?: string; price?: string; day?: string; memo?: string }
const Costs = () => { useHeader({ title: '费用报销' }); return (
  <RecordForm<{ costs: Cost[]; area?: string[]; company?: string; files: File[] }>
    initial={{ costs: [{ type: '打车', price: '32.50', day: '2027-03-09' }, { type: '住宿', price: '288', day: '2027-03-10' }], files: [] }}
    groups={[
      { title: '费用明细', fields: [{ name: 'costs', label: '费用明细', kind: 'rows', required: true, blank: () => ({}),
        // `place` counts from 0, so an entry without a type at place 0 is titled 第 1 笔. An empty
        // price stays empty and does not become a lone ¥.
        line: ({ type, price, day }, place) => ({ title: type || `第 ${place + 1} 笔`, note: day, value: price && `¥${price}` }),
        fields: [
          { name: 'type', label: '类型', kind: 'choice', options: ['打车', '住宿', '餐费'].map((value) => ({ value, label: value })), required: true },
          { name: 'price', label: '金额', kind: 'amount', unit: '元', required: true },
          { name: 'day', label: '日期', kind: 'date' },
          { name: 'memo', label: '说明', kind: 'memo', max: 100 },
        ] }] },
      { fields: [
        { name: 'company', label: '公司', kind: 'text', suggest: async (t) => [{ text: `${t}机械厂`, note: '昆山市' }, { text: `${t}贸易公司`, note: '苏州市' }] },
        { name: 'area', label: '地区', kind: 'region' },
        { name: 'files', label: '附件', kind: 'files' },
      ] },
    ]}
    submitText="提交报销"
    sum={({ costs }) => ({ value: `¥${total(costs, 'price').toFixed(2)}`, note: `${costs.length} 笔` })}
    others={[{ text: '存草稿', look: 'plain', send: async () => {} }]}
    send={async () => { throw refusal('本月的报销额度已经用完，请联系财务'); }}
  />
); };
/**
 * What `load` resolves to is not used by `about` or the body, which give fixed texts. The three
 * decisions differ on purpose: one has `people`, one asks for a reason with ready choices, and one
 * has `stays`.
 */
const Decide = () => { useHeader({ title: '审批' }); return (
  <DecisionDetail load={async () => 'x'} decided={AppEventNames.CATCH_UP} about={() => '林晓梅的请假'}
    decisions={[{ text: '转交', look: 'plain', people: {}, send: async () => {} }, { text: '退回', look: 'danger', asks: { title: '退回给林晓梅', required: '请写明原因', choices: ['缺少附件', '时间不对', '金额不符'] }, send: async () => {} }, { text: '同意', stays: true, send: async () => {} }]}>
    {() => <p className="rounded-l bg-card p-4">年假 2 天</p>}
  </DecisionDetail>
); };
const { Navigator, Screen } = createStack();
/**
 * The hash without its `#` must be one of these keys: '#costs' gives 'costs'. The cast to 'report'
 * below satisfies the type checker and checks nothing at run time.
 */
const screens = { report: Report, rows: Report, costs: Costs, decide: Decide };
await updateI18n();
document.documentElement.style.setProperty('--font-scale', new URLSearchParams(location.search).get('scale') ?? '1');
createRoot(document.getElementById('root')!).render(<>
  <BaseNavigationContainer><Navigator><Screen name="Top" component={screens[location.hash.slice(1) as 'report']} /></Navigator></BaseNavigationContainer><Overlays /><Toasts /></>);
