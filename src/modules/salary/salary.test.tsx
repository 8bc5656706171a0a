import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { PGApiService } from '@/modules/taskDispatch/public';
import { NavigationService } from '@/navigation/NavigationService';
import { openScreen, setMood, signIn } from '@/test/sandbox';
import { totalOf } from '@/utils/money';
import { ToastUtils } from '@/utils/toast';
import { PASSWORD } from '../../../server/sandbox/base/people';
import { SalaryApiService } from './api';
import { downloadPdf, pdfName } from './contracts/contractPdf';
import { signatureToSend } from './contracts/signature';
import { salarySystem } from './session';

const current = () => NavigationService.currentRoute();
const unlock = async () => {
  fireEvent.change(await screen.findByLabelText('请输入登录密码'), { target: { value: PASSWORD } });
  fireEvent.click(screen.getByRole('button', { name: '确认' }));
};
const back = () => act(async () => void NavigationService.navigationRef.goBack());

it('asks for the password however a slip is opened, once until the last of them has closed', async () => {
  await openScreen('KQSalaryCheckList');
  await unlock();
  fireEvent.click((await screen.findAllByRole('button', { name: /的工资条$/ }))[0]!);
  await screen.findByText('实发合计');
  await back();
  await back();
  await act(async () => void NavigationService.push('KQSalaryCheck'));
  await waitFor(() => expect(current()).toBe('PaySlipAuthModal'));
  expect(screen.queryByText('实发合计')).toBeNull();
});

it.each(['PaySlipHistoryList', 'KQSalaryCheckList', 'PGPaySheetList', 'RWPaySheetList'] as const)(
  'leaves %s with the check',
  async (name) => {
    await openScreen(name);
    await waitFor(() => expect(current()).toBe('PaySlipAuthModal'));
    fireEvent.click(await screen.findByRole('button', { name: '关闭' }));
    await waitFor(() => expect(current()).not.toMatch(/PaySlip|KQSalary|PaySheet/));
  },
);

const drawn = () => new File(['signature'], 'a.jpeg', { type: 'image/jpeg' });
const INLINE = btoa('signature');
it.each([
  { signature: drawn, sent: /^http.+\/objects\/signature\/\d+-\d+\.jpg$/ },
  { signature: drawn, mood: 'error' as const, sent: INLINE },
  { signature: () => 'https://store.example/signature/1.jpg', sent: 'https://store.example/signature/1.jpg' },
  { signature: () => '/objects/signature/1.jpg', sent: '/objects/signature/1.jpg' },
  { signature: () => `data:image/jpeg;base64,${INLINE}`, sent: INLINE },
  { signature: () => '/9j/4AAQ', sent: '/9j/4AAQ' },
])('sends a signature as $sent', async ({ signature, mood, sent }) => {
  await signIn();
  setMood(mood);
  expect(await signatureToSend(signature())).toMatch(sent);
});

it.each([
  { answer: { code: 'E1', msg: '名单已关闭' }, outcome: '名单已关闭(E1)' },
  { answer: { data: { id: '2026-12_20418' } }, outcome: { id: '2026-12_20418' } },
  { answer: { code: 'SUCCESS', data: null }, outcome: undefined },
])('understands the service’s $answer', async ({ answer, outcome }) => {
  await signIn();
  await salarySystem.identity.signIn('20418', PASSWORD);
  vi.stubGlobal('fetch', async () => new Response(JSON.stringify(answer)));
  const told = await SalaryApiService.getMySalaryMonthDetailInfo({ id: '1' }).then(
    (slip) => slip ?? undefined,
    ({ message }: Error) => message,
  );
  expect(told).toEqual(outcome);
  vi.unstubAllGlobals();
});

it('pays out what the works have reckoned', async () => {
  await signIn();
  await salarySystem.identity.signIn('20418', PASSWORD);
  const { rows } = await SalaryApiService.getMySalaryMonthDetails({}, 1, 1);
  const { year, month, salaryAfterTax } = rows[0]!;
  const sheets = (await PGApiService.GetGztList({ Date: `${year}-${String(month).padStart(2, '0')}-15` })) ?? [];
  const parts = await Promise.all(sheets.map(({ id }) => PGApiService.GetPersonMonthGzt({ WcId: id })));
  expect(totalOf(parts.map((part) => part!.amount))).toBe(salaryAfterTax);
});

it('takes no refusal for a PDF, though its status says success', async () => {
  await signIn();
  await salarySystem.identity.signIn('20418', PASSWORD);
  const fail = vi.spyOn(ToastUtils, 'fail');
  await downloadPdf({ id: 'withdrawn', contractStatus: 'OBSOLETED' });
  expect(fail).toHaveBeenCalledWith('PDF下载失败');
});

it.each([
  ['劳动合同/续签: 2027', '劳动合同_续签_ 2027_5.pdf'],
  [undefined, '合同_5.pdf'],
  ['', '_5.pdf'],
])('names the file of %j', (contract, name) => expect(pdfName(contract, 5)).toBe(name));
