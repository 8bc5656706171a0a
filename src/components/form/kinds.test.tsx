/*
 * Works RecordForm through the page as a user would, finding boxes by label and buttons by name,
 * and then reads the alert or the record that reached `send`. `open` builds a form of one group
 * around a shared `send` mock, whose calls are cleared before each test so that every count starts
 * at zero. `press` waits for its button, whereas `type` needs its box to be drawn already. Sent
 * records are compared whole, so a lost field or a figure changed on its way out fails a test just
 * as a missing call does.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { refusal } from '@/api/ApiException';
import { replaceFigures } from '@/platform/keyboard';
import { renderScreen } from '@/test/screen';
import type { FieldGroup } from './fields';
import { RecordForm } from './RecordForm';
import { total } from './rows';

const send = vi.fn(async (_: object) => {});
beforeAll(replaceFigures);
// `mockClear` returns the mock, which is itself a function, and Vitest runs a function returned
// from `beforeEach` as a cleanup. `void` keeps `send` from being called that way.
beforeEach(() => void send.mockClear());
/**
 * `props` is spread last, so a test can add to the defaults or override them. `initial` is either
 * the record itself or a function that loads it.
 */
const open = <Draft extends object>(
  initial: Draft | (() => Promise<Draft>),
  fields: FieldGroup<Draft>['fields'],
  props = {},
) =>
  renderScreen(() => (
    <RecordForm<Draft> initial={initial} groups={[{ fields }]} send={send} done={{ list: 'nowhere' }} {...props} />
  ));
/**
 * A string has to match the whole name and a pattern only part of it: '移除' doesn't find '移除宋磊'.
 * The click rejects while the button has pointer events turned off.
 */
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
const type = (label: string, text: string) => userEvent.type(screen.getByRole('textbox', { name: label }), text);

interface Member {
  id: string;
  name: string;
  /**
   * Figures are text, just as they were typed. A missing one is a line in which nothing has been
   * entered yet.
   */
  count?: string;
  bad?: string;
}

it('lines are typed in place, added up, and asked for what they lack', async () => {
  const members: Member[] = [
    { id: '1', name: '林晓梅', count: '42' },
    { id: '2', name: '宋磊' },
    { id: '3', name: '唐建华' },
  ];
  open(
    { members },
    [
      {
        name: 'members',
        label: '成员',
        kind: 'rows',
        line: ({ name }) => ({ title: name, face: true }),
        columns: [
          { name: 'count', label: '报工', unit: '件', required: true },
          { name: 'bad', label: '不良' },
        ],
      },
    ],
    { sum: (draft: { members: Member[] }) => ({ value: total(draft.members, 'count'), unit: '件' }) },
  );
  // This line has no figure, so it goes without a question. That leaves 宋磊 as the only line
  // without the required 报工; 不良 is not required and is never asked for.
  await press('移除唐建华');
  await press('提交');
  expect(screen.getByRole('alert').textContent).toBe('宋磊的报工不能为空');
  await type('宋磊 报工', '3a8');
  await press('提交');
  expect(screen.getByRole('alert').textContent).toBe('请输入数字');
  // The new figure takes the place of the faulty one: '38' is sent below, not '3a838'.
  await type('宋磊 报工', '38');
  // 42 + 38 = 80. `getByText` throws when nothing matches, so the line is a check in itself.
  screen.getByText('80');
  await press('提交');
  expect(send).toHaveBeenCalledExactlyOnceWith({ members: [members[0], { ...members[1], count: '38' }] });
});

it('of thousands of lines only those near the window are drawn, and the one in which something is missing', async () => {
  // This observer never reports anything, so no line is ever said to have come near the window. A
  // distant line can then be drawn only for some other reason, here its fault.
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      observe() {}
      unobserve() {}
    },
  );
  const members = Array.from({ length: 3000 }, (_, id): Member => ({ id: `${id}`, name: `${id}号`, count: '1' }));
  // Every other line has its figure, so this is the only fault among the 3000.
  delete members[2500]!.count;
  const columns = [{ name: 'count', label: '报工', required: true }] as const;
  const line = ({ name }: Member) => ({ title: name });
  open({ members }, [{ name: 'members', label: '成员', kind: 'rows', line, columns: [...columns] }]);
  expect(screen.queryByRole('textbox', { name: '2500号 报工' })).toBeNull();
  await press('提交');
  expect(screen.getByRole('alert').textContent).toBe('2500号的报工不能为空');
  await type('2500号 报工', '38');
  await press('提交');
  // `with` copies the array and changes one place, so the 2999 other lines must arrive too, drawn
  // or not.
  expect(send).toHaveBeenCalledExactlyOnceWith({ members: members.with(2500, { ...members[2500]!, count: '38' }) });
});

