/*
 * Tries the salary module through its screens and services against the sandbox: the lock around
 * pay slips, confirming a slip, signing a contract, PDFs and the contract list. Tests that need
 * the salary service sign in twice, first with signIn and then with the account of salarySystem;
 * openSlip does both, opens the lock and replaces the canvas functions. Several tests change the
 * sandbox's records between reading and sending, or hold a request back, to see what becomes of
 * the action under way.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { somethingChanged } from '@/api/changes';
import { idsOf } from '@/api/ids';
import { useLock } from '@/components/signIn/Unlocked';
import { AppConfig } from '@/config/AppConfig';
import { PGApiService } from '@/modules/taskDispatch/public';
import { VOID } from '@/modules/taskDispatch/records';
import { tell } from '@/navigation/answers';
import { NavigationService } from '@/navigation/NavigationService';
import { frontScreen } from '@/navigation/screens';
import { company, openScreen, setMood, signIn } from '@/test/sandbox';
import { totalOf } from '@/utils/money';
import { normalized } from '@/utils/normalized';
import { ToastUtils } from '@/utils/toast';
import { PASSWORD } from '../../../server/sandbox/base/people';
import { reports } from '../../../server/sandbox/taskDispatch/records';
import { SalaryApiService } from './api';
import type { ContractText } from './contracts/contract';
import { downloadPdf, pdfName } from './contracts/contractPdf';
import { signatureToSend } from './contracts/signature';
import { salarySystem } from './session';
import { keyOf } from './slips/slip';

const current = () => NavigationService.currentRoute();
const unlock = async () => {
  fireEvent.change(await screen.findByLabelText('请输入登录密码'), { target: { value: PASSWORD } });
  fireEvent.click(screen.getByRole('button', { name: '确认' }));
};
/**
 * Going back changes what React shows, so it runs inside act and the next step finds the screens
 * settled.
 */
const back = () => act(async () => void NavigationService.goBack());

// One password serves the list and the slip opened from it. Going back twice closes both, so the
// next push has to bring up the password modal again, with no amount shown behind it.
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

// Closing the check without a password must not leave the person on the locked list. The pattern
// covers all four lists and the modal too, whose name also begins with PaySlip.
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
// A File is uploaded and its address sent, with the suffix jpeg shortened to jpg; in the sandbox's
// error mood the upload fails and the base64 goes instead. Of the strings, an address stays as it
// is, whether it begins with http or with the store's own path, and a data URL loses everything up
// to and including `base64,`. Bare base64 passes unchanged, although it may begin with a slash as
// a path does: /9j/4AAQ.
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

// A code other than SUCCESS rejects, with the code in brackets behind the message, while an answer
// without a code passes as the data. The last two cases both end as undefined; since `??` below
// replaces null but not false, the service has to have turned false into nothing by itself.
it.each([
  { answer: { code: 'E1', msg: '名单已关闭' }, outcome: '名单已关闭(E1)' },
  { answer: { data: { id: '2026-12_20418' } }, outcome: { id: '2026-12_20418' } },
  { answer: { code: 'SUCCESS', data: null }, outcome: undefined },
  { answer: { code: 'SUCCESS', data: false }, outcome: undefined },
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

const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }));
const CHANGED = '内容刚刚改过，请看过再处理';

/** Opens the pay slip of so many months ago, to be signed with a finger. */
async function openSlip(monthsAgo = 1) {
  await signIn();
  await salarySystem.identity.signIn('20418', PASSWORD);
  // Opens the lock directly, so the slip appears without the password modal.
  useLock.setState({ unlocked: true, open: 1 });
  // Takes whatever is drawn without drawing it: each property reads as a function that does
  // nothing, and each assignment succeeds. toBlob then hands over a small blob at once, so a
  // signature can be sent.
  const paper = new Proxy({}, { get: () => () => {}, set: () => true });
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(paper as never);
  vi.spyOn(HTMLCanvasElement.prototype, 'toBlob').mockImplementation((done) => done(new Blob(['signature'])));
  HTMLCanvasElement.prototype.setPointerCapture ??= () => {};
  // The page is made just long enough to end with the wanted month: for 3 months ago, three rows
  // are asked for and rows[2] is taken.
  const { rows } = await SalaryApiService.getMySalaryMonthDetails({}, 1, monthsAgo);
  const item = keyOf(rows[monthsAgo - 1]!);
  await openScreen('PaySlipConfirmation', { item });
  return item;
}

