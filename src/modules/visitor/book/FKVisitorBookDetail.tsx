/*
 * Shows a finished record of one visit, loaded by the visitorRecordGuid of the row that was
 * pressed. VisitView takes the visit with its visitors and cars, and the cards for reception and
 * business follow where such a receipt exists.
 */
import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import { having } from '@/utils/having';
import { BusinessCard, ReceptionCard } from '../parts/Receipts';
import { VisitView, visitDetails } from '../parts/VisitView';
import { type BookRecord, VisitorBookApi } from './api';

/** Everything about one visit: who came, how they were received, and what came of it. */
export default function FKVisitorBookDetail() {
  // The row is needed beyond its id: the company shown is its companyName, set after the spread so
  // that it wins over the loaded details.
  const { item } = useScreen<'FKVisitorBookDetail'>().params;
  return (
    <RecordDetail<BookRecord>
      load={() => having(VisitorBookApi.GetVisitorRecordAccountDetail({ id: item.visitorRecordGuid }), 'visitorRecord')}
    >
      {(visit) => (
        <>
          <VisitView
            details={{ ...visitDetails(visit.visitorRecord), company: item.companyName }}
            visitors={visit.visitorRecordMemberDtos}
            cars={visit.visitorRecordCarDtos}
          />
          {visit.visitorRecordReception && <ReceptionCard receipt={visit.visitorRecordReception} />}
          {visit.visitorRecordBusiness && <BusinessCard receipt={visit.visitorRecordBusiness} />}
        </>
      )}
    </RecordDetail>
  );
}
