import { type ReactNode, useId } from 'react';
import { currentLocale, translate } from '@/translations';
import { NorBtn } from '../NorBtn';
import { Drawer } from './Drawer';

export interface QuestionWords {
  /** One quiet line: what else one should know. */
  fact?: ReactNode;
  /** The key that does it, named by what it does: "撤回申请". */
  yes: string;
  /** The key that leaves everything as it is; without it "先不" and the other key's word. */
  no?: string;
  /** It can't be taken back: the key is pale red. */
  danger?: boolean;
}

interface QuestionProps extends Omit<QuestionWords, 'yes'> {
  visible: boolean;
  /** What will happen, in one line. */
  title: ReactNode;
  yes?: string;
  children?: ReactNode;
  onYes: () => void;
  onClose: () => void;
  /** Only one key, and it alone closes it: there is nothing to decide. */
  single?: boolean;
}

const notNow = (yes: string) => {
  if (!currentLocale()?.startsWith('zh')) return translate('platform.not_now');
  return translate('platform.not_now') + (yes.startsWith('不') ? '决定' : yes);
};

/** A question from below: large what will happen, and two keys that say what they do. */
export const Question = ({ visible, title, fact, children, onYes, onClose, single, ...words }: QuestionProps) => {
  const id = useId();
  const { yes = translate('platform.got_it'), danger, no = notNow(yes) } = words;
  return (
    <Drawer visible={visible} labelledBy={id} onClose={onClose} stays={single} className="max-h-full">
      <div className="min-h-0 overflow-y-auto px-5 pt-6">
        <h2 id={id} className="type-22 leading-snug font-semibold whitespace-pre-line wrap-anywhere">
          {title}
        </h2>
        {fact && <div className="type-15 mt-1 whitespace-pre-line text-soft wrap-anywhere">{fact}</div>}
        {children}
      </div>
      <div className="flex flex-none flex-wrap gap-3 px-5 pt-5 pb-[calc(24px+env(safe-area-inset-bottom))]">
        {!single && <NorBtn look="plain" text={no} onPress={onClose} className="min-h-12 max-w-full flex-[1_0_auto]" />}
        <NorBtn
          look={danger ? 'danger' : single ? 'plain' : 'main'}
          text={yes}
          onPress={onYes}
          className={`min-h-12 max-w-full ${danger ? 'flex-[1_0_auto]' : 'flex-[2_0_auto]'}`}
        />
      </div>
    </Drawer>
  );
};
