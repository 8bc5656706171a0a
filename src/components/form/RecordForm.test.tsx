/*
 * Tests `RecordForm` through what a user sees and presses: checking, sending, lost answers,
 * records changed by others, work still under way and typed text that outlives its page. Most
 * tests render a form, fill and press through the helpers below, and then compare the calls of the
 * shared mock `send` with the one alert or the newest toast. Promises that a test settles by hand
 * hold a load, an upload or a sending open, so that the order of events is fixed. Two helpers near
 * the end are tested directly. Kept text outlives a rendering, which is why some tests clear it
 * before they end.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { ApiException, refusal } from '@/api/ApiException';
import { changing } from '@/api/changes';
import { closeScreens } from '@/navigation/screens';
import { speakFor } from '@/platform/shownPerson';
import { clearUnfinishedWork } from '@/platform/store';
import { useAuth } from '@/session/AuthContext';
import { fakeAlbum } from '@/test/album';
import { renderScreen } from '@/test/screen';
import { useToasts } from '@/utils/toast';
import { GAVE_UP } from '../gaveUp';
import { Loaded } from '../Loaded';
import { refreshed } from '../Page';
import { atMost } from './files';
import { RecordForm } from './RecordForm';
import { total } from './rows';

interface Leave {
  reason?: string;
  days?: string;
  customer?: string;
  contact?: string;
}

/**
 * Stands for the service. Tests look here for what really went out, while the forms get it wrapped
 * in `operation`.
 */
const send = vi.fn<(draft: object) => Promise<unknown>>();
/** As an operation that changes something. */
const operation = (draft: object) => changing(() => send(draft));
const list = vi.fn();
// The reset also drops one-time answers that an earlier test left unused; after it, each sending
// succeeds with undefined. `void` matters: the chain returns the mock, a function, and Vitest
// would call a function returned from here as a cleanup.
beforeEach(() => void send.mockReset().mockResolvedValue(undefined));

/**
 * The form most tests share: a required text, a number that `check` limits to 3, and a second way
 * to end it. Both ways use the same mock, so a test tells them apart by their toasts.
 */
const Form = () => (
  <RecordForm<Leave>
    initial={{}}
    groups={[
      {
        fields: [
          { name: 'reason', label: '事由', kind: 'text', required: true },
          { name: 'days', label: '天数', kind: 'number' },
        ],
      },
    ]}
    check={({ days }) => (Number(days) > 3 ? { days: '最多 3 天' } : undefined)}
    send={operation}
    others={[{ text: '存草稿', look: 'plain', send: operation, done: { toast: '已存草稿' } }]}
    done={{ toast: '提交成功', list }}
  />
);
/**
 * The label is matched as a part of the name, so that additions such as the mark of a required
 * field don't matter.
 */
const field = (label: string) => screen.getByRole<HTMLInputElement>('textbox', { name: new RegExp(label) });
const fill = (label: string, value: string) => fireEvent.change(field(label), { target: { value } });
/**
 * The async `act` lets promises that are already settled run on before the test continues. A name
 * given as a string must match entirely, so "提交" doesn't find "再次提交".
 */
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })));
const submit = () => press('提交');
/** Presses a key that has rested since an answer was lost. */
const pressRested = async (name: string) => {
  await screen.findByRole('button', { name, busy: false });
  await press(name);
};
/**
 * The query throws when there are two alerts, so each use also proves that at most one fault shows
 * at a time.
 */
const said = () => screen.queryByRole('alert')?.textContent;
/**
 * The newest toast only; earlier ones don't disturb the comparison.
 */
const told = () => useToasts.getState().at(-1)?.content;

