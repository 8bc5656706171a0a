/*
 * Runs one form for three tasks: entering an opportunity, changing one and converting a lead. The
 * route's id and leadId decide which, and initialDraft loads the matching record before the form
 * opens. Choosing a customer runs contactAfter on the contact fields, and opportunityBody turns
 * the finished draft into the request. After saving, the person lands on the record or on the list
 * tab where it belongs.
 */
import { refusal } from '@/api/ApiException';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { CrmApi } from '../api';
import { loadLead } from '../leads/api';
import { conversionFault } from '../leads/leadStatuses';
import { chosenField } from '../parts/choices';
import { contactFields, contactNames } from '../parts/contact';
import { isOwn } from '../parts/me';
import { tagField } from '../parts/TagSheet';
import { loadOpportunity, OpportunityApi } from './api';
import { contactAfter, type OpportunityDraft, opportunityBody, opportunityDraft } from './opportunityForm';
import { openStages } from './stages';

/**
 * An id wins over a leadId. With neither, clueInfo stays undefined, conversionFault finds nothing
 * to object to, and an empty draft results.
 */
async function initialDraft({ id, leadId }: { id?: string; leadId?: string }) {
  if (id) return opportunityDraft({ preData: await loadOpportunity(id) });
  const clueInfo = leadId ? await loadLead(leadId) : undefined;
  const fault = conversionFault(clueInfo?.clueInfo.statusName);
  // The detail screen asks the same question, but its copy of the lead may be older. The status is
  // judged again on the fresh one, and a refusal stops the form before there is a draft to send.
  if (fault) throw refusal(fault);
  return opportunityDraft({ clueInfo });
}

/** Enters an opportunity, changes one, or makes one of a lead. */
export default function CrmBusinessAdd() {
  const { params } = useScreen<'CrmBusinessAdd'>();
  const { id, leadId } = params;
  useHeader({ title: id ? '更新商机' : leadId ? '转为商机' : '添加商机' });
  // The name of the lead is only suggested, not filled in, when one is converted. The check
  // refuses a win rate above 100; an empty one counts as 0 and passes.
  return (
    <RecordForm<OpportunityDraft>
      initial={() => initialDraft(params)}
      changes={!!(id || leadId) && [contactNames]}
      groups={[
        {
          fields: [
            {
              name: 'name',
              label: '商机名称',
              kind: 'text',
              required: true,
              suggest: leadId
                ? async (_, { known }) => [{ text: known?.clueInfo?.clueInfo.name ?? '', note: '线索的名称' }]
                : undefined,
            },
            {
              name: 'customer',
              label: '客户名称',
              required: '请选择客户',
              also: contactAfter,
              ...pickedOn('CustomerSelect', { params: () => ({ all: true }), text: ({ name }) => name }),
            },
            chosenField('stage', openStages, { required: '请选择商机阶段' }),
            { name: 'estimateprice', label: '预计金额', kind: 'number', unit: '万元' },
            { name: 'winrate', label: '赢率', kind: 'number', unit: '%' },
            chosenField('source', { title: '商机来源', load: () => CrmApi.customerSourceCombo() }),
            tagField('tags', { label: '商机标签' }),
          ],
        },
        { title: '首联系人', fields: contactFields<OpportunityDraft>() },
        {
          title: '线索提供人',
          fields: [
            { name: 'providerName', label: '提供人', kind: 'text' },
            { name: 'providerPhone', label: '提供人电话', kind: 'phone' },
          ],
        },
      ]}
      check={({ winrate }) => (Number(winrate) > 100 ? { winrate: '赢率不能超过100%' } : undefined)}
      submitText="保存"
      send={(draft) => OpportunityApi.opportunityCreateOrUpdate(opportunityBody(draft))}
      done={{
        toast: id ? '编辑成功' : '添加成功',
        // A changed opportunity leads back to its detail. A new one opens the list on tab 0 if the
        // customer's owner is the person, otherwise on tab 1; these are the keys that
        // CrmBusinessList makes of its status numbers.
        list: ({ customer }) =>
          void (id
            ? push('CrmBusinessDetail', { id })
            : push('CrmBusinessList', { tab: isOwn(customer?.chargeId) ? '0' : '1' })),
      }}
    />
  );
}
