import { ActionSheet, Dialog } from 'antd-mobile';
import { type ReactNode, useState } from 'react';
import { translate } from '@/translations';
import { type OverlayProps, show } from './overlay';

export * from './dates';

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
      bodyClassName="whitespace-pre-line"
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
      bodyClassName="whitespace-pre-line"
      closeOnAction
      onClose={() => answer()}
      actions={[{ key: 'yes', text: yes ?? translate('platform.confirm'), bold: true }]}
    />
  ));

interface TextOptions {
  placeholder?: string;
  initial?: string;
  max?: number;
  yes?: string;
  /** Hears every change, for a caller who keeps what was typed when the user gives up. */
  onChange?: (text: string) => void;
}

/** Asks for a line of text, such as the reason of a refusal. */
export const askText = (title: string, options: TextOptions = {}) =>
  show<string>((props) => <TextDialog {...props} {...options} title={title} />);

const TextDialog = ({
  visible,
  answer,
  title,
  placeholder = '',
  initial = '',
  max = 200,
  yes,
  onChange,
}: OverlayProps<string> & TextOptions & { title: string }) => {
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
          onChange={({ target }) => {
            setText(target.value);
            onChange?.(target.value);
          }}
          className="type-15 w-full resize-none rounded-m bg-fill p-3 outline-none focus:ring-2 focus:ring-select"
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
