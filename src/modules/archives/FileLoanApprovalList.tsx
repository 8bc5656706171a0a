/*
 * Lists loan requests in two tabs, one for those still waiting and one for those passed or
 * refused. Both tabs page through the same call and differ in the statuses they ask for. A press
 * on a card pushes the detail screen with the whole row, from which that screen takes the id and
 * the fields its own request may lack.
 */
import { Files } from 'lucide-react';
import { EmptyView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { Tile } from '@/components/Tile';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { momentWords } from '@/utils/momentWords';
import { type ArchivesReqRecord, DAApiService } from './api';
import { PASSED, PENDING, REFUSED, stateOf } from './states';

/**
 * The statuses are gathered from the remaining arguments: the second tab asks for `[2, 3]`. The
 * untranslated label serves as key, so the key stays the same in another language.
 */
const tab = (label: string, ...ApprovalStatusList: number[]): ListTab<ArchivesReqRecord> => ({
  key: label,
  label: translate(label),
  load: (_, page, size) => DAApiService.PageArchivesReqAuditRecords({ ApprovalStatusList }, page, size),
});

/** The wishes to borrow that wait for one's decision, and those that were decided. */
export default function FileLoanApprovalList() {
  return (
    <ListScreen<ArchivesReqRecord>
      tabs={[
        {
          ...tab('attendance.wait_approval_segment', PENDING),
          badge: 'total',
          empty: <EmptyView title="都处理完了" />,
        },
        tab('attendance.have_approvaled_segment', PASSED, REFUSED),
      ]}
      rowKey={({ reqId }) => reqId}
      row={(loan) => <LoanCard {...loan} />}
      // Somebody else may have been faster, which only the record above told.
    />
  );
}

/**
 * A loan given back carries `returnTime`, which makes `stateOf` stamp it 已归还 rather than 已通过.
 */
const LoanCard = (loan: ArchivesReqRecord) => {
  const { createUserName, image, docName, docCusName, planReturnTime, createTime } = loan;
  return (
    <RecordCard
      sign={
        <Face name={createUserName} url={image}>
          <Tile icon={Files} hue="people" size={20} />
        </Face>
      }
      title={`${createUserName ?? '--'}的借阅`}
      status={stateOf(loan)}
      text={
        <>
          <span className="block">{docName}</span>
          {docCusName && <span className="block">关联客户：{docCusName}</span>}
        </>
      }
      who={planReturnTime && `预计归还 ${DateUtils.valueWords(planReturnTime)}`}
      when={momentWords(createTime)}
      onPress={() => push('FileLoanApprovalDetail', { item: loan })}
    />
  );
};
