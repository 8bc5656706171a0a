import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { SheetList } from './SheetList';

/** What development has answered, for the business staff to review. */
export default function LLBusinessContactList() {
  return (
    <SheetList
      {...useScreen<'LLBusinessContactList'>().params}
      onOpen={(item) => push('LLBusinessContactDetail', { item })}
    />
  );
}
