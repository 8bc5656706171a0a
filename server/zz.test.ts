/*
 * Asks the gateway for two bytes of a file whose back end ignores the range and offers 300 MB,
 * then prints what came and how many megabytes the back end wrote before its connection closed.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cookie, gateway, server } from './testing';
const phone = gateway();
let sent = 0;
let closed = false;
const backEnd = server(async (r, s) => {
  if (r.url?.includes('GetOperatorMobileRoles')) return s.end('{"success":true}');
  s.on('close', () => { closed = true; });
  s.writeHead(200, { 'content-type': 'video/mp4', 'content-length': 300 * 2 ** 20 });
  const part = Buffer.alloc(2 ** 20);
  for (let n = 0; n < 300 && !closed; n++) {
    sent++;
    // Waits while the buffer is full. `close` counts too: no `drain` comes once the connection is
    // gone, and the loop would hang.
    if (!s.write(part)) await new Promise((go) => { s.once('drain', go); s.once('close', go); });
  }
  s.end();
});
beforeEach(() => {
  for (const n of ['BASE_URL', 'FILE_SERVICE_BASE_URL']) vi.stubEnv(`VELKOR_${n}`, backEnd());
  vi.stubEnv('VELKOR_FILE_SERVICE_ACCESS_KEY', 'thekey123');
});
afterEach(() => vi.unstubAllEnvs());
it('x', async () => {
  const r = await fetch(phone('/files/dbfile/allowAnyBase/GetBlobByName?fileRecordId=1'), { headers: { cookie: cookie(), range: 'bytes=0-1' } });
  console.log(r.status, (await r.arrayBuffer()).byteLength);
  await new Promise((go) => setTimeout(go, 1500));
  console.log('MB sent', sent, 'closed', closed);
  expect(1).toBe(1);
}, 30000);
