import { readFileSync } from 'node:fs';
import { Hono } from 'hono';
import { seal, unseal } from '../../identity';
import { collection } from './collection';
import type { Company } from './company';
import { main, refuse } from './sandbox';

/** Text messages with a code. Nothing is sent: they appear in the server's log. */
interface SmsCode {
  id: string;
  phone: string;
  code: string;
  until: number;
  wrongTries: number;
}

const MINUTE = 60_000;
export const smsCodes = collection<SmsCode>('smsCode', () => []);

/** Answers the key by which the code is known later. */
export function sendCode(company: Company, phone: string): string {
  if (!phone) return refuse('请输入手机号');
  const code = String(Math.floor(Math.random() * 1e6)).padStart(6, '0');
  console.log(`[短信] ${phone}: 您的验证码是 ${code}，5 分钟内有效`);
  return smsCodes(company).add({ phone, code, until: Date.now() + 5 * MINUTE, wrongTries: 0 }).id;
}

/** Refuses a code that is wrong, too old or another phone's. Answers how to use it up. */
export function checkCode(company: Company, phone: string, code: string, key?: string) {
  const sent = key ? smsCodes(company).find(key) : undefined;
  if (sent?.phone !== phone) return refuse('请先获取验证码');
  if (sent.until < Date.now() || sent.wrongTries >= 5) return refuse('验证码已失效，请重新获取');
  if (sent.code !== code) {
    sent.wrongTries++;
    return refuse('验证码错误');
  }
  return () => smsCodes(company).remove(sent.id);
}

/** The place of the gap in the puzzle, signed, so that the answer can be tested later. */
interface Challenge {
  id: string;
  gap: number;
}
const REACH = 6;

main.open.post('/api/Operator/ValidateCaptcha', 'phonenumber challenge position', ({ company, args }) => {
  const challenge = unseal<Challenge>(args.challenge);
  const used = company.state('usedCaptchas', () => new Set<string>());
  if (!challenge || used.has(challenge.id) || Math.abs(challenge.gap - args.position) > REACH)
    return refuse('安全验证已失效，请重试');
  used.add(challenge.id);
  return sendCode(company, args.phonenumber);
});

const file = (name: string) => readFileSync(new URL(`./captcha/${name}`, import.meta.url), 'utf8');

/** The page that stands in for a captcha service's. */
export const captchaPages = new Hono()
  .get('/demo.html', (context) => context.html(file('demo.html')))
  .get('/demo.js', (context) => context.body(file('demo.js'), 200, { 'content-type': 'text/javascript' }))
  .get('/challenge', (context) => {
    const gap = 80 + Math.floor(Math.random() * 140);
    return context.json({ gap, reach: REACH, challenge: seal({ id: crypto.randomUUID(), gap }, 5 * MINUTE) });
  });
