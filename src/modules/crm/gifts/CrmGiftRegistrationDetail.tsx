/*
 * Loads one gift by its id and shows its facts with the audit log below. A refused gift also
 * offers to open the form with the same id, which makes that form an edit. The log is keyed by the
 * audit status, so a reload that brings another status mounts it afresh.
 */
import { RecordDetail } from '@/components/detail/RecordDetail';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { AuditLogComponent } from '../parts/AuditLog';
import { GiftApi } from './api';
import { GiftFacts, isRefused } from './gift';
import type { Gift } from './records';

/** A present as whoever gave it sees it. */
export default function CrmGiftRegistrationDetail() {
  // Just the id is read from the passed record; all that is shown comes from the request, so
  // callers need not pass more.
  const { id } = useScreen<'CrmGiftRegistrationDetail'>().params.record;
  return (
    <RecordDetail<Gift>
      load={() => GiftApi.giftRegistrationById({ id })}
      deps={[id]}
      actions={[{ text: '修改', when: isRefused, opens: () => push('CrmGiftRegistrationAdd', { id }) }]}
    >
      {(gift) => (
        <>
          <GiftFacts gift={gift} />
          <AuditLogComponent key={gift.auditStatus} id={id} />
        </>
      )}
    </RecordDetail>
  );
}
