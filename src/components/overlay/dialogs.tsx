import { ActionSheet, Dialog } from 'antd-mobile';
import { type ReactNode, useState } from 'react';
import { translate } from '@/translations';
import { show } from './overlay';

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