// Two things are wrong at first, 4 days and no reason, and the missing reason is told before the
// result of `check`.
it('says at the field what is missing or wrong, until it is mended', async () => {
  const seen = vi.fn();
  Element.prototype.scrollIntoView = seen;
  renderScreen(Form);
  fill('天数', '4');
  await submit();
  expect(said()).toBe('事由不能为空');
  // Blanks alone still count as empty, so the fault stays.
  fill('事由', '  ');
  expect(said()).toBe('事由不能为空');
  // `Marked` scrolls when it gets a new fault object. One call after two edits shows that the
  // fault stayed the same while it wasn't mended, so the page doesn't jump during typing.
  expect(seen).toHaveBeenCalledOnce();
  fill('事由', '回家');
  expect(said()).toBeUndefined();
  await submit();
  expect(said()).toBe('最多 3 天');
  // This fault appears while typing, without a press of the submit key.
  fill('天数', '2天');
  expect(said()).toBe('请输入数字');
  fill('天数', '2');
  expect(said()).toBeUndefined();
  expect(send).not.toHaveBeenCalled();
  expect(useToasts.getState()).toEqual([]);
});

it('sends once for one press, keeps everything when it is refused, and closes when it worked', async () => {
  // The executor runs at once, so `refuse` already holds the real reject function when the form is
  // rendered.
  let refuse = (_: Error) => {};
  send.mockReturnValueOnce(new Promise((_, reject) => (refuse = reject)));
  renderScreen(Form);
  fill('事由', '回家');
  await submit();
  // The first sending is still open here. Neither a second press nor the other way of ending may
  // start another one.
  await submit();
  await press('存草稿');
  expect(send.mock.calls).toEqual([[{ reason: '回家' }]]);
  await act(async () => refuse(refusal('这几天已经请过假')));
  expect(said()).toBe('这几天已经请过假');
  expect(field('事由').value).toBe('回家');
  // The one-time answer is used up, so this sending gets the default success and the form closes.
  await submit();
  expect(told()).toBe('提交成功');
  expect(screen.queryByRole('textbox')).toBeNull();
});

it('may be ended in another way that its own rules allow', async () => {
  renderScreen(Form);
  await press('存草稿');
  // The empty draft goes out although the reason is required: saving a draft doesn't ask for what
  // submitting needs.
  expect(send).toHaveBeenCalledExactlyOnceWith({});
  expect(told()).toBe('已存草稿');
});

it('that got no answer says so, shows the list, and is sent again only on purpose', async () => {
  // A lost connection leaves open whether the service has taken the record, unlike a refusal,
  // which is an answer.
  send.mockRejectedValueOnce(new ApiException(ApiException.ERROR_CONNECT, '网络连接失败'));
  renderScreen(Form);
  fill('事由', '回家');
  await submit();
  expect(said()).toMatch(/可能已经提交成功/);
  await pressRested('查看列表');
  expect(list).toHaveBeenCalledOnce();
  // Looking at the list must not send anything by itself.
  expect(send).toHaveBeenCalledOnce();
  await pressRested('再次提交');
  expect(send).toHaveBeenCalledTimes(2);
  expect(told()).toBe('提交成功');
});

