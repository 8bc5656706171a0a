/*
 * Asks for a quotation with a delivery date and an optional remark. The name is loaded with the
 * opportunity, shown read-only and sent back with the id; the date starts as today in company
 * time.
 */
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { companyNow, companyToday } from '@/utils/companyTime';
import { loadOpportunity, OpportunityApi } from './api';

/** Asks for a quotation for an opportunity. */
export default function CrmOfferRequest() {
  const { id } = useScreen<'CrmOfferRequest'>().params;
  return (
    <RecordForm<{ name: string; offerTime: string; remark?: string }>
      initial={async () => ({ name: (await loadOpportunity(id)).opportunityInfo.name, offerTime: companyToday() })}
      groups={[
        {
          fields: [
            { name: 'name', label: '商机名称', kind: 'text', readOnly: true },
            { name: 'offerTime', label: '报价交期', kind: 'date', required: true },
            { name: 'remark', label: '备注', kind: 'memo', max: 200 },
          ],
        },
      ]}
      submitText="申请报价"
      send={({ name, offerTime, remark }) => {
        // The form holds only a day, so the company's time at the moment of sending is added.
        // Characters 11 to 15 of a text like 'YYYY-MM-DD 14:32:10' are '14:32'.
        const time = companyNow().slice(11, 16);
        return OpportunityApi.submitOfferStatus({ infos: [{ id, name }], offerTime: `${offerTime} ${time}`, remark });
      }}
      done={{
        toast: '申请报价成功',
        list: () => void push('CrmBusinessDetail', { id }),
      }}
    />
  );
}
