/*
 * Drives the decision screen as an approver would: a record is loaded, a key pressed, and the
 * outcome read from the toasts, the calls of send and the event that tells the lists. The loaders
 * and senders are fakes that a test changes midway, to play a colleague who was faster, a sum that
 * was altered or an answer that got lost. Most tests start through one helper that renders a
 * single decision and presses its key.
 */
import { act, screen, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it, vi } from 'vitest';
import { ApiException, refusal, taken } from '@/api/ApiException';
import { answerLost } from '@/api/failures';
import { AppEventNames } from '@/events/app';
import { emit, on } from '@/events/bus';
import { tell } from '@/navigation/answers';
import { closeScreens } from '@/navigation/screens';
import { renderScreen } from '@/test/screen';
import { useToasts } from '@/utils/toast';
import { type Decision, DecisionDetail } from './DecisionDetail';

const told = () => useToasts.getState().at(-1)?.content;
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
const decided = vi.fn();
// Subscribed once for the whole file, so the count has to be cleared before each test.
on(AppEventNames.CATCH_UP, decided);
beforeEach(() => void decided.mockClear());

/**
 * Whatever a test passes replaces the defaults, also the text, by which the key is then found and
 * pressed. A load that answers null means that the record isn't this approver's.
 */
function open(decision: Partial<Decision<string>>, load = async (): Promise<string | null> => 'leave') {
  renderScreen(() => (
    <DecisionDetail
      load={load}
      decisions={[{ text: '同意', send: async () => null, ...decision }]}
      about={() => '林晓梅的请假'}
      decided={AppEventNames.CATCH_UP}
    >
      {(data) => <p>{data}</p>}
    </DecisionDetail>
  ));
  return press(decision.text ?? '同意');
}

// Only GAVE_UP or an error keeps a decision from counting, so false is as good as null. The words
// are put together from 已, the key's text and what about answers.
it.each([null, false])('counts the answer %s as done, says of whom, and closes', async (answer) => {
  await open({ send: async () => answer });
  await expect.poll(told).toBe('已同意林晓梅的请假');
  expect(screen.queryByText('leave')).toBeNull();
  expect(decided).toHaveBeenCalledOnce();
});

it('stays open and says so where an empty answer means that nothing was decided', async () => {
  await open({ send: async () => taken(null) });
  await expect.poll(told).toBe('操作没有成功，请稍后再试');
  screen.getByText('leave');
  expect(decided).not.toHaveBeenCalled();
});

it('may stay open for the next decision, and offers none once the record is no longer theirs', async () => {
  const load = vi.fn(async (): Promise<string | null> => 'leave');
  await open({ text: '催办', close: 0 }, load);
  // When it opens, before the decision goes out, and after it.
  await expect.poll(() => load.mock.calls.length).toBe(3);
  // Somebody else decides: the lists hear of it as soon as this screen does.
  load.mockResolvedValue(null);
  // The reminder has emitted the event itself; without this the count below would be two.
  decided.mockClear();
  act(() => answerLost());
  await expect.poll(() => screen.queryByRole('button', { name: '催办' })).toBeNull();
  // The load after the reminder still found an open record and so reset isTold. That is why the
  // next load, which answers null, tells the lists once more, while the record last shown stays on
  // the screen.
  expect(decided).toHaveBeenCalledOnce();
  screen.getByText('leave');
});

// The address of the picture differs in every answer and must not count as a change, or no
// decision would ever go out. The sum does count: the first press only shows ¥90,000.00, and the
// second sends it.
it('decides about nothing that has changed since it was read, and shows it', async () => {
  const send = vi.fn(async (_claim: { sum: string }) => {});
  const claim = { sum: '¥90.00' };
  let answers = 0;
  renderScreen(() => (
    <DecisionDetail
      // The picture's address is signed anew for each answer.
      load={async () => ({ ...claim, picture: `/invoice.png?sign=${answers++}` })}
      decisions={[{ text: '同意', send }]}
      decided={AppEventNames.CATCH_UP}
    >
      {({ sum }) => <p>{sum}</p>}
    </DecisionDetail>
  ));
  await screen.findByText('¥90.00');
  claim.sum = '¥90,000.00';
  await press('同意');
  await screen.findByText('¥90,000.00');
  expect(told()).toBe('内容刚刚改过，请看过再处理');
  expect(send).not.toHaveBeenCalled();
  await press('同意');
  await expect.poll(() => send.mock.calls.map(([{ sum }]) => sum)).toEqual(['¥90,000.00']);
});

it('hands the record to whom the directory answers, and to nobody without an answer', async () => {
  const send = vi.fn(async () => {});
  const colleague = { id: '7', realName: '马秀兰' };
  await open({ text: '转交', people: {}, send });
  expect(send).not.toHaveBeenCalled();
  await act(async () => tell('top/PGDeptTree/转交', [colleague]));
  // The opinion is empty because this decision neither asks for one nor sends that of the bar.
  expect(send).toHaveBeenCalledExactlyOnceWith('leave', '', [colleague]);
  expect(told()).toBe('已转交林晓梅的请假');
});

it('hands nobody a record that has changed under the directory', async () => {
  const send = vi.fn(async () => {});
  // Each load copies the object, so that altering the sum below doesn't also alter the record
  // already on the screen.
  const claim = { sum: '¥90.00' };
  renderScreen(() => (
    <DecisionDetail load={async () => ({ ...claim })} decisions={[{ text: '转交', people: {}, send }]}>
      {({ sum }) => <p>{sum}</p>}
    </DecisionDetail>
  ));
  await press('转交');
  claim.sum = '¥90,000.00';
  act(() => emit(AppEventNames.CATCH_UP));
  await act(async () => {
    closeScreens();
    tell('top/PGDeptTree/转交', [{ id: '7', realName: '马秀兰' }]);
  });
  await expect.poll(told).toBe('内容刚刚改过，请看过再处理');
  expect(send).not.toHaveBeenCalled();
});

