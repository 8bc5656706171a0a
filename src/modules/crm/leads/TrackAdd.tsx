/*
 * One form for three tasks, told apart by the route's parameters: `id` changes a lead,
 * `latentItem` makes one of potential information, and neither means a new lead. `initial` builds
 * the draft for the task, RecordForm lets one edit it, and `send` turns it into a body with
 * leadBody and picks the request. After that, `list` leads to where the lead can be seen.
 */
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { phonesIn } from '@/utils/phones';
import { someId } from '@/utils/someId';
import { CrmApi } from '../api';
import { chosenField, colleagues } from '../parts/choices';
import { contactFields, contactNames } from '../parts/contact';
import { isOwn, whoAmI } from '../parts/me';
import { tagField } from '../parts/TagSheet';
import type { CustomerRow, PotentialInfo } from '../records';
import { LeadApi, loadLead } from './api';
import { draftOfLead, draftOfProspect, fixedStatus, type LeadDraft, leadBody, ofCustomer } from './leadForm';
import { openStatuses } from './leadStatuses';

/** A new lead is brought by oneself until another name is entered; potential information may know its customer. */
async function newDraft(latentItem?: PotentialInfo): Promise<LeadDraft> {
  if (!latentItem) {
    const me = await whoAmI();
    // The provider needs `text` beside the account's own fields, since choosing a colleague below
    // also reads the name from `text`. Without an account all three values stay undefined, and the
    // form starts with them empty.
    const provider = me && { ...me, text: me.realName };
    return { provider, providerName: me?.realName, providerPhone: me?.phoneNumber };
  }
  const id = someId(latentItem.customerInfoId);
  // Both requests run at the same time, and each catches its own failure: a missing source list or
  // customer leaves that one field empty and doesn't keep the form from opening. Without a usable
  // customer id the second isn't sent at all.
  const [sources, known] = await Promise.all([
    CrmApi.customerSourceCombo().catch(() => []),
    id ? CrmApi.customerInfoFirst({ id }).catch(() => undefined) : undefined,
  ]);
  // The spread comes first, so `source` and `customer` win over what the prospect's draft may hold
  // under these names. The source is found by comparing texts; without a match it is undefined.
  return {
    ...draftOfProspect(latentItem),
    source: sources.find(({ text }) => text === latentItem.sourceName),
    customer: known?.customerInfoListOutputDto,
  };
}

/** Enters a lead, changes one, or makes one of potential information. */
export default function TrackAdd() {
  const { id, latentItem } = useScreen<'TrackAdd'>().params;
  useHeader({ title: id ? '更新线索' : latentItem ? '转为线索' : '添加线索' });
  return (
    <RecordForm<LeadDraft>
      initial={async () => (id ? draftOfLead(await loadLead(id)) : newDraft(latentItem))}
      changes={!!id && [contactNames]}
      groups={[
        {
          fields: [
            { name: 'name', label: '线索名称', kind: 'text', required: '请输入线索名称' },
            { ...chosenField('status', openStatuses, { required: '请选择线索状态' }), blocked: fixedStatus },
            chosenField('source', { title: '线索来源', load: () => CrmApi.customerSourceCombo() }),
            tagField('tags', { label: '线索标签' }),
          ],
        },
        { title: '需求描述', fields: [{ name: 'describe', label: '需求描述', kind: 'memo', max: 500 }] },
        {
          title: '线索提供人',
          fields: [
            chosenField('provider', colleagues, {
              label: '同事',
              placeholder: '从同事中选择',
              // Fills both fields below from the chosen colleague, in place of what was there;
              // without a colleague both become undefined.
              also: (provider) => ({ providerName: provider?.text, providerPhone: provider?.phoneNumber }),
            }),
            { name: 'providerName', label: '提供人', kind: 'text', required: '请输入线索提供人' },
            { name: 'providerPhone', label: '提供人电话', kind: 'phone', required: '请输入线索提供人电话' },
          ],
        },
        {
          title: '客户与联系人',
          fields: [
            {
              name: 'customer',
              label: '客户',
              required: '请选择客户',
              also: (customer: CustomerRow) => ofCustomer(customer),
              ...pickedOn('CustomerSelect', { text: ({ name }) => name }),
            },
            ...contactFields<LeadDraft>(phonesIn(latentItem?.phone)),
          ],
        },
      ]}
      submitText="保存"
      send={async (draft) => {
        // A lead made of potential information goes to its own request, which takes the prospect's
        // id beside the body. New and changed leads share the other one.
        const body = leadBody(draft, !!latentItem);
        return latentItem
          ? LeadApi.potentialClue({ id: latentItem.id, clueInfoEdit: body })
          : LeadApi.clueCreateOrUpdate(body);
      }}
      done={{
        toast: id ? '编辑成功' : '添加成功',
        // A changed lead leads to its details. Otherwise the customer's owner decides the tab of
        // TrackList: '0', one's own leads, if that is oneself, or else '1', the subordinates'.
        list: ({ customer }) =>
          void (id
            ? push('TrackListDetail', { id })
            : push('TrackList', { tab: isOwn(customer?.chargeId) ? '0' : '1' })),
      }}
    />
  );
}
