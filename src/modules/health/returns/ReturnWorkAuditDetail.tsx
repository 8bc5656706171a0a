/*
 * Lets an approver read an application and then refuse or pass it. `loadReturn` fetches the record
 * for the route's `item`, and `DecisionDetail` offers the two decisions around `ReturnBody`. Both
 * get their `send` from `decide`, which fixes the verdict first and takes the record and the
 * opinion later.
 */
import { me } from '@/api/me';
import { type Decision, DecisionDetail } from '@/components/detail/DecisionDetail';
import { KQEvents } from '@/events/kq';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { told } from '@/utils/told';
import { JKApiService, type ReturnWorkRecord } from '../api';
import { isOpen, loadReturn, ReturnBody } from './ReturnBody';

const decide =
  (isPass: boolean) =>
  async ({ id }: ReturnWorkRecord, opinion: string) => {
    // The approver's id is asked for at the moment of sending; if `me()` fails, no audit request
    // goes out.
    const { userGuid: operatorId } = await me();
    // An empty opinion goes out as null, while one made of blanks alone is passed on unchanged.
    const auditOpinion = opinion || null;
    return JKApiService.AuditOperatorReturnWork({
      operatorReturnId: id,
      isPass,
      auditOpinion,
      operatorId,
      auditNext: false,
    });
  };

const decisions: Decision<ReturnWorkRecord>[] = [
  {
    text: 'attendance.not_pass_status',
    look: 'danger',
    when: isOpen,
    asks: '拒绝这份返岗申请',
    send: decide(false),
  },
  { text: 'attendance.pass_status', when: isOpen, send: decide(true) },
];

/** Somebody's return to work, with how they were on the days before, for their approver. */
export default function ReturnWorkAuditDetail() {
  const { item, title } = useScreen<'ReturnWorkAuditDetail'>().params;
  useHeader({ title });
  return (
    <DecisionDetail<ReturnWorkRecord>
      load={() => loadReturn(item)}
      about={({ realName }) => told`${realName}的返岗申请`}
      decided={KQEvents.PASSAUDIT_OPERATOR_FINISHED_REFRESH}
      decisions={decisions}
    >
      {(record) => <ReturnBody record={record} />}
    </DecisionDetail>
  );
}