// Sets a change of the pay against the two looks taken at it. A change before the button is
// pressed is found when the slip is read again, so the test never gets to the canvas; one made
// while the canvas is open is found on sending. Both show the notice and leave the slip
// unconfirmed.
it.each(['before', 'while', 'never'])('nobody signs another pay than they have read: it changes %s', async (when) => {
  const { id } = await openSlip();
  /** A report of that month is voided. */
  const change = () => reports(company()).change('10', { state: VOID });
  await screen.findByRole('button', { name: '签字确认' });
  if (when === 'before') change();
  await press('签字确认');
  if (when !== 'before') {
    await screen.findByText(/虚线框内签字/);
    if (when === 'while') change();
    fireEvent.pointerDown(document.querySelector('canvas')!);
    await press('确认');
  }
  await screen.findByText(when === 'never' ? '已确认' : CHANGED);
  // Asks the service itself, since the words on the screen don't prove what was stored.
  expect((await SalaryApiService.getMySalaryMonthDetailInfo({ id }))!.confirmed).toBe(when === 'never');
});

// The mocked record leaves out `confirmed`, so the page has to look into the list. The first two
// cases differ only in what the list says of the month. In the third, the record's own 待核算 has to
// outlast the amount in the list, which would otherwise bring the button back.
it.each([
  ['the list calls it confirmed', 3, {}, false],
  ['the list still waits for it', 1, {}, true],
  ['nobody says what it comes to', 1, { salaryAfterTax: '待核算' }, false],
])('a slip whose record tells only its lines can be signed or not: %s', async (_, monthsAgo, told, offers) => {
  vi.spyOn(SalaryApiService, 'getMySalaryMonthDetailInfo').mockResolvedValue({
    earnings: [{ name: '底薪' }],
    ...told,
  } as never);
  await openSlip(monthsAgo);
  await screen.findByText('底薪');
  expect(!!screen.queryByRole('button', { name: '签字确认' })).toBe(offers);
});

// The text grows after the box has been ticked, so submitting has to stop, show the notice and
// take the tick back; only a fresh tick lets the contract through. As the record comes back
// without an id, the page has to go on with the one it was opened by.
it('a contract is agreed to as it was read, also one whose record has no id', async () => {
  await signIn();
  await salarySystem.identity.signIn('20418', PASSWORD);
  const id = '20418-1';
  // Asked once beforehand, so that the contracts are there when the sandbox's state is read; the
  // fallback is an empty list, whose [0] would be undefined.
  await SalaryApiService.getContractSign({ id });
  const contract = company().state('contracts-20418', (): ContractText[] => [])[0]!;
  // With a signature already on the contract, the test can submit without drawing one.
  contract.signatureImage = 'A'.repeat(120);
  // Kept before the spy takes its place; called through the service, the mock would call itself
  // without end.
  const ask = SalaryApiService.getContractSign;
  vi.spyOn(SalaryApiService, 'getContractSign').mockImplementation(async (asked) => ({
    ...(await ask(asked)),
    id: '',
  }));
  await openScreen('ContractSignDetail', { id });
  const agree = async () => fireEvent.click(await screen.findByRole('checkbox', { name: /已阅读并同意/ }));
  await agree();
  contract.contractContent += '<p>试用期六个月。</p>';
  await press('提交签署');
  await screen.findByText(CHANGED);
  await waitFor(() => expect(screen.getByRole('checkbox')).toHaveProperty('checked', false));
  await press('提交签署');
  await screen.findByText('请先阅读并同意合同全部条款');
  expect(contract.contractStatus).toBe('SIGNING');
  await agree();
  await press('提交签署');
  await waitFor(() => expect(contract.contractStatus).toBe('PENDING_MANAGEMENT_REVIEW'));
});

