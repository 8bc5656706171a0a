import { createHash } from 'node:crypto';
import { AwsClient } from 'aws4fetch';

/** A bucket of a store that speaks the S3 protocol, and the key to it. */
interface Bucket {
  name: string;
  region: string;
  id: string;
  secret: string;
}

/** Whether the store knows `If-None-Match` for a PUT, by which no object replaces another one. */
let knowsConditions = true;

/** Headers that ask only for what has changed. */
const COPY = ['if-none-match', 'if-modified-since'];

/**
 * Passes a request on to the store, signed: its bucket is nobody else's to read or write. Nothing else of the phone's
 * request goes along then: a header could copy somebody's object, a field of the query change who may read it.
 */
export async function sendToStore(request: Request, { name, region, id, secret }: Bucket): Promise<Response> {
  if (!name) throw new Error('VELKOR_MINIO_BUCKET is missing');
  const url = new URL(request.url);
  url.search = '';
  const key = new AwsClient({ accessKeyId: id, secretAccessKey: secret, region, service: 's3' });
  const send = async (method: string, headers: Record<string, string> = {}, body?: ArrayBuffer) =>
    fetch(await key.sign(url.href, { method, headers, body }), { signal: request.signal });
  if (request.method !== 'PUT')
    return send(request.method, Object.fromEntries([...request.headers].filter(([name]) => COPY.includes(name))));
  // A stored signature is a document: nobody puts another one in its place, also not of two that come together.
  const { status } = await send('HEAD');
  if (status === 403) throw new Error('refuses the key (VELKOR_MINIO_SECRET_KEY), or the right to list is missing');
  if (status !== 404) throw new Error(`answers ${status} when asked whether there is an object of that name`);
  const body = await request.arrayBuffer();
  const described = {
    'content-type': request.headers.get('content-type') ?? 'application/octet-stream',
    'x-amz-content-sha256': createHash('sha256').update(new Uint8Array(body)).digest('hex'),
  };
  const onlyNew = { ...described, 'if-none-match': '*' };
  let answer = await send('PUT', knowsConditions ? onlyNew : described, body);
  if (answer.status === 501) {
    if (knowsConditions)
      console.warn(`${url.origin} knows no If-None-Match: of two objects stored under one name at once, one is lost`);
    knowsConditions = false;
    answer = await send('PUT', described, body);
  }
  if (answer.status === 404) throw new Error(`has no bucket "${name}" (VELKOR_MINIO_BUCKET)`);
  return answer;
}
