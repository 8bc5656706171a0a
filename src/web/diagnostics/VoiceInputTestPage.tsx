/*
 * Fills three text fields from one sentence with spoken keywords. `VoicePage` delivers the final
 * text, `parseFields` splits it, and what was found is merged into the form, which can also be
 * edited by hand. Submitting only shows the values in a dialog.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { NorBtn } from '@/components/NorBtn';
import { tell } from '@/components/overlay/dialogs';
import { TextInput } from '@/components/TextInput';
import { ToastUtils } from '@/utils/toast';
import { parseFields, type SpokenForm } from './parseFields';
import { VoicePage } from './VoicePage';

const labels = {
  idle: '空闲',
  listening: '录音中…',
  recognizing: '解析中…',
  done: '识别完成',
  error: '识别失败',
};
const fields = [
  ['title', '标题'],
  ['content', '内容'],
  ['remark', '备注'],
] as const;

/** Fills a small form from what is said. */
export default function VoiceInputTestPage() {
  // All three fields start as empty strings, so each input has a value from the first render on.
  const [form, setForm] = useState<SpokenForm>({ title: '', content: '', remark: '' });
  const submit = () =>
    tell('表单内容', { fact: <Facts rows={fields.map(([name, label]) => [label, form[name] || '（空）'])} /> });
  return (
    <VoicePage
      labels={labels}
      example="标题：周会，内容：讨论进度"
      fail={(text) => void ToastUtils.fail(text)}
      use={(text, log) => {
        const found = parseFields(text);
        const json = JSON.stringify(found);
        log('解析', json);
        // `parseFields` leaves out fields without a value, so an empty record means that nothing
        // was recognised.
        if (Object.keys(found).length) {
          // Fields that were not mentioned keep their text: after "标题：周会", saying "备注：带电脑" adds
          // the remark and leaves the title.
          setForm((before) => ({ ...before, ...found }));
          log('回填', json);
        } else log('提示', '未解析到字段，请按"标题：xxx，内容：xxx"格式说话');
        // The text did arrive, so the status is "done" even where no field was found; the log
        // tells the difference.
        return 'done';
      }}
    >
      <Card title="表单">
        <div className="flex flex-col gap-2">
          {fields.map(([name, label]) => (
            <TextInput
              key={name}
              label={label}
              value={form[name]}
              onChangeText={(value) => setForm((before) => ({ ...before, [name]: value }))}
              className="type-15 min-h-11 bg-fill px-3"
            />
          ))}
          <NorBtn look="plain" text="提交" onPress={submit} />
        </div>
      </Card>
    </VoicePage>
  );
}
