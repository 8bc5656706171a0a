/** How much text may hold a photo, and then takes as long as a file. */
const LONG = 50_000;

/** Whether a body may take minutes to go out over a slow line. */
export const isUpload = (body: unknown) =>
  body instanceof FormData || body instanceof Blob || (typeof body === 'string' && body.length > LONG);

interface Upload {
  method: string;
  headers: Record<string, string>;
  body?: FormData | string;
}

/**
 * What `fetch` is for everything else. Only an `XMLHttpRequest` tells how much has gone out: with each piece the time
 * limit starts anew, so that a photo arrives over a slow line too, and a dead one is still noticed.
 */
export const upload = (address: string, { method, headers, body }: Upload, limit: number) =>
  new Promise<Response>((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open(method, address);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    const began = performance.now();
    request.timeout = limit;
    // It counts from the request's beginning.
    request.upload.onprogress = () => (request.timeout = performance.now() - began + limit);
    request.ontimeout = () => reject(new DOMException('', 'TimeoutError'));
    request.onerror = request.onabort = reject;
    request.onload = () => {
      const { status, responseText } = request;
      const lines = request.getAllResponseHeaders().matchAll(/^(.+?): (.*)$/gm);
      const named = [...lines].map(([, name = '', value = '']): [string, string] => [name, value]);
      resolve(new Response(responseText || null, { status, headers: named }));
    };
    request.send(body);
  });
