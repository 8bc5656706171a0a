import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { LiaisonEvents } from './events';
import { SheetList } from './SheetList';

/** What customers ask of development. */
export default function LLDevContactList() {
  return (
    <SheetList
      {...useScreen<'LLDevContactList'>().params}
      changed={LiaisonEvents.REFRESH_DEV_CONTACT_LIST}
      onOpen={(item) => push('LLDevContactDetail', { item })}
    />
  );
}