it('a line goes at once while nothing is entered in it, and then only after a question', async () => {
  const columns = [{ name: 'count', label: '报工' }] as const;
  const line = ({ name }: Member) => ({ title: name });
  // A count of '0' is taken as nothing entered, so the first line goes at once, while '38' makes
  // the second one ask.
  const members = [
    { id: '1', name: '林晓梅', count: '0' },
    { id: '2', name: '宋磊', count: '38' },
  ];
  open({ members }, [{ name: 'members', label: '成员', kind: 'rows', line, columns: [...columns] }]);
  await press('移除林晓梅');
  expect(screen.getAllByRole('textbox')).toHaveLength(1);
  // The next one has just moved up, maybe under a finger that means another, and takes no press at first.
  await expect(press('移除宋磊')).rejects.toThrow('pointer-events');
  // A rejected press makes `waitFor` try again, until the row takes presses and the question
  // opens.
  await waitFor(() => press('移除宋磊'));
  await press('先不移除');
  expect(screen.getAllByRole('textbox')).toHaveLength(1);
  await press('移除宋磊');
  // The exact name picks the button of the question, not the '移除宋磊' of the line behind it.
  await press('移除');
  await waitFor(() => expect(screen.queryByRole('textbox')).toBeNull());
});

it('a new line opens its fields, and opens again where one of them is missing', async () => {
  interface Cost {
    what: string;
    price: string;
  }
  open({ costs: [] as Cost[] }, [
    {
      name: 'costs',
      label: '费用',
      kind: 'rows',
      required: true,
      // `place` counts from 0, so the first line without a 用途 is called '第 1 笔'.
      line: ({ what, price }, place) => ({ title: what || `第 ${place + 1} 笔`, value: price }),
      add: { by: 'blank', line: () => ({ what: '', price: '' }) },
      fields: [
        { name: 'what', label: '用途', kind: 'text', required: true },
        { name: 'price', label: '金额', kind: 'amount' },
      ],
    },
  ]);
  await press('提交');
  expect(screen.getByRole('alert').textContent).toBe('费用不能为空');
  await press('添加费用');
  await type('金额', '12.34');
  // The pattern is open at its end because the line's price may follow the title. Pressing the
  // title folds the line, and its boxes leave the page.
  await press(/^第 1 笔/);
  expect(screen.queryByRole('textbox')).toBeNull();
  await press('提交');
  expect(screen.getByRole('alert').textContent).toBe('用途不能为空');
  // The box is there again only because the fault has reopened the line. The star in its name
  // marks a required field.
  await type('用途 *', '打车');
  await press('提交');
  expect(send).toHaveBeenCalledExactlyOnceWith({ costs: [{ what: '打车', price: '12.34' }] });
});

// Each row gives the kind, the pasted text and the outcome: a plain string is the alert that keeps
// the form back, and `sent` is the figure that goes out.
it.each<['count' | 'number' | 'amount' | 'phone', string, string | { sent: string }]>([
  ['count', '1.5', '请输入整数'],
  ['count', ' 15 ', { sent: '15' }],
  ['number', '12.345', { sent: '12.345' }],
  ['number', '3,5', '请输入数字'],
  ['amount', '12.345', '请输入有效金额，最多两位小数'],
  ['amount', '.5', { sent: '0.5' }],
  ['phone', '+86 138-0000 1234', { sent: '13800001234' }],
  ['phone', '(0512) 66201188转801', { sent: '(0512) 66201188转801' }],
  ['phone', '问前台', '请输入电话号码'],
])('keeps what was pasted into a %s field: "%s"', async (kind, text, outcome) => {
  open({ figure: '2.1' }, [{ name: 'figure', label: '数', kind }]);
  const box = screen.getByRole<HTMLInputElement>('textbox', { name: '数' });
  await userEvent.clear(box);
  await userEvent.paste(text);
  // The box loses only the spaces around the text. Further tidying waits for the sending: '.5'
  // stays in the box and goes out as '0.5'.
  expect(box.value).toBe(text.trim());
  // Read before the form is submitted, so a fault has to show as soon as the text is pasted.
  const said = screen.queryByRole('alert')?.textContent;
  await press('提交');
  if (typeof outcome === 'string') {
    expect(said).toBe(outcome);
    expect(send).not.toHaveBeenCalled();
  } else expect(send).toHaveBeenCalledExactlyOnceWith({ figure: outcome.sent });
});

