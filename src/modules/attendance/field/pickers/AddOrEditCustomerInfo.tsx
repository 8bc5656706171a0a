/*
 * Collects a new customer in a form and sends it to the field sign-in API. The form starts from
 * the place in the route params, if there is one, and the industry is picked on a screen of its
 * own. After sending, the customer list can be opened over the form with the same place, and a
 * customer chosen there answers the screen that asked for this one.
 */
import { taken } from '@/api/ApiException';
import type { FieldGroup } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { useAnswer, useAsk } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { FieldSignApi } from '../api';
import type { Industry } from './WorkOutsideSelectIndustry';

interface Customer {
  /**
   * Null stands for a field not yet filled in. The contact and the memo have no required text, so
   * they may still be null when the record is sent.
   */
  companyName: string | null;
  /**
   * Kept as a whole record, so that the picker can mark it again; it is split into id and name on
   * sending.
   */
  industry: Industry | null;
  companyAddress: string | null;
  contactName: string | null;
  contactPhoneNumber: string | null;
  memo: string | null;
}

const groups: FieldGroup<Customer>[] = [
  {
    fields: [
      { name: 'companyName', label: '客户公司名称', kind: 'text', required: '请输入客户公司名称' },
      {
        name: 'industry',
        label: '所属行业',
        required: '请选择所属行业',
        ...pickedOn('WorkOutsideSelectIndustry', {
          text: ({ industryName }) => industryName,
          // The form holds null for no industry, while the picker's parameter is left undefined.
          params: ({ industry }: Customer) => ({ selectedIndustryItem: industry ?? undefined }),
        }),
      },
      { name: 'companyAddress', label: '公司地址', kind: 'text', required: '请输入公司地址' },
      { name: 'contactName', label: '联系人姓名', kind: 'text' },
      { name: 'contactPhoneNumber', label: '联系电话', kind: 'text', keyboard: 'tel' },
      { name: 'memo', label: '备注信息', kind: 'text' },
    ],
  },
];

/** Adds a customer; the place where somebody stands fills in its name and address. */
export default function AddOrEditCustomerInfo() {
  const { locationData: place } = useScreen<'AddOrEditCustomerInfo'>().params;
  // The list gets this screen's own answer as its receiver, so a choice made there skips the form
  // and goes straight to the asker.
  const look = useAsk('WorkOutsideSelectCustomer', useAnswer<'AddOrEditCustomerInfo'>());
  return (
    <RecordForm<Customer>
      initial={{
        companyName: place?.companyName ?? null,
        industry: null,
        companyAddress: place?.companyAddress ?? null,
        contactName: null,
        contactPhoneNumber: null,
        memo: null,
      }}
      groups={groups}
      submitText="确认添加"
      send={async ({ industry, ...customer }) => {
        // The back end takes the industry as two flat fields: { id: 'C', industryName: '制造业' }
        // goes out as industryInvolvedId 'C' and industryInvolved '制造业'.
        const record = { ...customer, industryInvolvedId: industry?.id, industryInvolved: industry?.industryName };
        taken(await FieldSignApi.AddOrEditCustomerInfo(record), '客户没有添加成功，请再试一次');
      }}
      done={{
        toast: '添加成功',
        // Whoever is found there is the one that was wanted.
        list: () => look({ locationData: place }),
      }}
    />
  );
}
