import { env } from './backEnds';

/**
 * Where the file service's files are. Phones know them by an address of this server, without the service's key. Back ends
 * keep the service's own address with the key in it: both are translated into each other on the way.
 */
const OWN = '/files';
const FILE = '/dbfile/allowAnyBase/GetBlobByName';
const KEY = 'accessKey';

const service = () => (env('FILE_SERVICE_BASE_URL') ? new URL(env('FILE_SERVICE_BASE_URL')) : undefined);
const baseOf = ({ pathname }: URL) => pathname.replace(/\/$/, '');

/** A phone's address of a stored file as the back ends keep it. Any other text stays as it is. */
function forBackEnds(text: string): string {
  const [path, query = ''] = text.split('?');
  const target = service();
  const id = new URLSearchParams(query).get('fileRecordId');
  if (path !== OWN + FILE || !target || !id) return text;
  target.pathname = baseOf(target) + FILE;
  target.search = String(new URLSearchParams({ fileRecordId: id, [KEY]: env('FILE_SERVICE_ACCESS_KEY') }));
  return target.href;
}

/** The way back. The key itself stays here, wherever else it stood. */
function forPhones(text: string): string {
  const home = service();
  const key = env('FILE_SERVICE_ACCESS_KEY');
  const address = home && URL.canParse(text) ? new URL(text) : undefined;
  if (address?.host === home?.host && address?.pathname.startsWith(`${baseOf(home!)}/`)) {
    address.searchParams.delete(KEY);
    return OWN + address.pathname.slice(baseOf(home!).length) + address.search;
  }
  return key ? text.replaceAll(key, '').replaceAll(encodeURIComponent(key), '') : text;
}

const inAllTexts = (json: string, translate: (text: string) => string) =>
  JSON.stringify(JSON.parse(json, (_, value) => (typeof value === 'string' ? translate(value) : value)));

const isJson = ({ headers }: Request | Response) => !!headers.get('content-type')?.includes('json');
/** Texts that name a file are short; anything longer is passed on as it flows. */
const LONGEST = 1_000_000;

/** A request whose file addresses the back end can open. */
export async function withFileKeys(request: Request): Promise<Request> {
  const length = Number(request.headers.get('content-length'));
  if (!service() || !isJson(request) || !length || length > LONGEST) return request;
  const body = await request.text();
  const { url, method, signal } = request;
  const headers = new Headers(request.headers);
  headers.delete('content-length');
  return new Request(url, { method, headers, signal, body: translated(body, forBackEnds) });
}

/** An answer that tells no phone the key. */
export async function withoutFileKeys(answer: Response): Promise<Response> {
  if (!service() || !isJson(answer) || !answer.body) return answer;
  const headers = new Headers(answer.headers);
  for (const name of ['content-length', 'content-encoding', 'transfer-encoding']) headers.delete(name);
  return new Response(translated(await answer.text(), forPhones), { status: answer.status, headers });
}

/** What is no JSON after all goes on as it came. */
function translated(body: string, translate: (text: string) => string) {
  try {
    return inAllTexts(body, translate);
  } catch {
    return translate(body);
  }
}
