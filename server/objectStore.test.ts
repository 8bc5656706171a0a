import { expect, it, vi } from 'vitest';
import { sendToStore } from './objectStore';
import { server } from './testing';

const asked: string[] = [];
const store = server(({ method, url, headers }, response) => {
  if (method === 'GET') {
    const isSigned = headers.authorization?.includes('Credential=velkor/') && !headers['x-amz-acl'];
    return void response.writeHead(isSigned && !url?.includes('?') ? 200 : 403).end('a name');
  }
  const isConditional = !!headers['if-none-match'];
  asked.push(
    `${method}${isConditional ? ' if new' : ''} ${/\d{8}\/[^,]+/.exec(headers.authorization ?? '')?.[0].slice(9)}`,
  );
  response.writeHead(method === 'HEAD' ? 404 : isConditional ? 501 : 200).end();
});

const bucket = { name: 'signatures', region: 'eu-west-1', id: 'velkor', secret: 'secret' };

it('stores in the region of the bucket, also where the store knows no conditions, and says that once', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const put = () => sendToStore(new Request(store('/signatures/1.jpg'), { method: 'PUT', body: 'a name' }), bucket);
  expect((await Promise.all([put(), put()])).map(({ status }) => status)).toEqual([200, 200]);
  const scope = 'eu-west-1/s3/aws4_request';
  expect(new Set(asked)).toEqual(new Set([`HEAD ${scope}`, `PUT if new ${scope}`, `PUT ${scope}`]));
  expect(warn).toHaveBeenCalledOnce();
});

it('reads with its key what nobody else may, and only the object itself', async () => {
  const asked = new Request(store('/signatures/1.jpg?acl'), { headers: { 'x-amz-acl': 'public-read' } });
  expect(await (await sendToStore(asked, bucket)).text()).toBe('a name');
  expect((await fetch(store('/signatures/1.jpg'))).status).toBe(403);
});
