/*
 * Leads from the department tree to the people of the marked department and answers with the
 * station it was given, now holding the person chosen there.
 */
import { StaffApi } from '@/api/StaffApi';
import { DepartmentPage } from '@/components/pickers/DepartmentPage';
import { useAnswer, useAsk } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import type { DepartmentNode } from '@/utils/people';

/** Choosing who works at a station: the answer is the station with that person. */
export default function RWDeptTree() {
  const { station } = useScreen<'RWDeptTree'>().params;
  const answer = useAnswer<'RWDeptTree'>();
  const askWho = useAsk('PGSelectedDispatchManList', ([person]) => {
    // An empty choice gives no answer, so the station keeps whoever it had.
    if (person) answer({ ...station, personId: person.id, realName: person.realName });
  });
  const { personId: id, realName } = station;
  // The present person is passed along as selected only if both id and name are known.
  const lead = (item: DepartmentNode) => {
    askWho({ item, title: station.stationName, selectedPersonItem: id && realName ? { id, realName } : undefined });
  };
  return <DepartmentPage load={() => StaffApi.GetDepartmentTree()} onMark={lead} />;
}