// The signature's upload is held back, the page is left while the submission waits for it, and
// then the upload may finish. The contract must still be waiting to be signed. The hold has to be
// in place before the signature is handed over, or the upload could be through too early.
it('nobody signs a contract whose page they have left while the signature was still on its way', async () => {
  await signIn();
  await salarySystem.identity.signIn('20418', PASSWORD);
  await SalaryApiService.getContractSign({ id: '20418-1' });
  const contract = company().state('contracts-20418', (): ContractText[] => [])[0]!;
  await openScreen('ContractSignDetail', { id: '20418-1' });
  let arrive = () => {};
  const arrival = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  const real = fetch;
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    // Only requests to the object store wait; the others go on, so the page keeps working
    // meanwhile.
    if (url.includes('/objects/')) await arrival;
    return real(url, init);
  });
  fireEvent.click(await screen.findByRole('button', { name: '点击此处签名' }));
  await waitFor(() => expect(current()).toBe('SignaturePage'));
  // The signature page carries in its params where its answer belongs. They have to be read while
  // it is in front, because the next line closes it.
  const { answerTo } = frontScreen()!.params as { answerTo: string };
  act(() => NavigationService.closeAbove('ContractSignDetail'));
  await act(async () => tell(answerTo, drawn()));
  fireEvent.click(await screen.findByRole('checkbox', { name: /已阅读并同意/ }));
  await press('提交签署');
  await back();
  await screen.findByText('刚才的“提交签署”还没有提交');
  await act(async () => arrive());
  // Gives a late submission time to show itself; checked at once, the status could still be
  // SIGNING with a request on its way.
  await act(() => new Promise((resolve) => setTimeout(resolve, 300)));
  expect(contract.contractStatus).toBe('SIGNING');
});

// Compares two services: the amount on the salary slip has to equal the sum of the sheets that
// PGApiService gives for the same month.
it('pays out what the works have reckoned', async () => {
  await signIn();
  await salarySystem.identity.signIn('20418', PASSWORD);
  const { rows } = await SalaryApiService.getMySalaryMonthDetails({}, 1, 1);
  const { year, month, salaryAfterTax } = rows[0]!;
  // The month is a number and needs its zero: 2026 and 5 ask with 2026-05-15.
  const sheets = (await PGApiService.GetGztList({ Date: `${year}-${String(month).padStart(2, '0')}-15` })) ?? [];
  const parts = await Promise.all(sheets.map(({ id }) => PGApiService.GetPersonMonthGzt({ WcId: id })));
  expect(totalOf(parts.map((part) => part!.amount))).toBe(salaryAfterTax);
});

// The wording tells the two failures apart: a refusal gets this short text, while any other error
// would add 请重试.
it('takes no refusal for a PDF, though its status says success', async () => {
  await signIn();
  await salarySystem.identity.signIn('20418', PASSWORD);
  const fail = vi.spyOn(ToastUtils, 'fail');
  await downloadPdf({ id: 'withdrawn', contractStatus: 'OBSOLETED' });
  expect(fail).toHaveBeenCalledWith('PDF下载失败');
});

// normalized turns the GUID into the form the app keeps, and the request has to carry it as it was
// first written, capitals included. The answer {} is no PDF, so the download ends in a failure,
// but by then the address has been recorded.
it('asks for a PDF by the id as the service writes it', async () => {
  await signIn();
  await salarySystem.identity.signIn('20418', PASSWORD);
  const guid = '0F3A6C1E-7B52-4D1A-9C55-3E2B8A7D6F10';
  const { id } = normalized({ id: guid }, [], idsOf(AppConfig.PQ_BASE_URL)) as { id: string };
  const ask = vi.fn(async (_: string) => new Response('{}'));
  vi.stubGlobal('fetch', ask);
  await downloadPdf({ id, contractStatus: 'EFFECTIVE' });
  vi.unstubAllGlobals();
  expect(ask.mock.calls[0]?.[0]).toMatch(new RegExp(`id=${guid}$`));
});

// Each forbidden character becomes one underscore, while the space after the colon stays. Only
// undefined gets the default 合同; an empty name stays empty.
it.each([
  ['劳动合同/续签: 2027', '劳动合同_续签_ 2027_5.pdf'],
  [undefined, '合同_5.pdf'],
  ['', '_5.pdf'],
])('names the file of %j', (contract, name) => expect(pdfName(contract, 5)).toBe(name));

// An answer with a total but no rows must not clear the list. The card found before the reload has
// to be the same node, still in the document, afterwards; the empty act lets the answer be worked
// in before that is checked.
it('contracts stay as they are where the service names no list', async () => {
  await signIn();
  await salarySystem.identity.signIn('20418', PASSWORD);
  await openScreen('ContractSignList');
  const [contract] = await screen.findAllByText(/^编号/);
  const real = fetch;
  const asked = vi.fn();
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (!url.includes('instance/page')) return real(url, init);
    asked();
    return Response.json({ code: 'SUCCESS', data: { total: 0 } });
  });
  await act(async () => somethingChanged());
  await waitFor(() => expect(asked).toHaveBeenCalled());
  await act(async () => {});
  expect(contract!.isConnected).toBe(true);
});