describe('a record that a colleague changes meanwhile', () => {
  interface Customer {
    name: string;
    stage: string;
    owner: string;
  }
  // `stands` is the name of the property under test, and `how` its value: true, or groups of
  // fields that belong together. It ends with one edit by the user and two by a colleague, made
  // after loading.
  const open = async (stands: 'changes' | 'decides', how: true | (keyof Customer)[][] = true) => {
    // Plays the stored record. `initial` hands out copies, so the form learns of the colleague's
    // edits only by loading again.
    const customer: Customer = { name: '恒越机电', stage: '线索', owner: '林晓梅' };
    renderScreen(() => (
      <RecordForm<Customer>
        initial={async () => ({ ...customer })}
        {...{ [stands]: how }}
        groups={[
          {
            fields: [
              { name: 'name', label: '名称', kind: 'text' },
              { name: 'stage', label: '阶段', kind: 'text' },
            ],
          },
        ]}
        send={operation}
        done={{ list }}
      />
    ));
    await screen.findByLabelText('名称');
    fill('名称', '恒越');
    // The owner is no field of this form, so the tests also cover values the user can't see.
    Object.assign(customer, { stage: '商机', owner: '王伟' });
  };

  it('keeps all that the person hasn’t changed', async () => {
    await open('changes');
    await submit();
    // Only the name was changed here, so stage and owner come from the newer record.
    expect(send.mock.calls).toEqual([[{ name: '恒越', stage: '商机', owner: '王伟' }]]);
  });

  it('keeps one’s own word in fields that are one thing', async () => {
    await open('changes', [['name', 'stage']]);
    await submit();
    // The name and the stage are one thing here. As the user changed the name, the old stage is
    // kept with it; only the owner is taken from the colleague.
    expect(send.mock.calls).toEqual([[{ name: '恒越', stage: '线索', owner: '王伟' }]]);
  });

  // Both sides changed the same array: the user its end to the 7th, the colleague its start to the
  // 2nd. Merging entry by entry would give the 2nd to the 7th, a span nobody chose, so the user's
  // array must win as a whole.
  it('keeps a span of days as one has chosen it', async () => {
    const trip = { days: ['2027-03-01', '2027-03-05'] };
    renderScreen(() => (
      <RecordForm<typeof trip>
        changes
        initial={async () => ({ ...trip })}
        groups={[{ fields: [{ name: 'days', label: '日期', kind: 'dateRange' }] }]}
        bottom={(_, patch) => (
          <button type="button" onClick={() => patch({ days: ['2027-03-01', '2027-03-07'] })}>
            延长
          </button>
        )}
        send={operation}
        done={{ list }}
      />
    ));
    await screen.findByRole('button', { name: '延长' });
    await press('延长');
    trip.days = ['2027-03-02', '2027-03-05'];
    await submit();
    expect(send.mock.calls).toEqual([[{ days: ['2027-03-01', '2027-03-07'] }]]);
  });

  it('takes what is typed while it is loaded again, and after a lost answer adds no line twice', async () => {
    const sheet: { title: string; lines: { id?: number; what: string }[] } = { title: '会议', lines: [] };
    let go = () => {};
    const slow = vi.fn(async () => {
      // The first load opens the form; the second, started by the submit, stays open until `go` is
      // called.
      if (slow.mock.calls.length === 2) await new Promise<void>((done) => (go = done));
      // A deep copy, since otherwise the form's lines and the stored ones would be the same
      // objects.
      return structuredClone(sheet);
    });
    renderScreen(() => (
      <RecordForm<typeof sheet>
        changes
        initial={slow}
        groups={[{ fields: [{ name: 'title', label: '名称', kind: 'text' }] }]}
        bottom={(_, patch) => (
          <button type="button" onClick={() => patch({ lines: [{ what: '投影' }] })}>
            添加
          </button>
        )}
        send={operation}
        done={{ list: 'nowhere' }}
      />
    ));
    await screen.findByLabelText('名称');
    await press('添加');
    // The service stores the record and gives the lines their ids, and only then is the answer
    // lost. The next load therefore already contains the line that the form still holds without an
    // id.
    send.mockImplementationOnce(async (draft) => {
      const { title, lines } = draft as typeof sheet;
      Object.assign(sheet, { title, lines: lines.map((line, id) => ({ ...line, id })) });
      throw new ApiException(ApiException.ERROR_CONNECT, '');
    });
    await submit();
    // Typed while the second load is open; the sending that follows must contain it.
    fill('名称', '周会');
    await act(async () => go());
    await pressRested('再次提交');
    // Both sendings are equal: the later title is in the first one already, and the repetition has
    // the line once, without the stored copy beside it.
    const sent = { title: '周会', lines: [{ what: '投影' }] };
    expect(send.mock.calls).toEqual([[sent], [sent]]);
  });

  it('is shown before anybody decides about it', async () => {
    await open('decides');
    await submit();
    // The first press only brings the colleague's stage into sight; the second one, made with that
    // in view, sends.
    expect(said()).toBe('内容刚刚改过，请看过再处理');
    expect(field('阶段').value).toBe('商机');
    expect(send).not.toHaveBeenCalled();
    await submit();
    expect(send).toHaveBeenCalledOnce();
  });
});

