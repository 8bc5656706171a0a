/*
 * Makes an appointment of a spoken or typed sentence and shows it as labelled rows and as raw
 * JSON. `VoicePage` does the listening and hands the final text to `use`, which waits for the
 * language model, keeps the schedule in state and answers with the last status. The result card is
 * there only while a schedule is held.
 */
import { useState } from 'react';
import { DeepSeekService, type SpokenSchedule } from '@/api/DeepSeekService';
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { ToastUtils } from '@/utils/toast';
import { VoicePage } from './VoicePage';

const labels = {
  idle: '空闲',
  listening: '录音中…',
  recognizing: '语音识别中…',
  parsing: 'DeepSeek 解析中…',
  done: '解析完成',
  error: '失败',
};
/**
 * The order here is the order of the rows. `keyof` lets the compiler refuse a name that the
 * schedule does not have.
 */
const fields: readonly [keyof SpokenSchedule, string][] = [
  ['title', '标题'],
  ['startTime', '开始'],
  ['endTime', '结束'],
  ['location', '地点'],
  ['participants', '参与人'],
  ['notes', '备注'],
  ['allDay', '全天'],
  ['repeat', '重复'],
];

/** Has the language model make an appointment of what is said. */
export default function DeepSeekTestPage() {
  const [parseResult, setParseResult] = useState<SpokenSchedule>();
  return (
    <VoicePage
      labels={labels}
      example="明天下午三点和王强在二号会议室讨论排产"
      tag="Voice"
      fail={(text) => void ToastUtils.show(text)}
      onStart={() => setParseResult(undefined)}
      use={async (text, log, become) => {
        // The status has to be shown before the wait, since the one returned by `use` comes only
        // once the model has answered.
        become('parsing');
        log('DeepSeek', '开始解析');
        try {
          setParseResult(await DeepSeekService.parseToSchedule(text));
          log('DeepSeek', '解析完成');
          return 'done';
        } catch (error) {
          const message = error instanceof Error ? error.message : String(error);
          log('DeepSeek', `解析失败: ${message}`);
          ToastUtils.show(`解析失败: ${message}`);
          // The failure is answered as a status and not thrown on, so `VoicePage` still gets a
          // last status to show.
          return 'error';
        }
      }}
    >
      {parseResult && (
        <Card title="日程">
          <Facts
            rows={fields.map(([name, label]) => {
              const value = parseResult[name];
              // A list becomes one text, such as two participants joined by "、". `false` is shown
              // as "false", because `?.` skips only null and undefined.
              return [label, Array.isArray(value) ? value.join('、') : value?.toString()];
            })}
          />
          <pre className="type-13 mt-3 overflow-x-auto rounded-m bg-page p-3 font-mono">
            {JSON.stringify(parseResult, null, 2)}
          </pre>
        </Card>
      )}
    </VoicePage>
  );
}
