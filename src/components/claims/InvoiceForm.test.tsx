/*
 * Tests the invoice form and the two readers beside it, dayIn and invoiceIn. Before each test a
 * form is drawn whose picture reading hangs on an open promise; a test settles it through read or
 * refuse, and so decides whether typing comes before or after the reading. What would go out is
 * then seen in the calls of the send mock. The tests of the two readers call them directly and
 * leave the drawn form alone.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { beforeEach, expect, it, vi } from 'vitest';
import { refusal } from '@/api/ApiException';
import { renderScreen } from '@/test/screen';
import { InvoiceForm } from './InvoiceForm';
import { dayIn, type Invoice, invoiceIn } from './invoice';

type Checked = Invoice & { isTrue?: boolean };
const send = vi.fn<(invoice: Checked) => Promise<unknown>>();
let read: (found?: Partial<Checked>) => void;
let refuse: (error: Error) => void;

beforeEach(async () => {
  send.mockReset().mockResolvedValue(undefined);
  // The executor runs at once, so read and refuse are set before the form is drawn and asks
  // recognise for this promise.
  const found = new Promise<Partial<Checked> | undefined>((resolve, reject) => {
    read = resolve;
    refuse = reject;
  });
  renderScreen(() => (
    <InvoiceForm<Checked>
      initial={{ url: '/dinner.jpg' }}
      asks={{ total: '请输入价税合计', typeDescription: '请输入发票类型', number: '请输入发票号码', code: true }}
      recognise={() => found}
      verify={{
        name: 'isTrue',
        label: '查验状态',
        unknown: false,
        words: (isTrue) => (isTrue ? ['good', '正常'] : ['lacks', '未校验']),
        run: async () => true,
      }}
      send={send}
    />
  ));
  await screen.findByRole('textbox', { name: /价税合计/ });
});
const fill = (name: RegExp, value: string) =>
  fireEvent.change(screen.getByRole('textbox', { name }), { target: { value } });
/**
 * The async act lets promises that the click has started settle before the test looks at the
 * result.
 */
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })));

it('fills in what the picture says, but not over what was typed meanwhile', async () => {
  fill(/价税合计/, '80');
  await act(async () => read({ total: '386.00', number: '31865410', typeDescription: '电子普通发票' }));
  screen.getByText('照片已识别，请核对');
  await press('提交');
  expect(send).toHaveBeenCalledWith({
    url: '/dinner.jpg',
    total: '80',
    number: '31865410',
    typeDescription: '电子普通发票',
    isTrue: false,
  });
});

it('holds the sum to the rules for typing only where somebody has typed it', async () => {
  // Three decimals would break the rule for typed sums, yet the same text goes out at the end,
  // because it is again what the picture gave.
  await act(async () => read({ total: '386.000', number: '31865410', typeDescription: '电子普通发票' }));
  fill(/价税合计/, '8.123');
  await press('提交');
  expect(screen.getByRole('alert').textContent).toMatch('最多两位小数');
  fill(/价税合计/, '386.000');
  await press('提交');
  expect(send).toHaveBeenCalledOnce();
});

// The type stands apart because fieldOf gives it no `also`: the check sets isTrue to true, and a
// change of the other three puts back the unknown value, false.
it.each([
  [/发票号码/, '未校验'],
  [/发票代码/, '未校验'],
  [/价税合计/, '未校验'],
  [/发票类型/, '正常'],
])('after a check, a change of %s leaves the invoice %s', async (field, state) => {
  await act(async () => read({ number: '1' }));
  await press('查验');
  screen.getByText('正常');
  fill(field, '2');
  screen.getByText(state);
});

it('can be typed when the picture was refused', async () => {
  await act(async () => refuse(refusal('照片太模糊')));
  screen.getByText('照片太模糊');
  fill(/发票类型/, '出租车票');
  fill(/发票号码/, '7');
  await press('提交');
  expect(screen.getByRole('alert').textContent).toBe('请输入价税合计');
});

it.each([
  ['2026年12月28日', '2026-12-28'],
  ['20261228', '2026-12-28'],
  ['2026-3-8 00:00:00', '2026-03-08'],
  ['', undefined],
])('reads the day in "%s"', (text, day) => expect(dayIn(text)).toBe(day));

it('reads the first paper of a picture, whatever its sort', () => {
  const ticket = { number: 'E08', total: '￥1,146.50元', dateGetOn: '2026年12月28日' };
  const papers = [
    { typeDescription: '火车票', singleInvoiceInfos: { trainTicket: ticket } },
    { typeDescription: '其他' },
  ];
  // Only the first paper counts: the sum loses its currency signs and comma, and dateGetOn is
  // taken as the date.
  const found = invoiceIn({ data: { mixedInvoiceItems: papers } });
  expect(found).toMatchObject({ typeDescription: '火车票', number: 'E08', total: '1146.50', date: '2026-12-28' });
  expect(invoiceIn({ data: { mixedInvoiceItems: papers.slice(1) } })).toMatchObject({ typeDescription: '其他' });
  expect(invoiceIn({ success: true, data: { mixedInvoiceItems: [] } })).toBeUndefined();
  expect(() => invoiceIn({ success: false, message: '服务繁忙' })).toThrow('服务繁忙');
});
