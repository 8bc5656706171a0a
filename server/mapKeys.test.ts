import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { app } from './app';
import { seal } from './identity';

const sent = vi.fn(async (_url: string, _init: RequestInit) => new Response('{}'));
beforeEach(() => {
  sent.mockClear();
  vi.stubGlobal('fetch', sent);
  vi.stubEnv('VELKOR_HUAWEI_MAP_API_BASE_URL', 'https://sites.example');
  vi.stubEnv('VELKOR_HUAWEI_MAP_ROUTE_API_BASE_URL', 'https://routes.example/');
  vi.stubEnv('VELKOR_HUAWEI_MAP_API_TOKEN', 'to/ken');
  vi.stubEnv('VELKOR_HUAWEI_MAP_JS_API_KEY', 'script');
});
afterEach(() => {
  vi.unstubAllEnvs();
  vi.unstubAllGlobals();
});

/** A request as the server gets it; a page may not set cookies itself. */
const get = (path: string, signedIn: boolean) => {
  const cookie = `velkor072=${seal({ caller: { userGuid: '1', tenantGuID: '1', tenantID: 1 } })}`;
  const headers = new Headers(signedIn ? { cookie } : {});
  return app.fetch({ url: `http://localhost/map${path}`, method: 'GET', headers } as Request);
};

it.each([
  ['/mapApi/v1/siteService/geocode', 'https://sites.example/mapApi/v1/siteService/geocode'],
  ['/mapApi/v1/routeService/driving', 'https://routes.example/mapApi/v1/routeService/driving?key=to%2Fken'],
  ['/mapjs/v1/api/js?callback=initMap', 'https://routes.example/mapjs/v1/api/js?callback=initMap&key=script'],
])('sends %s on with the key that belongs to it', async (path, target) => {
  await get(path, true);
  expect(sent.mock.calls[0]?.[0]).toBe(target);
  expect(new Headers(sent.mock.calls[0]?.[1].headers).get('authorization')).toBe('Bearer to/ken');
});

it('lends the keys to nobody who has not signed in', async () => {
  expect((await get('/mapjs/v1/api/js', false)).status).toBe(401);
  expect(sent).not.toHaveBeenCalled();
});
