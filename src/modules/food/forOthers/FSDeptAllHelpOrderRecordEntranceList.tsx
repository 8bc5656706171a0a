/*
 * Lists the people of a department that can be chosen, without offering an order for several.
 */
import { useScreen } from '@/navigation/useScreen';
import { PeopleList } from './PeopleList';

export default function FSDeptAllHelpOrderRecordEntranceList() {
  const { params } = useScreen<'FSDeptAllHelpOrderRecordEntranceList'>();
  return <PeopleList params={params} of="department" anyDepartment />;
}