it('is decided at once where only the ids of its lines differ, as in every answer', async () => {
  // Counts up with each load, so two answers are never equal as a whole although nothing in them
  // has changed for the reader.
  let ids = 0;
  renderScreen(() => (
    <RecordForm
      initial={async () => ({ remark: '情况属实', lines: [{ id: String(ids++), name: '马秀兰' }] })}
      decides
      groups={[{ fields: [{ name: 'remark', label: '备注', kind: 'text' }] }]}
      send={operation}
      done={{ list }}
    />
  ));
  await screen.findByLabelText('备注');
  await submit();
  expect(said()).toBeUndefined();
  expect(send).toHaveBeenCalledOnce();
});

it('whose photo is still on its way neither goes out in the name of the next person nor holds up their form', async () => {
  // Registered before the person is set, so that it is undone even when an expectation fails.
  onTestFinished(() => speakFor());
  speakFor({ tenantID: 1, userGuid: 'first' });
  // One function for each upload that was started, in order; the first belongs to the first
  // person's form.
  const waiting: ((stored: object) => void)[] = [];
  const upload = () => new Promise<object>((done) => void waiting.push(done));
  const open = () =>
    renderScreen(() => (
      <RecordForm
        initial={async () => ({ photos: [new File(['a'], 'a.png')] })}
        groups={[{ fields: [{ name: 'photos', label: '照片', kind: 'photos', upload }] }]}
        send={operation}
        done={{ list }}
      />
    ));
  const { unmount } = open();
  await screen.findByRole('button', { name: '提交' });
  await submit();
  // The order counts: the first person submits, the form goes while its upload is still open, and
  // only then does the next person take over.
  unmount();
  speakFor({ tenantID: 1, userGuid: 'next' });
  open();
  await screen.findByRole('button', { name: '提交' });
  // The first upload ends under the second person. Had the old form simply carried on, its record
  // would now go out in the wrong name.
  await act(async () => waiting[0]?.({ url: '/a.png' }));
  expect(send).not.toHaveBeenCalled();
});

it('waits for a photo that was chosen and is still being made smaller', async () => {
  const photo = new File(['a'], 'a.png');
  fakeAlbum(photo);
  let give = (_: unknown) => {};
  // The second parameter of the executor is reject, so `give` makes the decoding fail. The form is
  // expected to go on with the original file, which is why the same `photo` is compared below.
  vi.stubGlobal('createImageBitmap', () => new Promise((_, noPicture) => (give = noPicture)));
  renderScreen(() => (
    <RecordForm
      initial={{ photos: [] }}
      groups={[{ fields: [{ name: 'photos', label: '照片', kind: 'photos', source: 'album' }] }]}
      send={operation}
      done={{ list }}
    />
  ));
  await press('添加照片');
  await submit();
  // The submit was pressed while the photo wasn't in the draft yet; sending now would leave it
  // out.
  expect(send).not.toHaveBeenCalled();
  await act(async () => give(undefined));
  expect(send).toHaveBeenCalledExactlyOnceWith({ photos: [photo] });
});

it('takes no more letters while it is on its way: they wouldn’t be in it', async () => {
  let refuse = (_: Error) => {};
  send.mockReturnValueOnce(new Promise((_, no) => (refuse = no)));
  renderScreen(Form);
  fill('事由', '回家');
  // An inert ancestor blocks the whole field for the user, though `fireEvent` would still get
  // through, so the attribute itself is looked for.
  const isFree = () => !field('事由').closest('[inert]');
  await submit();
  await waitFor(() => expect(send).toHaveBeenCalledOnce());
  expect(isFree()).toBe(false);
  await act(async () => refuse(refusal('这几天已经请过假')));
  expect(isFree()).toBe(true);
});

it('that never left the phone may simply be sent again', async () => {
  // The same error code as a lost answer, but `unsent` says that nothing left the phone. The key
  // therefore keeps its plain name and no warning about a double record appears.
  const offline = Object.assign(new ApiException(ApiException.ERROR_CONNECT, ''), { unsent: true });
  send.mockRejectedValueOnce(offline);
  renderScreen(Form);
  fill('事由', '回家');
  await submit();
  expect(said()).toMatch(/还没有提交/);
  screen.getByRole('button', { name: '提交' });
});

