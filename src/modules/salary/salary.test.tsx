import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { NavigationService } from '@/navigation/NavigationService';
import { openScreen, setMood, signIn } from '@/test/sandbox';
import { ToastUtils } from '@/utils/toast';
import { PASSWORD } from '../../../server/sandbox/people';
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
