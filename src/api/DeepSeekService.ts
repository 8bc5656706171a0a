import { AppConfig } from '@/config/AppConfig';
import { companyToday } from '@/utils/companyTime';
import { refusal } from './ApiException';
import { resultOf } from './answer';
import { send } from './http';

/** An appointment as the language model reads it from a sentence; what the sentence doesn't mention is absent. */
export interface SpokenSchedule {
  title: string;
  /** "YYYY-MM-DD HH:mm", like the end. */
  startTime?: string;
  endTime?: string;
  location?: string;
  participants?: string[];
  notes?: string;
  allDay?: boolean;
  repeat?: 'none' | 'daily' | 'weekly' | 'monthly' | 'yearly';
}

const onlyJson = '必须输出合法 JSON，不要包含任何 markdown 标记或额外文字。';

const schedulePrompt = (
  today: string,
) => `你是一个日程解析助手。用户会用自然语言描述一个日程，请提取关键信息并输出 JSON。

提取以下字段：
- title：标题，必填；用户没有说明时，根据语义概括
- startTime：开始时间，格式 "YYYY-MM-DD HH:mm"；“明天”“后天”“下周三”等相对日期按当前日期推算
- endTime：结束时间，格式同上；只说了开始时间时，默认为一小时后
- location：地点
- participants：参与人姓名的数组
- notes：备注
- allDay：是否全天，布尔值
- repeat：重复方式，"none"、"daily"、"weekly"、"monthly"、"yearly" 之一
用户没有提到的字段不要输出。

示例：当前日期为 2027-03-08 时，“明天下午三点和王强在二号会议室讨论排产”输出
{"title":"和王强讨论排产","startTime":"2027-03-09 15:00","endTime":"2027-03-09 16:00","location":"二号会议室","participants":["王强"],"notes":"讨论排产","allDay":false,"repeat":"none"}

当前日期是 ${today}。用户没有说几点时，按上午 9:00；没说上午还是下午的一点到六点指下午。${onlyJson}`;

/** The language model refuses the company's key, or its account there is empty: nothing that a person here could mend. */
const OF_THE_COMPANY = [401, 402, 403, 429];

interface Completion {
  choices?: { message?: { content?: string } }[];
}

async function ask(prompt: string, text: string): Promise<unknown> {
  const answer = await send({
    method: 'post',
    url: `${AppConfig.LLM_BASE_URL}/chat/completions`,
    data: {
      model: 'deepseek-v4-flash',
      messages: [
        { role: 'system', content: prompt },
        { role: 'user', content: text },
      ],
      response_format: { type: 'json_object' },
      max_tokens: 1024,
      temperature: 0.1,
    },
  });
  if (OF_THE_COMPANY.includes(answer.status)) throw refusal('语音填写暂时无法使用');
  const content = (resultOf(answer) as Completion | undefined)?.choices?.[0]?.message?.content;
  if (!content) throw new Error('DeepSeek 返回内容为空，请重试');
  return JSON.parse(content);
}

/** The language model; its key stays on the server. What it answers is the caller's to check. */
export const DeepSeekService = {
  /** `schemaText` describes the wanted JSON. */
  parseToJson: (text: string, schemaText: string) =>
    ask(`你是一个文本解析助手。请将用户输入的文本解析为 JSON 格式输出。\n\n${schemaText}\n\n${onlyJson}`, text),
  parseToSchedule: (text: string) => ask(schedulePrompt(companyToday()), text) as Promise<SpokenSchedule>,
};