// The error comes from the question, before `operation` is reached. So it is shown in its own
// words, and not as a sending whose outcome is unknown.
it('that failed at a question of its own, before anything went out, is simply sent again', async () => {
  const ask = vi.fn(async () => {}).mockRejectedValueOnce(new ApiException(ApiException.ERROR_CONNECT, '网络连接失败'));
  renderScreen(() => (
    <RecordForm initial={{}} groups={[]} send={() => ask().then(() => operation({}))} done={{ list }} />
  ));
  await submit();
  expect(said()).toBe('网络连接失败');
  await submit();
  expect(send).toHaveBeenCalledOnce();
});

// `prepare` finds out what is missing and returns the function that sends. Leaving the page
// between these two steps must keep that function from being called.
it('goes out with what had to be known first, and not at all once its page was left', async () => {
  const answers: ((name: string) => void)[] = [];
  const open = (key: string) =>
    renderScreen(
      () => (
        <RecordForm
          initial={{ reason: '回家' }}
          groups={[]}
          prepare={async ({ reason }) => {
            const name = await new Promise<string>((answer) => void answers.push(answer));
            return () => operation({ reason, name });
          }}
          done={{ list }}
        />
      ),
      key,
    );
  open('left');
  await submit();
  await act(async () => closeScreens());
  expect(told()).toBe('刚才的内容还没有提交');
  // The answer comes after the page was closed and the user was told that nothing went out, so it
  // must not send after all.
  await act(async () => answers[0]!('林晓梅'));
  expect(send).not.toHaveBeenCalled();
  // Takes away what the first rendering left, so that the buttons of the second form are the only
  // ones found.
  document.body.replaceChildren();
  open('stays');
  await submit();
  await act(async () => answers[1]!('林晓梅'));
  expect(send.mock.calls).toEqual([[{ reason: '回家', name: '林晓梅' }]]);
});

// `atMost` keeps the first ones and says the limit in a toast.
it('says so when more was picked than the form takes', () => {
  expect(atMost(['a', 'b', 'c'], 2)).toEqual(['a', 'b']);
  expect(told()).toBe('最多 2 个');
});

it('adds a column without the faults of fractions', () => {
  // Plain addition of 0.1 and 0.2 gives 0.30000000000000004. The empty price and the one that is
  // no number add nothing, instead of turning the sum into NaN.
  expect(total([{ price: '0.1' }, { price: 0.2 }, { price: '' }, { price: '元' }], 'price')).toBe(0.3);
});

