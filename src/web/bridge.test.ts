/*
 * Pins down what a hosted page may ask, which pages are heard and which may run scripts, and in
 * what form records reach them. The address tests go through `hostedAddress` first, as both page
 * checks take a parsed URL and not a text. The last two tests make a round trip: a record is
 * normalized as on arrival, then has to come out in the back end's own spelling.
 */
import { expect, it, vi } from 'vitest';
import { idsOf } from '@/api/ids';
import { userUtil } from '@/api/session';
import { AppConfig } from '@/config/AppConfig';
import { signIn } from '@/test/sandbox';
import { normalized } from '@/utils/normalized';
import { appInfo, forPage, hostedAddress, isCompanyPage, mayRunScripts, readCommand } from './bridge';
import { encodeToken } from './encodeToken';

// An empty text is no command even in bare words, and `null` is valid JSON without being a record.
// A command that is an object is refused, because only a string passes the type check.
it.each([
  ['{"command":"back"}', false, 'back'],
  ['back', false, undefined],
  ['"back"', false, undefined],
  ['null', false, undefined],
  ['{"command":{"toString":1}}', false, undefined],
  ['', true, undefined],
  [{ command: 'back' }, false, undefined],
  ['scanCode', true, 'scanCode'],
])('%j asks, in bare words %s, for %s', (text, words, command) => {
  expect(readCommand(text, words)?.command).toBe(command);
});

it.each([
  ['https://plm.velkor072.example/drawings?id=1', true],
  ['https://plm.velkor072.example.evil.example/', false],
  ['https://plm.velkor072.example@evil.example/', false],
  ['https://plm.velkor072.example:8443/', false],
  ['http://plm.velkor072.example/', false],
  ['https://data.example/assistant', true],
  ['javascript:alert(1)', undefined],
  ['tel:110', undefined],
])('%s belongs to the company: %s', async (text, expected) => {
  await signIn();
  const user = userUtil.getUser()!;
  // The extra service address is what makes the `data.example` row true. Only origins are
  // compared, so `/assistant` matches a service registered at `/`, while port 8443 or plain http
  // does not match.
  userUtil.setUser({ ...user, serviceAddressInfoOutputs: [{ code: 'x', serviceUrl: 'https://data.example/' }] });
  const address = hostedAddress(text);
  // A text that gives no web address stays `undefined` here, which tells the `tel:` row apart from
  // a page that was compared and refused.
  expect(address && isCompanyPage(address)).toBe(expected);
});

it.each([
  ['/legal/help.html', true],
  ['/pictures/1/uploaded.html', false],
  ['/legal/../pictures/1/uploaded.html', false],
  ['/', false],
  ['//other.example/pictures/1', true],
])('lets the scripts of %s run: %s', (path, expected) => {
  // The URL has already resolved `/legal/../pictures/1/uploaded.html` to
  // `/pictures/1/uploaded.html`, so the folder check sees the real path.
  // `//other.example/pictures/1` starts with a slash too but leads to another origin, where
  // scripts may run.
  expect(mayRunScripts(hostedAddress(path)!)).toBe(expected);
});

it('leaves the language out where the phone tells none', () => {
  expect(appInfo({ guid: '7' })).toMatchObject({ userinfo: null, guid: '7', systemLanguage: expect.any(String) });
  // Without languages there is no first locale, and the key has to be absent altogether, not
  // present as `undefined`.
  vi.stubGlobal('navigator', { languages: [] });
  expect(appInfo({})).not.toHaveProperty('systemLanguage');
  vi.unstubAllGlobals();
});

it('encodes what an address must not hold', () => {
  expect(encodeToken("a!*'()~_-. é/")).toBe('a%21%2A%27%28%29~_-.%20%C3%A9%2F');
});

it('a page gets to know people as the back end writes them', () => {
  const userinfo = {
    userGuid: '0F3A6C1E-7B52-4D1A-9C55-3E2B8A7D6F10',
    tenantID: 7,
    position: null,
    userName: '林"晓梅',
  };
  const known = normalized({ userinfo }) as { userinfo: object };
  // Makes sure that normalizing did change the record; otherwise the next check would pass without
  // `forPage` doing anything.
  expect(known).not.toEqual({ userinfo });
  expect(forPage({ ...known, guid: null })).toEqual({ userinfo, guid: null });
});

it('a page gets the id of what it is to show as the back end writes it', () => {
  const guid = '0F3A6C1E-7B52-4D1A-9C55-3E2B8A7D6F10';
  const { id } = normalized({ id: guid }, [], idsOf(AppConfig.BASE_URL)) as { id: string };
  expect(appInfo({ guid: id }).guid).toBe(guid);
});
