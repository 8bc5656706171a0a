import dayjs from 'dayjs';
import { RecordForm } from '@/components/form/RecordForm';
import { useScreen } from '@/navigation/useScreen';
import { CrmRefreshEvents } from '../events';
import { OpportunityApi } from './api';

/** Asks for a quotation for an opportunity. */
export default function CrmOfferRequest() {
  const { id, name } = useScreen<'CrmOfferRequest'>().params;
  return (
    <RecordForm<{ offerTime: string; remark?: string }>
      initial={{ offerTime: dayjs().format('YYYY-MM-DD') }}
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
        const time = dayjs().format('HH:mm');
        return OpportunityApi.submitOfferStatus({ infos: [{ id, name }], offerTime: `${offerTime} ${time}`, remark });
      }}
      done={{ toast: '申请报价成功', emit: CrmRefreshEvents.OPPORTUNITY_REFRESH }}
    />
  );
}
