import { afterEach, expect, it, vi } from 'vitest';
import { clearSessionEntries, setPerson, setting, stored } from './store';

afterEach(() => vi.restoreAllMocks());

it('files a person’s records under them, and keeps both when the session ends', async () => {
  const menu = stored<string[]>('menu', 'person');
  const token = stored<string>('token', 'session');
  setPerson('a');
  await menu.save(['打卡']);
  await token.save('t');
  setPerson('b');
  await menu.save(['请假']);
  await clearSessionEntries();
  expect(await menu.load()).toEqual(['请假']);
  setPerson('a');
  expect(await menu.load()).toEqual(['打卡']);
  expect(await token.load()).toBeUndefined();
});

it('keeps a record until its lifetime is over, or for good', async () => {
  const notice = stored<string>('notice', 'device', 1000);
  const account = stored<string>('account', 'device');
  await notice.save('放假');
  await account.save('20418');
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 1001);
  expect(await notice.load()).toBeUndefined();
  expect(await account.load()).toBe('20418');
});

it('gives the fallback for a damaged setting, and survives a full store', () => {
  const scale = setting('scale', 'device', 1);
  localStorage.setItem('scale', '{broken');
  expect(scale.get()).toBe(1);
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  scale.set(1.5);
  expect(scale.get()).toBe(1.5);
});
