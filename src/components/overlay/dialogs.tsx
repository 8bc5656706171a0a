import { ActionSheet, DatePicker, Dialog } from 'antd-mobile';
import dayjs from 'dayjs';
import { type ReactNode, useState } from 'react';
import { translate } from '@/translations';
import { show } from './overlay';

interface AskOptions {
  title?: ReactNode;
  yes?: string;
  no?: string;
  /** The accepting word in red: what it starts can't be taken back. */
  danger?: boolean;
}

/** Asks a question and resolves with true only when the user agrees. */
export const ask = async (content: ReactNode, { title, yes, no, danger }: AskOptions = {}): Promise<boolean> =>
  (await show<boolean>(({ visible, answer }) => (
    <Dialog
      visible={visible}
      title={title}
      content={content}
      closeOnAction
      onClose={() => answer()}
      onAction={(action) => answer(action.key === 'yes')}
      actions={[
        [
          { key: 'no', text: no ?? translate('platform.cancel') },
          { key: 'yes', text: yes ?? translate('platform.confirm'), bold: true, danger },
        ],
      ]}
    />
  ))) === true;

/** Tells something that has to be acknowledged. */
export const tell = (content: ReactNode, { title, yes }: Pick<AskOptions, 'title' | 'yes'> = {}) =>
  show<void>(({ visible, answer }) => (
    <Dialog
      visible={visible}
      title={title}
      content={content}
      closeOnAction
      onClose={() => answer()}
      actions={[{ key: 'yes', text: yes ?? translate('platform.confirm'), bold: true }]}
    />
  ));

/** Asks for a line of text, such as the reason of a refusal. */
export const askText = (
  title: string,
  {
    placeholder = '',
    initial = '',
    max = 200,
    yes,
  }: { placeholder?: string; initial?: string; max?: number; yes?: string } = {},
) =>
  show<string>((props) => (
    <TextDialog {...props} title={title} placeholder={placeholder} initial={initial} max={max} yes={yes} />
  ));

const TextDialog = ({
  visible,
  answer,
  title,
  placeholder,
  initial,
  max,
  yes,
}: {
  visible: boolean;
  answer: (text?: string) => void;
  title: string;
  placeholder: string;
  initial: string;
  max: number;
  yes?: string;
}) => {
  const [text, setText] = useState(initial);
  return (
    <Dialog
      visible={visible}
      title={title}
      onClose={() => answer()}
      onAction={(action) => answer(action.key === 'yes' ? text.trim() : undefined)}
      content={
        <textarea
          aria-label={title}
          rows={3}
          maxLength={max}
          placeholder={placeholder}
          value={text}
          onChange={(event) => setText(event.target.value)}
          className="type-15 w-full rounded-m bg-fill p-3"
        />
      }
      actions={[
        [
          { key: 'no', text: translate('platform.cancel') },
          { key: 'yes', text: yes ?? translate('platform.confirm'), bold: true },
        ],
      ]}
    />
  );
};

/** Offers a few actions; resolves with the chosen one's value. */
export const choose = <Value,>(options: readonly { text: string; value: Value; danger?: boolean }[], title?: string) =>
  show<Value>(({ visible, answer }) => (
    <ActionSheet
      visible={visible}
      extra={title}
      cancelText={translate('platform.cancel')}
      onClose={() => answer()}
      actions={options.map(({ text, danger }, index) => ({
        key: index,
        text,
        danger,
        onClick: () => answer(options[index]?.value),
      }))}
    />
  ));

export type DatePrecision = 'year' | 'month' | 'day' | 'hour' | 'minute' | 'second';
const formats: Record<DatePrecision, string> = {
  year: 'YYYY',
  month: 'YYYY-MM',
  day: 'YYYY-MM-DD',
  hour: 'YYYY-MM-DD HH:00',
  minute: 'YYYY-MM-DD HH:mm',
  second: 'YYYY-MM-DD HH:mm:ss',
};
const units = { year: '年', month: '月', day: '日', hour: '时', minute: '分', second: '秒' } as Record<string, string>;

interface DateOptions {
  value?: string;
  precision?: DatePrecision;
  min?: string;
  max?: string;
  title?: string;
}

/** Lets the user turn a date, or a date with its time; resolves with a text such as "2027-03-09 18:00". */
export const pickDate = async ({ value, precision = 'day', min, max, title }: DateOptions = {}) => {
  const picked = await show<Date>(({ visible, answer }) => (
    <DatePicker
      visible={visible}
      title={title}
      precision={precision}
      defaultValue={value ? dayjs(value).toDate() : new Date()}
      min={min ? dayjs(min).toDate() : dayjs().subtract(10, 'year').toDate()}
      max={max ? dayjs(max).toDate() : dayjs().add(10, 'year').toDate()}
      renderLabel={(type, data) => `${data}${units[type] ?? ''}`}
      onConfirm={answer}
      onClose={() => answer()}
    />
  ));
  return picked && dayjs(picked).format(formats[precision]);
};