describe('what is worked out from an entry', () => {
  // Open answers by customer, with "photo" for the button, so that a test can settle them in any
  // order.
  const answers = new Map<string, (contact: string) => void>();
  // A change of the customer empties the contact at once through `also`, and `onChange` looks up
  // the new one. In between, no contact of the former customer stands there.
  const Visit = () => (
    <RecordForm<Leave>
      initial={{}}
      groups={[{ fields: [{ name: 'customer', label: '客户', kind: 'text', also: () => ({ contact: '' }) }] }]}
      onChange={async ({ customer = '' }, patch) => {
        patch({ contact: await new Promise<string>((answer) => answers.set(customer, answer)) });
      }}
      bottom={(draft, patch) => (
        <button
          type="button"
          aria-label="拍照"
          onClick={() => patch(new Promise((answer) => answers.set('photo', (days) => answer({ days }))))}
        >
          {draft.contact}
        </button>
      )}
      send={operation}
      done={{ list: 'nowhere' }}
    />
  );

  // Both lookups are open when the form is submitted. The one for A ends first but belongs to a
  // customer who is no longer entered, so it is neither shown nor sent; the answer for B lands and
  // sets the waiting submit free.
  it('is awaited before sending, and never lands on the next customer', async () => {
    renderScreen(Visit);
    fill('客户', 'A');
    fill('客户', 'B');
    await submit();
    await act(async () => answers.get('A')!('A 的联系人'));
    expect(send).not.toHaveBeenCalled();
    expect(screen.queryByText('A 的联系人')).toBeNull();
    await act(async () => answers.get('B')!('B 的联系人'));
    expect(send).toHaveBeenCalledExactlyOnceWith({ customer: 'B', contact: 'B 的联系人' });
  });

  // With "toRead" the patch brings in content the user hasn't seen. The waiting submit therefore
  // stops once it has arrived, and it takes a second press to send.
  it('is shown before it goes out, where it brings another record', async () => {
    let give = (_: Leave) => {};
    renderScreen(() => (
      <RecordForm<Leave>
        initial={{ reason: 'A' }}
        groups={[{ fields: [{ name: 'reason', label: '事由', kind: 'text' }] }]}
        bottom={(_, patch) => (
          <button type="button" onClick={() => patch(new Promise<Leave>((found) => (give = found)), 'toRead')}>
            扫码
          </button>
        )}
        send={operation}
        done={{ list: 'nowhere' }}
      />
    ));
    await press('扫码');
    await submit();
    await act(async () => give({ reason: 'B' }));
    expect(said()).toBe('内容刚刚改过，请看过再处理');
    expect(send).not.toHaveBeenCalled();
    await submit();
    expect(send).toHaveBeenCalledExactlyOnceWith({ reason: 'B' });
  });

  // This promise comes from a button in `bottom` and not from a field, and the submit has to wait
  // for it all the same.
  it('counts for what stands beside the fields too', async () => {
    renderScreen(Visit);
    await press('拍照');
    await submit();
    expect(send).not.toHaveBeenCalled();
    await act(async () => answers.get('photo')!('3'));
    expect(send).toHaveBeenCalledExactlyOnceWith({ days: '3' });
  });
});

