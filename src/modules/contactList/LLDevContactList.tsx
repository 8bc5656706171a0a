/*
 * Passes the screen's parameters on to the shared list and opens the pressed sheet in
 * development's detail view.
 */
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { SheetList } from './SheetList';

/** What customers ask of development. */
export default function LLDevContactList() {
  return (
    <SheetList {...useScreen<'LLDevContactList'>().params} onOpen={(item) => push('LLDevContactDetail', { item })} />
  );
}
