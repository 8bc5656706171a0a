import type { ReactNode } from 'react';
import { ChoiceSheet, type Choices } from './ChoiceSheet';
import { show } from './overlay';
import { Question, type QuestionWords } from './Question';
import { type TextOptions, TextQuestion } from './TextQuestion';

export type { Choice, Choices } from './ChoiceSheet';
export * from './dates';

/**
 * Asks before something happens, and resolves with true only when the user agrees:
 *
 *     await ask('撤回这份请假申请？', { fact: '撤回后审批人不再处理。', yes: '撤回申请', no: '先不撤回', danger: true })
 */
export const ask = async (title: ReactNode, { about, ...words }: QuestionWords & { about?: ReactNode }) =>
  (await show<boolean>(({ visible, answer }) => (
    <Question {...words} visible={visible} title={title} onYes={() => answer(true)} onClose={() => answer()}>
      {about && <div className="mt-4 flex flex-wrap items-center gap-3 rounded-m bg-page p-3">{about}</div>}
    </Question>
  ))) === true;

/** Tells something that has to be acknowledged. */
export const tell = (title: ReactNode, words: Pick<Partial<QuestionWords>, 'fact' | 'yes'> = {}) =>
  show<void>(({ visible, answer }) => (
    <Question {...words} single visible={visible} title={title} onYes={answer} onClose={answer} />
  ));

/** Asks for a few words, such as the reason of a refusal; resolves with nothing when the user gives up. */
export const askText = (title: string, options: TextOptions) =>
  show<string>((props) => <TextQuestion {...props} {...options} title={title} />);

interface ChooseOptions<Value> {
  /** What is chosen now; it is marked. */
  value?: Value;
}

/** Offers some things or actions; a press answers with its value. From a dozen on they can be searched. */
export const choose = <Value,>(choices: Choices<Value>, title: string, { value }: ChooseOptions<Value> = {}) =>
  show<Value>(({ visible, answer }) => (
    <ChoiceSheet
      visible={visible}
      title={title}
      choices={choices}
      chosen={value === undefined ? [] : [value]}
      onDone={([chosen]) => answer(chosen)}
      onClose={() => answer()}
    />
  ));

/** The same for several at once. */
export const chooseMany = <Value,>(
  choices: Choices<Value>,
  title: string,
  { value = [] }: ChooseOptions<readonly Value[]> = {},
) =>
  show<Value[]>(({ visible, answer }) => (
    <ChoiceSheet
      many
      visible={visible}
      title={title}
      choices={choices}
      chosen={value}
      onDone={answer}
      onClose={() => answer()}
    />
  ));
