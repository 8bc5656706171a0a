import { once } from 'node:events';
import { connect } from 'node:net';

const QUESTION = '/main/api/Operator/GetOperatorMobileRoles';
/** So many phones ask at once, for so many milliseconds. */
const PHONES = 50;
const TIME = 2000;

/** What a phone sends with each question, after it has signed in. */
async function questionTo(gateway: string) {
  const signIn = { method: 'POST', body: '{"credential":"20418","password":"x"}' };
  const answer = await fetch(`${gateway}/main/api/Operator/Login`, signIn);
  const headers = {
    host: 'localhost',
    cookie: answer.headers.getSetCookie()[0]!.split(';')[0],
    token: 'mine',
    'x-velkor-person': '7/a-b-c',
    'content-type': 'application/json;charset=utf-8',
    'accept-language': 'zh-CN',
    'accept-encoding': 'gzip, deflate, br',
    'sec-fetch-site': 'same-origin',
    'user-agent': 'Mozilla/5.0 (iPhone; CPU iPhone OS 16_4 like Mac OS X) AppleWebKit/605.1.15',
  };
  const lines = Object.entries(headers).map(([name, value]) => `${name}: ${value}\r\n`);
  return `GET ${QUESTION} HTTP/1.1\r\n${lines.join('')}\r\n`;
}

/** How many answers a server gives. A client that reads them would be slower than the proxies: this one counts their ends. */
async function answersOf(url: string, question: string) {
  let count = 0;
  const lines = Array.from({ length: PHONES }, () => {
    const line = connect(Number(new URL(url).port), 'localhost');
    return line.setNoDelay().on('data', (part) => {
      if (!part.includes('"message":""}', -20)) return;
      count++;
      line.write(question);
    });
  });
  await Promise.all(lines.map((line) => once(line, 'connect')));
  for (const line of lines) line.write(question);
  await new Promise((done) => setTimeout(done, TIME));
  for (const line of lines) line.destroy();
  return count;
}

/** How many times more questions a bare proxy answers than the gateway, measured one after the other several times. */
export async function rush(gateway: string, bareProxy: string) {
  const question = await questionTo(gateway);
  const ratios: number[] = [];
  for (let round = 0; round < 6; round++) {
    const bare = await answersOf(bareProxy, question);
    ratios.push(bare / (await answersOf(gateway, question)));
  }
  // The first ones still compile their code.
  return ratios.slice(1).toSorted((a, b) => a - b)[2]!;
}
