/*
 * Shows one gift to an approver. CrmDecisionDetail gets the id, the right to decide and the
 * loading call, and GiftFacts draws the same facts as on the giver's screen.
 */
import { useScreen } from '@/navigation/useScreen';
import { CrmDecisionDetail } from '../parts/CrmDecisionDetail';
import { GiftApi } from './api';
import { GiftFacts } from './gift';

export default function CrmGiftRegistrationDetailApprove() {
  const { record, isCanBeApproved } = useScreen<'CrmGiftRegistrationDetailApprove'>().params;
  const { id } = record;
  return (
    <CrmDecisionDetail id={id} isCanBeApproved={isCanBeApproved} load={() => GiftApi.giftRegistrationById({ id })}>
      {(gift) => <GiftFacts gift={gift} />}
    </CrmDecisionDetail>
  );
}
