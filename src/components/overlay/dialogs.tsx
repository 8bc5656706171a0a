import type { ReactNode } from 'react';
import { onSessionEnd } from '@/api/session';
import { frontScreen } from '@/navigation/screens';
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
export const ask = async (title: ReactNode, words: QuestionWords) =>
  (await show<boolean>(({ answer, ...open }) => (
    <Question {...words} {...open} title={title} onYes={() => answer(true)} />
  ))) === true;

/** Tells something that has to be acknowledged. */
export const tell = (title: ReactNode, words: Pick<Partial<QuestionWords>, 'fact' | 'yes'> = {}) =>
  show<void>(({ answer, ...open }) => <Question {...words} {...open} single title={title} onYes={answer} />);

/** What stands in the questions of each screen, until it was sent. */
const written = new Map<string, string>();
onSessionEnd(() => written.clear());
/** These words have served: the next question begins without them. */
export function wordsSent(sent: unknown) {
  for (const [question, words] of written) if (words.trim() === sent) written.delete(question);
}

/**
 * Asks for a few words, such as the reason of a refusal; resolves with nothing when the user gives up. What was written stands
 * there again until the key of a record or row has sent it, or `wordsSent` says so.
 */
export function askText(title: string, { initial, onChange, ...options }: TextOptions) {
  // The title may say how many rows it is about.
  const question = `${frontScreen()?.key}/${options.yes}`;
  const keep = (words: string) => {
    written.set(question, words);
    onChange?.(words);
  };
  return show<string>((props) => (
    <TextQuestion {...options} {...props} title={title} initial={written.get(question) || initial} onChange={keep} />
  ));
}

/** Offers several things; resolves with those that are ticked. What is chosen now, the `value`, is marked. */
export const chooseMany = <Value,>(
  choices: Choices<Value>,
  title: string,
  { value = [] }: { value?: readonly Value[] } = {},
) => show<Value[]>((props) => <ChoiceSheet {...props} many title={title} choices={choices} chosen={value} />);

/** Offers some things or actions; a press answers with its value. From a dozen on they can be searched. */
export const choose = async <Value,>(choices: Choices<Value>, title: string, { value }: { value?: Value } = {}) => {
  const chosen = value === undefined ? [] : [value];
  const picked = await show<Value[]>((props) => (
    <ChoiceSheet {...props} title={title} choices={choices} chosen={chosen} />
  ));
  return picked?.[0];
};
