import { createServer } from 'node:http';
import { Agent } from 'undici';

/**
 * What the gateway is measured against: a proxy that only passes on what it gets, to the back end at `TO`. Without `TO` it
 * is that back end, which signs anybody in.
 */
const { PORT, TO } = process.env;
const data = { token: 'mine', userGuid: 'a-b-c', tenantGuID: 't-1', tenantID: 7, personId: 12, realName: '林晓梅' };
const said = JSON.stringify({ success: true, data, message: '' });
const lines = new Agent();

createServer(async ({ url = '', method = '', headers }, response) => {
  if (!TO) {
    response
      .writeHead(200, { 'content-type': 'application/json', 'content-length': Buffer.byteLength(said) })
      .end(said);
    return;
  }
  const { host, connection, ...others } = headers;
  const path = url.replace('/main', '');
  const answer = await lines.request({ origin: TO, path, method: method as 'GET', headers: others });
  response.writeHead(answer.statusCode, answer.headers);
  // Either may leave at any moment.
  response.once('close', () => answer.body.destroy());
  answer.body.on('error', () => response.destroy()).pipe(response);
}).listen(Number(PORT), () => console.log(`http://localhost:${PORT}`));