describe('what was typed', () => {
  // Also runs after a failed test, so that a session ended halfway doesn't spoil the following
  // ones.
  afterEach(() => useAuth.setState({ isSignedIn: true }));

  it('is found when the phone threw the page away, but not in another opening', async () => {
    const discarded = renderScreen(Form, 'opening 1');
    fill('事由', '看病');
    // The page went without a word: nothing was unmounted.
    discarded.container.remove();
    const { container } = renderScreen(Form, 'opening 1');
    expect(await screen.findByDisplayValue('看病')).toBeTruthy();
    container.remove();
    renderScreen(Form, 'opening 2');
    // Gives a restored text the time to appear; without this wait its absence would prove nothing.
    await act(async () => {});
    expect(screen.queryByDisplayValue('看病')).toBeNull();
  });

  /** The session ends while the form about one record is open; then another form opens. */
  const expire = async (before: object, after: object, leave = async () => {}) => {
    // The two renderings have different keys, so the text can't come back as the same opening,
    // only by what the form is about.
    const { unmount } = renderScreen(Form, 'before', before);
    fill('事由', '看病');
    await act(async () => {});
    await leave();
    // The session ends before the form is unmounted, as when it expires under an open page.
    // `leave` runs earlier, while the person is still signed in.
    useAuth.setState({ isSignedIn: false });
    unmount();
    useAuth.setState({ isSignedIn: true });
    renderScreen(Form, 'after', after);
    await act(async () => {});
    return field('事由').value;
  };
  // Shared by several rows below, which change one part of it at a time.
  const sheet = { item: { liaisonId: '1' }, days: new Map([[2, 'b']]) };
  // Each row gives the parameters of the first form, those of the second and the text expected
  // there. Other ids, another type or other entries in a map mean another record; the order of the
  // keys, `answerTo`, the waiting time and a remark don't.
  it.each<[string, object, object, string]>([
    ['outlives an expired session', {}, {}, '看病'],
    [
      'whoever asks for it, and in whatever order',
      { answerTo: 'a', ...sheet },
      { days: new Map([[2, 'b']]), item: { liaisonId: '1' } },
      '看病',
    ],
    ['but not in the answer to another sheet', sheet, { ...sheet, item: { liaisonId: '2' } }, ''],
    [
      'but not about another kind of record',
      { item: { id: '7', type: 'Trip' } },
      { item: { id: '7', type: 'Leave' } },
      '',
    ],
    [
      'about the same record, whatever else it says by then',
      { item: { id: '7', waitedMinutes: 3 } },
      { item: { id: '7', waitedMinutes: 4, remark: '加急' } },
      '看病',
    ],
    ['nor to what lies in a map', sheet, { ...sheet, days: new Map([[3, 'b']]) }, ''],
  ])('%s', async (_, before, after, left) => {
    expect(await expire(before, after)).toBe(left);
    // Where the text wasn't taken over it is still kept, and would turn up in a later row.
    await clearUnfinishedWork();
  });
  it('goes when the person signs out', async () => {
    expect(await expire({}, {}, clearUnfinishedWork)).toBe('');
  });

  const noAnswer = () => new ApiException(ApiException.ERROR_CONNECT, '没有收到回音');
  // The columns are the ending in words, the error or undefined for success, the toast, the text
  // found in the next form and the warning there. Only the lost answer brings a warning, since
  // only then may the record exist already.
  it.each<[string, Error | undefined, toast: RegExp, left: string, warning: RegExp | undefined]>([
    ['was refused', refusal('这几天已经请过假'), /没有提交成功：这几天已经请过假/, '看病', undefined],
    ['got no answer', noAnswer(), /没有收到回音/, '看病', /可能已经提交成功/],
    ['was taken', undefined, /^提交成功$/, '', undefined],
  ])(
    'whoever left the form while it sent hears that it %s, and loses nothing',
    async (_, error, toast, left, warning) => {
      // Settles the sending later, after the form is gone; which way it ends depends on the row.
      let end = () => {};
      send.mockReturnValueOnce(
        new Promise<void>((resolve, reject) => (end = () => (error ? reject(error) : resolve()))),
      );
      const { unmount } = renderScreen(Form, 'left');
      fill('事由', '看病');
      await submit();
      await waitFor(() => expect(send).toHaveBeenCalledOnce());
      // Left only after `send` was really called, so the outcome must reach the user by toast.
      unmount();
      await act(async () => end());
      await waitFor(() => expect(told()).toMatch(toast));
      renderScreen(Form, 'next');
      await waitFor(() => expect(field('事由').value).toBe(left));
      if (warning) expect(said()).toMatch(warning);
      else expect(said()).toBeUndefined();
      await clearUnfinishedWork();
    },
  );

  // The first form fails while the second already has its own text. That text must stay, and the
  // failed one must wait for a form that is still empty, here the third.
  it('doesn’t keep the next form waiting while it is sent, and replaces nothing there when that fails', async () => {
    let fail = () => {};
    send.mockReturnValueOnce(new Promise((_, reject) => (fail = () => reject(refusal('这几天已经请过假')))));
    const { unmount } = renderScreen(Form, 'first');
    fill('事由', '看病');
    await submit();
    unmount();
    const second = renderScreen(Form, 'second');
    await act(async () => {});
    fill('事由', '回家');
    await act(async () => fail());
    expect(field('事由').value).toBe('回家');
    await submit();
    // The second sending went through although the first had failed, and each contains only its
    // own reason.
    expect(send.mock.calls).toEqual([[{ reason: '看病' }], [{ reason: '回家' }]]);
    second.unmount();
    renderScreen(Form, 'third');
    await waitFor(() => expect(field('事由').value).toBe('看病'));
    await clearUnfinishedWork();
  });

  it('comes back with a warning when the page was lost while it sent, and only the same key repeats it', async () => {
    // This promise never settles, as when the page dies before an answer comes.
    send.mockReturnValueOnce(new Promise(() => {}));
    const discarded = renderScreen(Form, 'lost');
    fill('事由', '看病');
    await press('存草稿');
    discarded.container.remove();
    renderScreen(Form, 'lost');
    await act(async () => {});
    expect(said()).toMatch(/可能已经存草稿/);
    // The unfinished sending was a draft, so only that key may repeat it. Submitting instead could
    // leave two records.
    expect(screen.queryByRole('button', { name: /提交/ })).toBeNull();
    // Thinking better of it leaves the warning as it was.
    send.mockResolvedValueOnce(GAVE_UP);
    // `GAVE_UP` means that nothing was sent this time, which says nothing about the first attempt,
    // so the warning has to stay.
    await press('再次存草稿');
    expect(said()).toMatch(/可能已经存草稿/);
    // Whatever the service answers, it has taken it.
    send.mockResolvedValueOnce(false);
    await press('再次存草稿');
    expect(told()).toBe('已存草稿');
  });
});