it('asks for a reason, ready-made or one’s own, and keeps it when the decision is refused', async () => {
  const send = vi.fn(async (_data: string, _reason: string) => {
    throw refusal('已经处理过了');
  });
  const asks = { title: '退回给申请人', required: '请写明原因', choices: ['缺少附件'] };
  await open({ text: '退回', look: 'danger', asks, send });
  // The key in the bar has the same name, so this one is looked for within the dialog.
  const yes = within(await screen.findByRole('dialog')).getByRole('button', { name: '退回' });
  await userEvent.click(yes);
  await screen.findByText('请写明原因');
  expect(send).not.toHaveBeenCalled();
  await press('缺少附件');
  await userEvent.click(yes);
  await expect.poll(() => send.mock.calls).toEqual([['leave', '缺少附件', []]]);
  await expect.poll(told).toBe('已经处理过了');
  await act(async () => {});
  // No other key stands beside words that it wouldn't send.
  expect(screen.queryByRole('textbox', { name: '审批意见' })).toBeNull();
  // What was written is cleared only after a send that succeeded, so the question opens again with
  // the refused words.
  await press('退回');
  expect(await screen.findByRole('textbox', { name: '退回给申请人' })).toHaveProperty('value', '缺少附件');
});

it('keeps the opinion in sight until a key has sent it, and takes it for sent when only the answer was lost', async () => {
  const lost = Object.assign(new ApiException(ApiException.ERROR_CONNECT), { ofChange: true });
  const load = vi.fn(async (): Promise<string | null> => 'leave');
  const agree = vi.fn(async (_data: string, _opinion: string) => {
    // The decision did arrive: from here on nothing is left to decide, though the sender only sees
    // a lost connection.
    load.mockResolvedValue(null);
    throw lost;
  });
  const remind = vi.fn(async (_data: string, _opinion: string) => {});
  renderScreen(() => (
    <DecisionDetail
      load={load}
      decisions={[
        { text: '催办', close: 0, send: remind },
        { text: '同意', withOpinion: true, send: agree },
      ]}
      decided={AppEventNames.CATCH_UP}
    >
      {(data) => <p>{data}</p>}
    </DecisionDetail>
  ));
  const opinion = await screen.findByRole('textbox', { name: '审批意见' });
  await userEvent.type(opinion, '早去早回');
  await press('催办');
  // The reminder doesn't use the opinion, so it gets an empty one and leaves the text in the bar.
  expect(remind).toHaveBeenCalledExactlyOnceWith('leave', '', []);
  await expect.poll(() => load.mock.calls.length).toBe(3);
  expect(opinion).toHaveProperty('value', '早去早回');

  await press('同意');
  expect(agree).toHaveBeenCalledExactlyOnceWith('leave', '早去早回', []);
  await act(async () => answerLost());
  await expect.poll(() => screen.queryByRole('button', { name: '同意' })).toBeNull();
  // The error was one that may have arrived, and the record is no longer open: the opinion is
  // taken for sent, and no card offers it as unsent.
  expect(screen.queryByText('没有发送')).toBeNull();
});

it('takes no more of an opinion that is being sent, asks nobody who leaves meanwhile, and keeps it where it is refused', async () => {
  // Holds the reject of the pending request, so that the test decides when the refusal comes:
  // after the screen has been left.
  let refuse = (_: Error) => {};
  const decision = {
    text: '同意',
    withOpinion: true,
    send: () =>
      new Promise((_, reject) => {
        refuse = reject;
      }),
  };
  const Leave = () => (
    <DecisionDetail load={async () => 'leave'} decisions={[decision]} decided={AppEventNames.CATCH_UP}>
      {(data) => <p>{data}</p>}
    </DecisionDetail>
  );
  const first = renderScreen(Leave);
  const opinion = await screen.findByLabelText('审批意见');
  await userEvent.type(opinion, '注意安全');
  await press('同意');
  expect(opinion.closest('[inert]')).toBeTruthy();
  await press('返回');
  await expect.poll(() => screen.queryByText('leave')).toBeNull();
  expect(screen.queryByRole('dialog')).toBeNull();
  refuse(refusal('流程已经暂停'));
  await expect.poll(told).toBe('流程已经暂停');
  first.unmount();
  // A fresh screen has only the persisted state to take the opinion from, which shows that the
  // refusal didn't clear it.
  renderScreen(Leave, 'again');
  await screen.findByDisplayValue('注意安全');
});

// With an empty bar the question opens. Once the bar holds words, askWords returns them at once
// and the same key sends without a dialog.
it('asks for a required opinion only where none stands in the bar', async () => {
  const send = vi.fn(async (_data: string, _opinion: string) => {});
  await open({ send, withOpinion: true, asks: { title: '同意这份请假？', required: '请写明意见' } });
  await screen.findByRole('dialog');
  expect(send).not.toHaveBeenCalled();
  await press('先不同意');
  await userEvent.type(screen.getAllByRole('textbox', { name: '审批意见' })[0]!, '早去早回');
  await press('同意');
  expect(send).toHaveBeenCalledExactlyOnceWith('leave', '早去早回', []);
});
