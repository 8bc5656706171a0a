/*
 * Defines the draft of a registered lead and the groups of fields that edit it. The contact's
 * fields come from the shared contact part, with only the label of `contactName` changed, so a
 * change there shows up here too.
 */
import type { FieldGroup } from '@/components/form/fields';
import { CrmApi } from '../api';
import { allStatuses } from '../leads/leadStatuses';
import { type Chosen, chosenField } from '../parts/choices';
import { type ContactDraft, contactFields } from '../parts/contact';

/**
 * Field names in the groups must match these keys, because the form's request reads the draft by
 * them.
 */
export interface Registration extends ContactDraft {
  name?: string;
  /**
   * Holds id and text together; the request sends both, as `status` and `statusName`.
   */
  status?: Chosen;
  source?: Chosen;
  customername?: string;
  /**
   * Kept as separate parts while editing; the request joins them with spaces, so ['A', 'B'] is
   * sent as "A B".
   */
  region?: string[];
  address?: string;
  providerName?: string;
  providerPhone?: string;
}

/** What is registered of a lead: the form and its detail show the same. */
export const registrationGroups: FieldGroup<Registration>[] = [
  {
    fields: [
      { name: 'name', label: '线索名称', kind: 'text', required: true },
      chosenField('status', allStatuses, { required: '请选择线索状态' }),
      chosenField('source', { title: '线索来源', load: () => CrmApi.customerSourceCombo() }),
    ],
  },
  {
    fields: [
      { name: 'customername', label: '客户名称', kind: 'text', required: true },
      { name: 'region', label: '所在地区', kind: 'region' },
      { name: 'address', label: '详细地址', kind: 'text' },
    ],
  },
  {
    fields: [
      { name: 'providerName', label: '线索提供人', kind: 'text', required: true },
      { name: 'providerPhone', label: '提供人电话', kind: 'phone', required: true },
    ],
  },
  {
    title: '首联系人',
    fields: contactFields<Registration>().map((field) =>
      field.name === 'contactName' ? { ...field, label: '姓名' } : field,
    ),
  },
];
