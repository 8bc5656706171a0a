/*
 * Edits one long text and gives it back as the answer to the screen that asked; nothing is sent to
 * the server from here. A missing `memo` starts as an empty text.
 */
import { RecordForm } from '@/components/form/RecordForm';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';

/** A text that needs room. */
export default function FKWriteLargeWords() {
  const { memo = '' } = useScreen<'FKWriteLargeWords'>().params;
  const answer = useAnswer<'FKWriteLargeWords'>();
  return (
    <RecordForm
      initial={{ memo }}
      groups={[{ fields: [{ name: 'memo', label: '内容', kind: 'memo', placeholder: '请输入内容' }] }]}
      submitText="platform.save_btn"
      send={async (draft) => answer(draft.memo)}
      done={{ list: 'nowhere' }}
    />
  );
}
