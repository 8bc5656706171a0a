/*
 * Shows the register page by page for one visitor category at a time; the chosen category's code
 * goes into the request next to the fixed `type: 2`. A row is marked 未查看 only when `isRead` is
 * exactly false, so an entry without that flag carries no mark. Pressing a row hands the whole
 * entry to the detail screen, not just its guid.
 */
import { push } from '@/navigation/NavigationService';
import { type BookEntry, VISITOR_CATEGORIES } from '../api';
import { AttributeTabs } from '../parts/AttributeTabs';
import { VisitCard } from '../parts/VisitCard';
import { VisitorBookApi } from './api';

/** The register of all visits by kind of visitor. */
export default function FKVisitorBookList() {
  return (
    <AttributeTabs<BookEntry>
      by={VISITOR_CATEGORIES}
      load={(visitorsTypeCode, page, size) =>
        VisitorBookApi.GetVisitorRecordAccountPaged({ type: 2, visitorsTypeCode }, page, size)
      }
      empty="还没有访客"
      rowKey={({ visitorRecordGuid }) => visitorRecordGuid}
      row={(item) => (
        <VisitCard
          party={item}
          text={item.companyName}
          time={item.createTime}
          status={item.isRead === false ? ['waiting', '未查看'] : undefined}
          onPress={() => push('FKVisitorBookDetail', { item })}
        />
      )}
    />
  );
}
