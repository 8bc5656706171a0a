import { afterEach, expect, it, vi } from 'vitest';
import { cookie, gateway, server } from './testing';

let status = 200;
const backEnd = server(({ url }, response) => {
  // The main one takes the person's token.
  const isAsked = url?.startsWith('/main/');
  response.writeHead(isAsked ? 200 : status).end(isAsked ? '{"success":true}' : '{}');
});
const phone = gateway();
afterEach(() => vi.unstubAllEnvs());

it.each([
  ['LLM_BASE_URL', '/llm/chat/completions', 402, /402 a-b-c wants to be paid: VELKOR_LLM_API_KEY$/],
  ['OCR_BASE_URL', '/ocr/rest/160601/ocr/ocr_idcard.json', 403, /VELKOR_OCR_APP_CODE$/],
  ['PQ_LOGIN_URL', '/salary-accounts/api/iam/oauth2/token', 401, /VELKOR_OAUTH_CLIENT_SECRET$/],
  // The person's own matter.
  ['PQ_LOGIN_URL', '/salary-accounts/api/iam/oauth2/token', 403, undefined],
  ['CRM_BASE_URL', '/crm/api/test/x', 403, undefined],
])('notes for whoever runs the server what %s refuses: %s with %i', async (address, path, refusal, line) => {
  vi.stubEnv('VELKOR_BASE_URL', backEnd('/main'));
  vi.stubEnv(`VELKOR_${address}`, backEnd());
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  status = refusal;
  const headers = { cookie: cookie(), token: 'mine', 'content-type': 'application/x-www-form-urlencoded' };
  const body = path.includes('token') ? 'grant_type=password&username=a&password=b' : '{}';
  const answer = await fetch(phone(path), { method: 'POST', headers, body });
  expect(answer.status).toBe(refusal);
  expect(warn.mock.calls).toEqual(line ? [[expect.stringMatching(line)]] : []);
  warn.mockRestore();
});
