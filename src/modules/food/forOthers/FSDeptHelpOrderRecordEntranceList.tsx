/*
 * Lists department people, with neither a choice of department nor a batch order.
 */
import { useScreen } from '@/navigation/useScreen';
import { PeopleList } from './PeopleList';

export default function FSDeptHelpOrderRecordEntranceList() {
  const { params } = useScreen<'FSDeptHelpOrderRecordEntranceList'>();
  return <PeopleList params={params} of="department" />;
}
