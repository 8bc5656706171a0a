/*
 * Tests the card screens from the album to the answer or the filed record, along with the helpers
 * that write dates, turn a record into sides and find what is missing. The album is faked, while
 * requests go to the sandbox server unless a test replaces `fetch`. Several tests hold a response
 * back by hand to fix the order in which photo, reading and record arrive.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { AccountApi } from '@/api/AccountApi';
import type { RealNameRecord } from '@/api/BaseApiService';
import { fakeAlbum, sampleCard } from '@/test/album';
import { listenTo } from '@/test/listenTo';
import { company, openScreen } from '@/test/sandbox';
import { realNames } from '../../../server/sandbox/personal/realName';
import { cardFault, sidesOf } from './realName';
import { validity } from './sides';

/**
 * Waits for the button, so it also serves right after a step that renders later.
 */
const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }));
/** Opens the album for a side of a card. */
async function pick(side: string) {
  await press(`拍摄${side}`);
  fireEvent.click(await screen.findByText('从相册选择'));
}
const open = async (name: string, params?: object) => {
  await openScreen(name, params);
};
/**
 * It has the type of a photo but holds no card, so its recognition fails.
 */
const notACard = new File(['a cat'], 'cat.jpg', { type: 'image/jpeg' });

// Empty days are dropped before joining, so a lone last day gets no dash, and no day at all gives
// undefined, not an empty text. "长期" can't be parsed as a date and passes unchanged.
it.each([
  ['20200309', '20400309', '2020年3月9日 – 2040年3月9日'],
  ['2020-03-09', '长期', '2020年3月9日 – 长期'],
  ['', '20400309', '2040年3月9日'],
  [undefined, undefined, undefined],
])('writes the days of a card from %s to %s', (start, end, shown) => expect(validity(start, end)).toBe(shown));

const photos = (record: RealNameRecord | null) => sidesOf(record).map(({ photo }) => (photo as { url: string })?.url);
// The emblem's picture decides for both: with 'f' in front but null at the back, neither photo is
// shown. An empty address counts as none, and no record gives no sides at all.
it.each<[RealNameRecord | null, (string | undefined)[]]>([
  [{ idCardFrontUrl: 'f', idCardBackUrl: 'b' }, ['f', 'b']],
  [{ idCardFrontUrl: '', idCardBackUrl: 'b' }, [undefined, 'b']],
  [{ idCardFrontUrl: 'f', idCardBackUrl: null }, [undefined, undefined]],
  [null, []],
])('takes the photos of a record %j', (record, shown) => expect(photos(record)).toEqual(shown));

const read = { name: '林晓梅', num: '320505199003090000' };
// The blank record of the second row still yields a data object, so the check has to look at name
// and number themselves. For the emblem an empty reading is enough, as the last row shows.
it.each([
  [[], '请先选择清晰正确的人像面'],
  [sidesOf({ realName: '', realID: '' }), '请先选择清晰正确的人像面'],
  [[{ data: read }, {}], '请先选择清晰正确的国徽面'],
  [[{ data: read }, { data: {} }], undefined],
])('files no card without %#', (sides, fault) => expect(cardFault(sides)?.text).toBe(fault));

it('hands back what it read, and nothing of a side that it could not read', async () => {
  const returnData = vi.fn();
  const params = { ...listenTo('CorporateIDCardAuthentication', returnData), isDispalyTips: true };
  // One entry for each pick below, in that order: nothing chosen, the emblem, a picture that is no
  // card, the portrait.
  fakeAlbum(undefined, sampleCard('id-card-back'), notACard, sampleCard('id-card-front'));
  await open('CorporateIDCardAuthentication', params);
  await pick('国徽面');
  // With no photo chosen, `take` returns before it changes anything, so the side isn't shown as
  // photographed.
  expect(screen.queryByText('点击重新拍摄国徽面')).toBeNull();
  await pick('国徽面');
  expect(await screen.findByText('2040年3月9日')).toBeTruthy();
  await pick('人像面');
  expect(await screen.findByText('识别失败，请再次尝试')).toBeTruthy();
  // The label belongs to the rows of a reading; its absence shows that the failed side holds no
  // data.
  expect(screen.queryByText('身份证号')).toBeNull();
  await pick('人像面');
  expect(await screen.findByText(read.num)).toBeTruthy();
  await press('保存');
  expect(returnData).toHaveBeenCalledTimes(1);
  expect(returnData.mock.calls[0]![0]).toMatchObject({
    frontData: read,
    backData: { issue: '苏州市公安局虎丘分局' },
    cardFrontImage: { name: 'id-card-front.svg' },
  });
  await waitFor(() => expect(screen.queryByText('保存')).toBeNull());
});

