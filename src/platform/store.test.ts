/*
 * Checks records and settings by saving and loading them, partly with a `Map` behind a mocked
 * `idb-keyval`. The store keeps its memory, its unwritten entries and its known files in module
 * variables, so `vi.resetModules()` and a new `import('./store')` play a page that was closed and
 * opened again, while the `Map` lives on as the database. `vi.doMock` counts only for later
 * imports, so these tests import the store after it and undo their mocks at the end.
 */
import { expect, it, vi } from 'vitest';
import { clearSessionEntries, setPerson, setting, stored } from './store';

it('files a person’s records under them, and keeps both when the session ends', async () => {
  const menu = stored<string[]>('menu', 'person');
  const token = stored<string>('token', 'session');
  setPerson('a');
  await menu.save(['打卡']);
  await token.save('t');
  setPerson('b');
  await menu.save(['请假']);
  // Goes by each entry's scope, not by who is signed in: the token saved under 'a' goes while 'b'
  // is here, and `menu/a` and `menu/b` stay.
  await clearSessionEntries();
  expect(await menu.load()).toEqual(['请假']);
  setPerson('a');
  expect(await menu.load()).toEqual(['打卡']);
  expect(await token.load()).toBeUndefined();
});

it('tells a person’s companies apart', async () => {
  setPerson('a', 1);
  const canteen = stored<string>('canteen', 'employee');
  // Lies under `canteen/a/1`, the next one under `canteen/a/2`: the path is built at each call,
  // not when the record is declared.
  await canteen.save('一食堂');
  setPerson('a', 2);
  expect(await canteen.load()).toBeUndefined();
  await canteen.save('二食堂');
  setPerson('a', 1);
  expect(await canteen.load()).toBe('一食堂');
});

it('keeps a record until its lifetime is over, or for good', async () => {
  const notice = stored<string>('notice', 'device', 1000);
  const account = stored<string>('account', 'device');
  await notice.save('放假');
  await account.save('20418');
  // Past `expires`, which is the time of saving plus 1000. `account` has no lifetime, so no
  // `expires`, and is never over.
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
  // `set` fell back to `volatile`, which `get` asks before `localStorage`, where '{broken' still
  // lies.
  expect(scale.get()).toBe(1.5);
});

it('keeps files where the database takes none, writes each once, and keeps the newest of several drafts', async () => {
  const database = new Map<string, unknown>();
  let files = 0;
  vi.resetModules();
  vi.stubGlobal('indexedDB', {});
  vi.doMock('idb-keyval', () => ({
    get: async (id: string) => database.get(id),
    getMany: async (ids: string[][]) => ids.map((id) => database.get(id.join())),
    set: async (id: string | string[], entry: object) => {
      // Plays a database that can't clone a `Blob`, so files get through only as rows of bytes.
      if (JSON.stringify(entry, (_, value) => (value instanceof Blob ? 'a file' : value)).includes('a file'))
        throw new DOMException('no files in private browsing', 'DataCloneError');
      if ('bytes' in entry) files++;
      database.set(String(id), entry);
    },
    del: async (id: string[]) => database.delete(id.join()),
  }));
  interface Draft {
    why: string;
    photos: File[];
    talk?: Blob;
  }
  const open = async () => (await import('./store')).stored<Draft>('draft', 'device');
  const photo = new File(['snow'], 'door.jpg', { type: 'image/jpeg' });
  const talk = new Blob(['hello'], { type: 'audio/webm' });
  const draft = await open();
  await draft.save({ why: '', photos: [photo], talk });
  // Both files lie there already, so each save reaches its row without waiting; the rows go in
  // call order and '扫雪' stands last.
  await Promise.all([
    draft.save({ why: '扫', photos: [photo], talk }),
    draft.save({ why: '扫雪', photos: [photo], talk }),
  ]);
  expect(files).toBe(2);
  // The page was thrown away meanwhile.
  vi.resetModules();
  const again = await open();
  const found = (await again.load())!;
  expect([found.why, found.photos[0]?.name, await found.photos[0]?.text()]).toEqual(['扫雪', 'door.jpg', 'snow']);
  expect([found.talk?.type, await found.talk?.text()]).toEqual(['audio/webm', 'hello']);
  // The loaded photo keeps its mark and isn't written again. The talk is gone from the draft, so
  // its row is deleted: the draft and the photo remain, 2 rows.
  await again.save({ why: '扫雪', photos: found.photos });
  expect(files).toBe(2);
  expect(database.size).toBe(2);
  vi.doUnmock('idb-keyval');
  vi.unstubAllGlobals();
  vi.resetModules();
});

it('keeps what somebody has typed where the phone has no room for their photo', async () => {
  const database = new Map<string, unknown>();
  vi.resetModules();
  vi.doMock('./database', () => ({ database: {}, isThere: true }));
  vi.doMock('idb-keyval', () => ({
    get: async (id: string) => database.get(id),
    getMany: async (ids: string[][]) => ids.map((id) => database.get(id.join())),
    set: async (id: string, entry: object) => {
      if ('bytes' in entry) throw new DOMException('full', 'QuotaExceededError');
      database.set(id, entry);
    },
  }));
  const open = async () => (await import('./store')).stored<{ why: string; photos: File[] }>('draft', 'unfinished');
  // The photo's row fails, but an `unfinished` record is written all the same; false says that it
  // isn't whole.
  expect(await (await open()).save({ why: '扫雪', photos: [new File(['snow'], 'door.jpg')] })).toBe(false);
  vi.resetModules();
  expect(await (await open()).load()).toEqual({ why: '扫雪', photos: [] });
  vi.doUnmock('idb-keyval');
  vi.doUnmock('./database');
  vi.resetModules();
});

it('says what isn’t stored, knows what it has read, and never takes for empty what it can’t read', async () => {
  const database = new Map<string, unknown>([['waiting', { data: ['拜访'], scope: 'device' }]]);
  let fault = '';
  const row = async (work: () => unknown) => {
    if (fault) throw new DOMException('', fault);
    return work();
  };
  vi.resetModules();
  vi.doMock('./database', () => ({ database: {}, isThere: true }));
  vi.doMock('idb-keyval', () => ({
    get: (id: string) => row(() => database.get(id)),
    set: (id: string, entry: object) => row(() => database.set(id, entry)),
  }));
  const { stored } = await import('./store');
  const signIn = stored<string>('signIn', 'device');
  const waiting = stored<string[]>('waiting', 'device');
  expect(await signIn.save('林晓梅')).toBe(true);

  fault = 'UnknownError';
  // The read fails, but this page wrote the value and still has it in `memory`. `waiting` was
  // never read here, so only `loadSurely` tells failure from absence.
  expect(await signIn.load()).toBe('林晓梅');
  expect(await waiting.load()).toBeUndefined();
  await expect(waiting.loadSurely()).rejects.toThrow('没有读到');
  fault = '';
  expect(await waiting.loadSurely()).toEqual(['拜访']);

  fault = 'QuotaExceededError';
  expect(await waiting.save(['拜访', '录音'])).toBe(false);
  fault = '';
  // The failed save stays in `unwritten`, so it counts before the older row, though the database
  // answers again.
  expect(await waiting.load()).toEqual(['拜访', '录音']);
  expect(database.get('waiting')).toMatchObject({ data: ['拜访'] });
  vi.doUnmock('idb-keyval');
  vi.doUnmock('./database');
  vi.resetModules();
});
