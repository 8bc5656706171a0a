import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { LiaisonEvents } from './events';
import { SheetList } from './SheetList';

/** What development has answered, for the business staff to review. */
export default function LLBusinessContactList() {
  return (
    <SheetList
      {...useScreen<'LLBusinessContactList'>().params}
      changed={LiaisonEvents.REFRESH_BUSINESS_CONTACT_LIST}
      onOpen={(item) => push('LLBusinessContactDetail', { item })}
    />
  );
}