it('options load by themselves, again for another question, and after a failure on request', async () => {
  const load = vi.fn(async ({ area }: { area: string }) => [{ value: area, label: `${area}车间` }]);
  // Only the first call is refused; pressing the refusal then loads the options again.
  load.mockRejectedValueOnce(refusal('没有权限'));
  open({ area: '一', shop: undefined }, [
    { name: 'area', label: '区域', kind: 'text' },
    { name: 'shop', label: '车间', kind: 'choice', load, about: ({ area }) => area },
  ]);
  await press(/没有权限/);
  await press('一车间');
  // The text changes in one step, so `about` goes straight from 一 to 二, and the options of the old
  // area must give way.
  fireEvent.change(screen.getByRole('textbox', { name: '区域' }), { target: { value: '二' } });
  await screen.findByRole('button', { name: '二车间' });
  expect(screen.queryByRole('button', { name: '一车间' })).toBeNull();
});

it('files that are uploaded at once go as what the server made of them, once each', async () => {
  const photo = new File(['1'], 'a.jpg', { type: 'image/jpeg' });
  const kept = { id: 1, url: 'b.jpg' };
  // Holds the `resolve` of the latest upload, so that the test decides when the server answers.
  let answer = (_: object) => {};
  const upload = vi.fn(() => new Promise<object>((resolve) => (answer = resolve)));
  upload.mockRejectedValueOnce(refusal('太大'));
  URL.createObjectURL ??= () => 'blob:1';
  URL.revokeObjectURL ??= () => {};
  open({ photos: [kept, photo] }, [{ name: 'photos', label: '照片', kind: 'photos', upload }]);
  await press('重传');
  // Pressed while the second upload is still on its way: the sending waits for that answer instead
  // of uploading the file once more. The two calls counted below are the refused one and its
  // repetition.
  await press('提交');
  expect(send).not.toHaveBeenCalled();
  await act(async () => answer({ id: 2, url: 'c.jpg' }));
  expect(send).toHaveBeenCalledExactlyOnceWith({ photos: [kept, { id: 2, url: 'c.jpg' }] });
  expect(upload).toHaveBeenCalledTimes(2);
});

it('a file that can’t be taken away on the server comes back', async () => {
  const [first, second] = [{ name: '合同.pdf' }, { name: '报价.pdf' }];
  // Compares by identity, so the form has to hand over the very object that stands in its record.
  const drop = vi.fn(async (stored: object) => {
    if (stored === first) throw refusal('已归档');
  });
  open({ files: [first, second] }, [{ name: 'files', label: '附件', kind: 'files', drop }]);
  await press('移除 合同.pdf');
  await waitFor(() => press('移除 报价.pdf'));
  await press('提交');
  expect(send).toHaveBeenCalledExactlyOnceWith({ files: [first] });
});

it('a text takes over what the server proposes, with what belongs to it', async () => {
  // Typing 华阳 proposes 华阳机械厂. `fill` also sets `code`, which has no field here but is sent all the
  // same, since `outgoing` starts from the whole draft.
  const suggest = async (typed: string) => [{ text: `${typed}机械厂`, note: '昆山', fill: { code: '9132' } }];
  open({ name: '', code: '' }, [{ name: 'name', label: '公司', kind: 'text', suggest }]);
  await type('公司', '华阳');
  // It comes where the next field has just been, and takes no press at first.
  await waitFor(() => press('华阳机械厂 昆山'));
  await press('提交');
  expect(send).toHaveBeenCalledExactlyOnceWith({ name: '华阳机械厂', code: '9132' });
});

it('what the server proposes comes and goes only when a press on another row has counted: none moves under the finger', async () => {
  const suggest = vi.fn(async () => [{ text: '华阳机械厂' }]);
  open({ name: '' }, [{ name: 'name', label: '公司', kind: 'text', suggest }]);
  await type('公司', '华阳');
  fireEvent.pointerDown(document.body);
  await waitFor(() => expect(suggest).toHaveBeenCalled());
  // Lets the answer that has arrived be drawn, if it is going to be. Without this the next check
  // could pass merely by being too early.
  await act(async () => {});
  expect(screen.queryByRole('button', { name: '华阳机械厂' })).toBeNull();
  fireEvent.pointerUp(document.body);
  const proposed = await screen.findByRole('button', { name: '华阳机械厂' });
  fireEvent.blur(screen.getByRole('textbox', { name: /公司/ }));
  // Leaving the box is not enough to take the proposal away; it goes only with the click that ends
  // the press.
  expect(proposed.isConnected).toBe(true);
  fireEvent.click(document.body);
  expect(proposed.isConnected).toBe(false);
});

it('a day in a box shows that it is required', () => {
  const fields = [{ name: 'day', label: '日期', kind: 'date', required: true } as const];
  // `boxes` belongs to the group, which `open` builds by itself from the fields, so the form is
  // rendered directly here.
  renderScreen(() => <RecordForm<{ day?: string }> initial={{}} groups={[{ boxes: true, fields: [...fields] }]} />);
  expect(screen.getByRole('button', { name: /^日期 \*/ })).toBeTruthy();
});

