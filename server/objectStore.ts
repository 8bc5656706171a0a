import { createHash, createHmac } from 'node:crypto';

interface Key {
  id: string;
  secret: string;
}

const sha256 = (content: string | Uint8Array) => createHash('sha256').update(content).digest('hex');
const hmac = (key: string | Buffer, text: string) => createHmac('sha256', key).update(text).digest();

/** The `authorization` of a request to a store that speaks the S3 protocol (signature version 4). It covers all `headers`. */
export function authorization(method: string, path: string, headers: Record<string, string>, { id, secret }: Key) {
  const time = headers['x-amz-date'] ?? '';
  const scope = [time.slice(0, 8), 'us-east-1', 's3', 'aws4_request'];
  const names = Object.keys(headers).sort();
  const signed = names.join(';');
  const lines = names.map((name) => `${name}:${headers[name]}`);
  const request = [method, path, '', ...lines, '', signed, headers['x-amz-content-sha256']].join('\n');
  const text = ['AWS4-HMAC-SHA256', time, scope.join('/'), sha256(request)].join('\n');
  const signature = hmac(scope.reduce<string | Buffer>(hmac, `AWS4${secret}`) as Buffer, text).toString('hex');
  return `AWS4-HMAC-SHA256 Credential=${id}/${scope.join('/')},SignedHeaders=${signed},Signature=${signature}`;
}

/**
 * Signs what stores a new object; reading is for the store's own rules to allow. Nothing else of the phone's request
 * goes along: a header could copy somebody's object, a field of the query change who may read it.
 */
export async function signUpload(request: Request, key: Key): Promise<Request> {
  if (request.method !== 'PUT') return request;
  const url = new URL(request.url);
  url.search = '';
  const body = await request.arrayBuffer();
  const signed = (method: string, content: ArrayBuffer | undefined, type: Record<string, string> = {}) => {
    const headers = {
      ...type,
      host: url.host,
      'x-amz-content-sha256': sha256(new Uint8Array(content ?? new ArrayBuffer())),
      'x-amz-date': new Date().toISOString().replace(/[-:]|\.\d+/g, ''),
    };
    const { host, ...sent } = headers;
    return new Request(url, {
      method,
      body: content,
      signal: request.signal,
      headers: { ...sent, authorization: authorization(method, url.pathname, headers, key) },
    });
  };
  // A stored signature is a document: nobody puts another one in its place, also not of two that come together.
  const { status } = await fetch(signed('HEAD', undefined));
  if (status !== 404) throw new Error(`answers ${status} when asked whether there is an object of that name`);
  const type = request.headers.get('content-type') ?? 'application/octet-stream';
  return signed('PUT', body, { 'content-type': type, 'if-none-match': '*' });
}