// The same text, which the rule for telephone numbers would refuse, arrives in three ways: as the
// initial value, through `also` and through a patch. It may stay where the form put it, while a
// wrong entry typed by hand is refused.
it('holds to the rules for typing only what somebody has typed, not what the form has filled in by itself', async () => {
  const filled = '138 1290 6007（周二）';
  renderScreen(() => (
    <RecordForm<{ own: string; beside?: string; found?: string }>
      initial={{ own: filled }}
      groups={[
        {
          fields: [
            { name: 'own', label: '自己的', kind: 'phone', also: () => ({ beside: filled }) },
            { name: 'beside', label: '旁边的', kind: 'phone' },
            { name: 'found', label: '查到的', kind: 'phone' },
          ],
        },
      ]}
      onChange={(_, patch, changed) => void (changed === 'own' && patch(Promise.resolve({ found: filled })))}
      send={operation}
      done={{ list: 'nowhere' }}
    />
  ));
  fill('自己的', '周三');
  await submit();
  expect(said()).toBe('请输入电话号码');
  fill('自己的', '139');
  await submit();
  // Both filled-in values go out unchanged beside the typed one.
  expect(send).toHaveBeenCalledWith({ own: '139', beside: filled, found: filled });
});

it('a stored day that another change has made wrong is refused, one that was so before isn’t', async () => {
  // `signed` lies before its minimum from the beginning, while `end` is right until `start` moves
  // past it.
  const stored = { start: '2027-03-01', end: '2027-03-05', signed: '2020-01-01' };
  renderScreen(() => (
    <RecordForm<typeof stored>
      initial={async () => stored}
      changes
      groups={[
        {
          fields: [
            { name: 'start', label: '开始', kind: 'text' },
            { name: 'end', label: '结束', kind: 'date', min: ({ start }) => start },
            { name: 'signed', label: '签订', kind: 'date', min: () => '2027-01-01' },
          ],
        },
      ]}
      send={operation}
      done={{ list: 'nowhere' }}
    />
  ));
  await screen.findByText('结束');
  // The end, the 5th, now lies before the start, the 9th. The user never touched the end, but
  // their change made it wrong, so it is refused.
  fill('开始', '2027-03-09');
  await submit();
  expect(said()).toBe('不能早于 3月9日');
  // With the start on the 2nd, the 5th is allowed again. The old day of signing still breaks its
  // rule and goes out all the same, or the record could no longer be changed at all.
  fill('开始', '2027-03-02');
  await submit();
  expect(send).toHaveBeenCalledWith({ ...stored, start: '2027-03-02' });
});

// The record is shown twice, once loaded by the form itself and once handed over by `Loaded`. Both
// must follow a refresh, although the second form only gets a new `initial` value.
it('a record that is only shown stands there as it is now', async () => {
  const record: Leave = { reason: '回家' };
  const groups = [{ fields: [{ name: 'reason', label: '事由', kind: 'text' } as const] }];
  renderScreen(() => (
    <>
      <RecordForm<Leave> readOnly initial={async () => ({ ...record })} groups={groups} />
      <Loaded load={async () => ({ ...record })}>
        {(leave) => <RecordForm<Leave> readOnly initial={leave} groups={groups} />}
      </Loaded>
    </>
  ));
  await waitFor(() => expect(screen.getAllByText('回家')).toHaveLength(2));
  // Changes the source only. The copies on the screen stay old until `refreshed` has them loaded
  // again.
  record.reason = '搬家';
  await act(() => refreshed());
  await waitFor(() => expect(screen.getAllByText('搬家')).toHaveLength(2));
});
