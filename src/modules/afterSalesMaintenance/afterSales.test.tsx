/*
 * Runs the after-sales feature against the sandbox back end, partly through its calls alone and
 * partly through whole screens. Tests sign in through one helper, act as that person, and then
 * look straight into the sandbox's jobs and files to see what arrived. Some change a job there
 * behind the screen's back, or make answers fail or get lost, to see how the client recovers.
 */
import { act, renderHook, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { jobSignInState, signInForJob, tellJobSignIn } from '@/api/jobSignIn';
import { quiet } from '@/api/Request';
import { tell } from '@/navigation/answers';
import { NavigationService } from '@/navigation/NavigationService';
import { frontScreen } from '@/navigation/screens';
import { enter } from '@/test/enter';
import { company, loseAnswer, openScreen, setMood } from '@/test/sandbox';
import { jobs } from '../../../server/sandbox/afterSalesMaintenance/jobs';
import { filesOf } from '../../../server/sandbox/base/erp';
import { PASSWORD } from '../../../server/sandbox/base/people';
import { AsmApi } from './api';
import { useServiceFiles } from './parts/files';
import { amountsOf } from './receipt/receiptForm';
import { HOLD } from './records';
import { requestState } from './requests/requestState';

/** job-2 waits for 20107 and job-4 is in progress, both with 10001's help; 20418 has reported both. */
async function beside(account: string) {
  // Two sign-ins are made, in this order: the application's own, then the one to the ERP side.
  await enter(account, PASSWORD);
  await erpIdentity.signIn(account, PASSWORD, '1');
}
/**
 * The content is the same for each name, so the tests tell files apart by name alone.
 */
const photo = (name: string) => new File(['photo'], name, { type: 'image/jpeg' });

it.each([
  [{ applyState: 2 }, '已提交'],
  [{ applyState: 2, handleStatus: 3 }, '拒绝'],
  [{ applyState: 3, handleStatus: 3 }, '已受理'],
  [{ applyState: 9 }, undefined],
])('says of the request %o: %s', (request, words) => {
  // A handling status of 3 turns state 2 into a refusal but leaves state 3 as accepted. An unknown
  // state such as 9 yields no entry, hence the optional access.
  expect(requestState(request)?.[1]).toBe(words);
});

it('adds up the costs to the cent, without what the customer pays of them', () => {
  // Plain addition of 0.1 and 0.2 gives 0.30000000000000004, so the expected 0.3 shows that the
  // sum is rounded. The customer's 5 is passed on but not added, and the missing other amount
  // becomes 0.
  const amounts = { matAmount: '0.1', serviceAmount: '0.2', cusAmount: '5' };
  expect(amountsOf({ photos: [], signatures: [], ...amounts })).toEqual({
    ...{ matAmount: 0.1, serviceAmount: 0.2, otherAmount: 0, cusAmount: 5 },
    amount: 0.3,
  });
});

// Reading is open to the helper 10001 as well as to the person responsible, but starting is for
// the latter alone. Even 20107 can't start job-4, because it is in progress already.
it.each<[who: string, what: string, ask: () => Promise<unknown>, allowed: boolean]>([
  ['20419', 'another request', () => AsmApi.applyById({ id: 'repair-2' }, quiet), false],
  ['20419', 'another work order', () => AsmApi.jobDetailById({ id: 'job-2' }, quiet), false],
  ['10001', 'an order to help with', () => AsmApi.jobDetailById({ id: 'job-2' }, quiet), true],
  ['10001', 'its start', () => AsmApi.startJob({ id: 'job-2' }, quiet), false],
  ['20107', 'its start', () => AsmApi.startJob({ id: 'job-2' }, quiet), true],
  ['20107', 'a second start', () => AsmApi.startJob({ id: 'job-4' }, quiet), false],
])('%s asks for %s', async (who, _, ask, allowed) => {
  await beside(who);
  // A rejection is turned into false, so that a refusal can be compared like an answer instead of
  // ending the test.
  const answered = ask().then(
    () => true,
    () => false,
  );
  expect(await answered).toBe(allowed);
});

it('tells the service of a sign-in as soon as it listens, and only once', async () => {
  await beside('20107');
  const signIn = {
    dispatchId: 'job-4',
    address: '启衡路97号',
    title: '',
    pictures: [photo('a.jpg')],
    travelMode: '高铁',
  };
  // The sandbox fails here, so the sign-in is kept on the client as untold and can be sent later.
  setMood('error');
  await expect(signInForJob('job-4', signIn)).rejects.toThrow();
  expect(await jobSignInState('job-4')).toBe('untold');
  setMood();
  // Two tries at once and one afterwards must leave a single check-in and a single picture: the
  // first pair tests overlapping calls, the last a repeat after success.
  await Promise.all([tellJobSignIn('job-4'), tellJobSignIn('job-4')]);
  await tellJobSignIn('job-4');
  const { checkIns } = jobs(company()).get('job-4');
  expect(checkIns).toEqual([expect.objectContaining({ address: '启衡路97号', travelMode: '高铁' })]);
  expect(filesOf(company(), 'job-4')).toHaveLength(1);
});

it('knows that a sign-in may have arrived whose answer was lost', async () => {
  await beside('20107');
  // Here the request does reach the sandbox and only its answer goes missing. The caller sees a
  // failure although the check-in is stored, so the state has to be "unsure" and not "untold".
  loseAnswer('fieldCheckInForVelkor');
  await expect(signInForJob('job-4', { address: '启衡路97号', pictures: [] })).rejects.toThrow();
  expect(await jobSignInState('job-4')).toBe('unsure');
  expect(jobs(company()).get('job-4').checkIns).toHaveLength(1);
});

it('keeps one signature, however often the customer signs', async () => {
  await beside('20107');
  const save = async (name: string) => {
    // The first time there is no receipt, so an empty one stands in and the edit goes out without
    // an id. The second time the stored receipt is passed on, which lets the new signature take
    // the old one's place.
    const receipt = (await AsmApi.receiptById({ id: 'job-4' })) ?? {};
    const { result } = renderHook(useServiceFiles);
    const signature = await result.current.uploadImageService(photo(name), 'sign');
    const uploadFiles = await result.current.uploadFiles([signature], receipt, 'file,sign');
    await AsmApi.editReceipt({ id: receipt.id, commitAndWaiting: HOLD, jobId: 'job-4', amount: 0, uploadFiles });
  };
  await save('first.jpg');
  await save('second.jpg');
  const { id = '' } = (await AsmApi.receiptById({ id: 'job-4' }))!;
  expect(filesOf(company(), id).map(({ fileName }) => fileName)).toEqual(['second.jpg']);
});

it('a receipt keeps the signatures that its form doesn’t show, and signing replaces the one in sight', async () => {
  await beside('20107');
  const { result } = renderHook(useServiceFiles);
  // Two signatures go into one new receipt, which gives it one more than the form shows.
  const signatures = await Promise.all(
    ['a', 'b'].map((name) => result.current.uploadImageService(photo(name), 'sign')),
  );
  const uploadFiles = await result.current.uploadFiles(signatures, {}, 'file,sign');
  await AsmApi.editReceipt({ commitAndWaiting: HOLD, jobId: 'job-4', handleMemo: '换了皮带', amount: 0, uploadFiles });
  const { id = '', files } = (await AsmApi.receiptById({ id: 'job-4' }))!;
  const names = () => filesOf(company(), id).map(({ fileName }) => fileName);
  // The order in which the receipt lists its files decides: the first is taken as the signature in
  // sight, the second as the hidden one. The names aren't fixed, as either upload may come first.
  const [shown, hidden] = files!.map(({ fileName }) => fileName);

  const hold = async () => {
    await userEvent.click(await screen.findByRole('button', { name: '暂存' }));
    await screen.findByText('暂存成功');
  };
  const open = () => openScreen('AsmMyAssignedJobReceiptAdd', { preData: { id: 'job-4' } }, 'leader');
  const { unmount } = await open();
  await erpIdentity.signIn('20107', PASSWORD, '1');
  await userEvent.type(await screen.findByRole('textbox', { name: '故障情况' }), '皮带断裂');
  await hold();
  // Saving after a change to the text alone must leave both signatures as they were.
  expect(names()).toEqual([shown, hidden]);
  unmount();

  await open();
  await userEvent.click(await screen.findByRole('button', { name: '重新签字' }));
  // The signature screen in front carries the address for its answer. The test notes it, closes
  // that screen, and then delivers a file there as if the customer had signed.
  const { answerTo } = frontScreen()!.params as { answerTo: string };
  act(() => NavigationService.closeAbove('AsmMyAssignedJobReceiptAdd'));
  await act(async () => tell(answerTo, photo('c')));
  await hold();
  // Sorting makes the check independent of the stored order; the hidden name is 'a' or 'b' and so
  // comes before 'c'.
  expect(names().sort()).toEqual([hidden, 'c']);
});

it('says that an order was taken back, and the list goes on without it', async () => {
  await beside('20107');
  await openScreen('AsmMyAssignedJobList', {}, 'leader');
  await erpIdentity.signIn('20107', PASSWORD, '1');
  const order = await screen.findByRole('button', { name: /注塑机维修/ });
  // Changed only after the list has been drawn, so that the press falls on a row that is out of
  // date.
  jobs(company()).get('job-2').status = 6;
  await userEvent.click(order);
  await screen.findByText('这张工单已经退回');
  // The list behind asks again when it comes back.
  await act(async () => NavigationService.goBack());
  await waitFor(() => expect(screen.queryByText(/注塑机维修/)).toBeNull());
});

it('goes back to the list when an order turns out to be begun already', async () => {
  await beside('20107');
  await openScreen('AsmMyAssignedJobList', {}, 'leader');
  await erpIdentity.signIn('20107', PASSWORD, '1');
  await userEvent.click(await screen.findByRole('button', { name: /注塑机维修/ }));
  const start = await screen.findByRole('button', { name: '开始服务' });
  // Status 4 means in progress. The detail screen still offers the start, and the server has to
  // refuse it.
  jobs(company()).get('job-2').status = 4;
  await userEvent.click(start);
  // The page and the dialog both have a button of this name, so the search is confined to the
  // dialog.
  await userEvent.click(within(await screen.findByRole('dialog')).getByRole('button', { name: '开始服务' }));
  await screen.findByText('工单的状态已经变了，请刷新后再试');
  // The screen goes back by itself after the refusal, and the reloaded list of waiting orders no
  // longer holds this one.
  await waitFor(() => expect(screen.queryByText(/注塑机维修/)).toBeNull());
});
