/*
 * Shows the self-service passes page by page for one visitor category at a time, sending the
 * category's code with the fixed `type: 2`. The status 放行 is the same on each row and not read
 * from the entry, and a row has no press action.
 */
import { type BookEntry, VISITOR_CATEGORIES } from '../api';
import { AttributeTabs } from '../parts/AttributeTabs';
import { VisitCard } from '../parts/VisitCard';
import { GateApi } from './api';

/** The visitors who let themselves in at a machine. */
export default function FKVisitorSelfPassRecordList() {
  return (
    <AttributeTabs<BookEntry>
      by={VISITOR_CATEGORIES}
      load={(visitorsTypeCode, page, size) =>
        GateApi.GetVisitorRecordScanAutoListByPage({ type: 2, visitorsTypeCode }, page, size)
      }
      empty="没有自助通行记录"
      rowKey={({ visitorRecordGuid }) => visitorRecordGuid}
      row={(visit) => (
        <VisitCard party={visit} text={visit.companyName} time={visit.createTime} status={['done', '放行']} />
      )}
    />
  );
}