it('says that the company reads no cards, and keeps what stands there', async () => {
  // Kept before stubbing, because `fetch` inside the stub would be the stub itself and call itself
  // without end.
  const real = fetch;
  const none = { error: { code: 'GATEWAY_REFUSED', message: '贵公司尚未开通这项服务' } };
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) =>
    url.startsWith('/ocr') ? Response.json(none, { status: 501 }) : real(url, init),
  );
  const returnData = vi.fn();
  fakeAlbum(sampleCard('business-license'));
  await open('BusinessLicenseIdentification', {
    ...listenTo('BusinessLicenseIdentification', returnData),
    businessLicenseItem: { businessLicenseData: { name: '启衡精密' } },
  });
  await pick('营业执照');
  await screen.findByText(/^贵公司没有开通证件识别/);
  await press('保存');
  // The new photo comes back beside the old reading: a company without the service gets no new
  // data, but doesn't lose what was there.
  expect(returnData).toHaveBeenCalledWith({
    businessLicenseData: { name: '启衡精密' },
    businessLicenseImage: expect.any(File),
  });
});

// The emblem was read, yet the answer hangs on the portrait, so saving only closes the screen.
it('closes without an answer when the portrait was not read', async () => {
  const returnData = vi.fn();
  fakeAlbum(sampleCard('id-card-back'));
  await open('CorporateIDCardAuthentication', listenTo('CorporateIDCardAuthentication', returnData));
  await pick('国徽面');
  await screen.findByText('苏州市公安局虎丘分局');
  await press('保存');
  await waitFor(() => expect(screen.queryByText('保存')).toBeNull());
  expect(returnData).not.toHaveBeenCalled();
});

it('shows under a photo only its own reading, however late that of the last one comes', async () => {
  const reachServer = fetch;
  const answers: (() => void)[] = [];
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    const answer = await reachServer(url, init);
    // The server has already answered here; the response is held until the test calls the matching
    // entry of `answers`, which lets the second reading arrive before the first.
    if (url.startsWith('/ocr')) await new Promise<void>((done) => answers.push(done));
    return answer;
  });
  const changed = await sampleCard('business-license').text();
  // The sample is a text picture, so replacing part of the company's name in it makes a second
  // licence with a reading of its own.
  fakeAlbum(sampleCard('business-license'), new File([changed.replace('样例精密', '新厂')], 'new.svg'));
  await open('BusinessLicenseIdentification');
  await pick('营业执照');
  await waitFor(() => expect(answers).toHaveLength(1));
  expect(await screen.findByRole('button', { name: '识别中…' })).toHaveProperty('disabled', true);
  await pick('营业执照');
  await waitFor(() => expect(answers).toHaveLength(2));
  // The newer photo's reading is let through first; the older one follows and must change nothing.
  await act(async () => answers[1]!());
  expect(await screen.findByText('苏州新厂机械有限公司')).toBeTruthy();
  await act(async () => answers[0]!());
  expect(screen.getByText('苏州新厂机械有限公司')).toBeTruthy();
});

it('files a real name; what the user photographed is not replaced by a late record', async () => {
  let answer = (_: RealNameRecord) => {};
  // The promise runs its function at once, so `answer` already resolves the request when the
  // screen asks for the record.
  vi.spyOn(AccountApi, 'GetRealNameAuth').mockReturnValue(new Promise((done) => (answer = done)));
  fakeAlbum(sampleCard('id-card-front'), sampleCard('id-card-back'));
  await open('RealNameAuthentication');
  await pick('人像面');
  await screen.findByText(read.num);
  // Arrives after the portrait was taken: the old name is left out, while the untouched emblem
  // side takes the stored picture.
  await act(async () => answer({ realName: '旧名', realID: '1', idCardFrontUrl: 'old', idCardBackUrl: 'old' }));
  expect(screen.queryByText('旧名')).toBeNull();
  expect(screen.getByText('点击重新拍摄国徽面')).toBeTruthy();
  // Refused although a stored emblem picture is on show, because a record brings no reading for
  // that side.
  await press('提交');
  expect(await screen.findByText('请先选择清晰正确的国徽面')).toBeTruthy();
  await pick('国徽面');
  await screen.findByText('苏州市公安局虎丘分局');
  await press('提交');
  await waitFor(() => expect(screen.queryByText('提交')).toBeNull());
  // Looked up in the sandbox after the screen has closed, to see what was really filed and not
  // just what was displayed.
  const record = realNames(company()).get(company().people[0]!.userGuid);
  expect(record).toMatchObject({ realName: '林晓梅', realID: read.num });
  expect(company().file(record.idCardFrontUrl!)?.name).toBe('id-card-front.svg');
  expect(company().file(record.idCardBackUrl!)?.name).toBe('id-card-back.svg');
});

it('keeps the stored portrait when only the emblem is new', async () => {
  const leader = realNames(company()).get(company().people[1]!.userGuid);
  // Copied before filing, since `leader` is read again afterwards and has to show the record as it
  // then is.
  const { idCardFrontUrl } = leader;
  fakeAlbum(sampleCard('id-card-back'));
  await openScreen('RealNameAuthentication', undefined, 'leader');
  // The number appears once the stored record has loaded, so the emblem is picked on top of it.
  await screen.findByText(read.num);
  await pick('国徽面');
  await screen.findByText('苏州市公安局虎丘分局');
  await press('提交');
  await waitFor(() => expect(screen.queryByText('提交')).toBeNull());
  // An unchanged path shows that the stored portrait was sent as its path and not uploaded again.
  expect(leader.idCardFrontUrl).toBe(idCardFrontUrl);
  expect(company().file(leader.idCardBackUrl!)?.name).toBe('id-card-back.svg');
});
