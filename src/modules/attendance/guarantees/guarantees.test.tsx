/*
 * Plays the guarantor's part against the sandbox company: the screen tests take requests still
 * open to its first person, work through the list, and check both the words shown and the sandbox
 * record behind them. The last test needs no screen and looks only at the form that answerForm
 * builds.
 */
import { screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { NavigationService } from '@/navigation/NavigationService';
import { company, openScreen } from '@/test/sandbox';
import { applications, guarantee, openGuarantee } from '../../../../server/sandbox/attendance/applications';
import { answerForm } from './guarantee';

const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
const me = () => company().people[0]!;
/**
 * The tests keep these very objects, not copies, so a status changed by pressing a button can be
 * read from them afterwards.
 */
const asked = () => applications(company()).all.filter((each) => openGuarantee(each, me()));

it('one vouches with a reason, and the request has gone from the list', async () => {
  const [application, other] = asked();
  await openScreen('KQGuaranteeList');
  await press(new RegExp(application!.reason));
  // The first press comes with an empty remark and must only bring up the demand for one; the
  // second press sends the answer.
  await press('同意担保');
  expect(await screen.findByText('请输入担保备注')).toBeTruthy();
  await userEvent.type(screen.getByRole('textbox', { name: '担保备注' }), '早上一起到的');
  await press('同意担保');
  await waitFor(() => expect(application!.status).toBe('Waiting'));
  expect(application!.guarantors[0]).toMatchObject({ remark: '早上一起到的' });
  await waitFor(() => expect(NavigationService.currentRoute()).toBe('KQGuaranteeList'));
  await waitFor(() => expect(screen.queryByText(new RegExp(application!.reason))).toBeNull());
  expect(screen.getByText(new RegExp(other!.reason))).toBeTruthy();
});

it('nobody vouches for something else than they have read', async () => {
  const [application] = asked();
  await openScreen('KQGuaranteeList');
  await press(new RegExp(application!.reason));
  await userEvent.type(await screen.findByRole('textbox', { name: '担保备注' }), '早上一起到的');
  // Changes the record after the screen has loaded it, so the press must be turned down and the
  // new reason shown.
  application!.reason = '去三亚度假';
  await press('同意担保');
  await screen.findByText('内容刚刚改过，请看过再处理', { selector: '[role=alert]' });
  await screen.findByText('去三亚度假', { selector: 'dd' });
  expect(application!.status).toBe('Guarantee');
});

it('refusing ends the application', async () => {
  const [application] = asked();
  await openScreen('KQGuaranteeList');
  await press(new RegExp(application!.reason));
  await press('拒绝担保');
  expect(await screen.findByText('已拒绝担保')).toBeTruthy();
  expect(application!.status).toBe('Nopass');
});

it('a refused request says so, and nobody is waited for any more', async () => {
  const application = asked().find(({ type }) => type === 'Trip')!;
  // These must be the exact words that isRefusal compares with; other words would count as a plain
  // remark and leave the request vouched for.
  guarantee(company(), me(), application, '拒绝担保', []);
  await openScreen('KQGuaranteeList', { tab: '已担保' });
  await press(new RegExp(`已拒绝.*${application.reason}`));
  await screen.findByRole('heading', { name: '审批进度' });
  expect(screen.queryByText('待审批')).toBeNull();
});

it('a refusal says so in place of the remark, and sends the pictures too', () => {
  const request = { id: '3', billId: '7', type: 'Trip', status: false } as const;
  const pictures = [new File(['1'], '1.jpg'), new File(['2'], '2.jpg')];
  // With agrees false the typed 算了 is dropped for the fixed refusal words, while each File still
  // gets a FileList entry of its own.
  const form = answerForm({ request, remark: '算了', pictures }, false);
  expect([...form.keys()]).toEqual(['Id', 'BillId', 'Type', 'FileList', 'FileList', 'Remark']);
  expect(form.get('Remark')).toBe('拒绝担保');
});
