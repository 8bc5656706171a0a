import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { companyNow, companyToday } from '@/utils/companyTime';
import { CrmRefreshEvents } from '../events';
import { OpportunityApi } from './api';

/** Asks for a quotation for an opportunity. */
export default function CrmOfferRequest() {
  const { id, name } = useScreen<'CrmOfferRequest'>().params;
  return (
    <RecordForm<{ offerTime: string; remark?: string }>
      initial={{ offerTime: companyToday() }}
      groups={[
        {
          title: name,
          fields: [
            { name: 'offerTime', label: '报价交期', kind: 'date', required: true },
            { name: 'remark', label: '备注', kind: 'memo', max: 200 },
          ],
        },
      ]}
      submitText="申请报价"
      send={({ offerTime, remark }) => {
        const time = companyNow().slice(11, 16);
        return OpportunityApi.submitOfferStatus({ infos: [{ id, name }], offerTime: `${offerTime} ${time}`, remark });
      }}
      done={{
        toast: '申请报价成功',
        emit: CrmRefreshEvents.OPPORTUNITY_REFRESH,
        list: () => void push('CrmBusinessDetail', { id }),
      }}
    />
  );
}