it.each(['2020-03-12 08:00', '2020-03-12T08:00:00'])('a box shows the moment %s with its time', (at) => {
  const fields = [{ name: 'at', label: '开始', kind: 'date', precision: 'minute' } as const];
  renderScreen(() => <RecordForm<{ at?: string }> initial={{ at }} groups={[{ boxes: true, fields: [...fields] }]} />);
  // The pattern ends with the minutes, so seconds shown after 08:00 would fail it.
  expect(screen.getByRole('button', { name: /2020年3月12日 08:00$/ })).toBeTruthy();
});

it('a day that another one has overtaken is marked and keeps the form back; what may be missing is emptied', async () => {
  interface Span {
    from: string;
    to?: string | null;
  }
  open<Span>({ from: '2020-03-12', to: '2020-03-09' }, [
    { name: 'from', label: '开始', kind: 'date', required: true },
    { name: 'to', label: '结束', kind: 'date', min: ({ from }) => from },
  ]);
  // Nobody has touched or submitted anything: a day that is out of order when the form opens is
  // marked right away.
  expect(screen.getByRole('alert').textContent).toBe('不能早于 2020年3月12日');
  await press('提交');
  expect(send).not.toHaveBeenCalled();
  expect(screen.queryByRole('button', { name: '清除开始' })).toBeNull();
  await press('清除结束');
  await press('提交');
  // An emptied day goes out as null and is not left out, because the server would keep the old
  // value of a missing field.
  expect(send).toHaveBeenCalledExactlyOnceWith({ from: '2020-03-12', to: null });
});

it('what stands already is held to no limit for typing, and a key that deletes to none at all', async () => {
  const remove = vi.fn(async () => {});
  const parts = [{ id: '1', name: '轴承', count: '0.12500' }];
  // Each of these breaks a rule for typing: the day lies before its `min`, and both figures have
  // more than two decimals. They pass because they were loaded like this.
  const plan = { day: '2026-12-01', price: '12.00000000000036', note: '', parts };
  open(
    async () => plan,
    [
      { name: 'day', label: '日期', kind: 'date', min: () => '2027-03-10' },
      { name: 'price', label: '价格', kind: 'amount' },
      { name: 'note', label: '备注', kind: 'text' },
      {
        name: 'parts',
        label: '配件',
        kind: 'rows',
        line: ({ name }) => ({ title: name }),
        columns: [{ name: 'count', label: '数量', kind: 'amount' }],
      },
    ] satisfies FieldGroup<typeof plan>['fields'],
    { changes: true, others: [{ text: '删除', look: 'danger', send: remove, done: { close: 0 } }] },
  );
  await userEvent.type(await screen.findByRole('textbox', { name: '备注' }), '换新');
  await type('价格', '1.234');
  await press('提交');
  expect(screen.getByRole('alert').textContent).toBe('请输入有效金额，最多两位小数');
  // The price is still faulty at this point, and the other key sends nevertheless.
  await press('删除');
  expect(remove).toHaveBeenCalledOnce();

  // Typing the loaded price back lifts the fault, although it has fourteen decimals. It is then
  // sent unrounded, as is the 0.12500 of the part.
  fireEvent.change(screen.getByRole('textbox', { name: '价格' }), { target: { value: plan.price } });
  expect(screen.queryByRole('alert')).toBeNull();
  await press('提交');
  expect(send).toHaveBeenCalledExactlyOnceWith({ ...plan, note: '换新' });
});

it.each(['boxes', 'sheet'] as const)('what isn’t offered any more shows by its code, in %s too', async (look) => {
  const options = [{ value: 'A', label: '公章' }];
  // None of the three values is among the options. 'X9' shows as it is, 0 shows no code, and 'U1'
  // goes by the name that `called` finds in the record.
  open({ seal: 'X9', kind: 0, unit: 'U1', unitName: '老厂' }, [
    { name: 'seal', label: '印章', kind: 'choice', look, options },
    { name: 'kind', label: '种类', kind: 'choice', look, options },
    { name: 'unit', label: '单位', kind: 'choice', look, options, called: ({ unitName }) => unitName },
  ]);
  const row = await screen.findByRole('button', { name: look === 'boxes' ? 'X9' : /印章.*X9/ });
  expect(screen.queryByRole('button', { name: /0|U1/ })).toBeNull();
  screen.getByRole('button', { name: /老厂/ });
  // All three fields offer 公章 as a box, and the first belongs to `seal`. In a sheet the row has to
  // be opened before its option can be chosen.
  fireEvent.click(look === 'boxes' ? screen.getAllByRole('button', { name: '公章' })[0]! : row);
  if (look === 'sheet') fireEvent.click(await screen.findByRole('radio', { name: '公章' }));
  await waitFor(() => expect(screen.queryByText('X9')).toBeNull());
});
