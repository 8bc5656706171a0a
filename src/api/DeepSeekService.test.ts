/*
 * Checks the prompts that DeepSeekService sends and how it reads or refuses what comes back;
 * `answer` puts a canned reply in place of fetch, and `saying` wraps a text as a completion.
 */
import { expect, it, vi } from 'vitest';
import { DeepSeekService } from './DeepSeekService';

/**
 * Each call gets a new Response, as a body can be read only once.
 */
const answer = (body: unknown, status = 200) =>
  vi.stubGlobal(
    'fetch',
    vi.fn(async () => new Response(JSON.stringify(body), { status })),
  );
const saying = (content: string) => ({ choices: [{ message: { content } }] });

it('has an appointment read, and nothing that the schema leaves out', async () => {
  const text = '全天在上海拜访客户';
  expect(await DeepSeekService.parseToSchedule(text)).toEqual({
    title: '拜访客户',
    location: '上海',
    allDay: true,
  });
  expect(await DeepSeekService.parseToJson(text, '字段：title')).toEqual({ title: '拜访客户' });
});

it('names the day of the request', async () => {
  // Only Date is faked, so timers still run. At one minute past midnight, a UTC date would still
  // be 8 March in zones east of it.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 2, 9, 0, 1) });
  answer(saying('{}'));
  await DeepSeekService.parseToSchedule('明天');
  const { messages } = JSON.parse(vi.mocked(fetch).mock.calls[0]![1]!.body as string);
  expect(messages[0].content).toContain('当前日期是 2027-03-09');
  expect(messages[1]).toEqual({ role: 'user', content: '明天' });
});

// The fenced text is not empty, so it gets as far as JSON.parse, whose error names JSON.
it.each([
  [{}, 200, 'DeepSeek 返回内容为空，请重试'],
  [saying(''), 200, 'DeepSeek 返回内容为空，请重试'],
  [saying('```json\n{}\n```'), 200, /JSON/],
  [{ error: { message: '模型不存在' } }, 400, '模型不存在'],
  // Neither the person's sign-in nor their balance.
  [{ error: { message: 'invalid api key' } }, 401, '语音填写暂时无法使用'],
  [{ error: { message: '余额不足' } }, 402, '语音填写暂时无法使用'],
])('fails on %j with status %s', async (body, status, message) => {
  answer(body, status);
  await expect(DeepSeekService.parseToSchedule('明天')).rejects.toThrow(message);
});
