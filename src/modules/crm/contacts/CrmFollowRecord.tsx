/*
 * Records a conversation with a customer, with its contacts, way, date, result, photos and a
 * reminder. The customer comes with the navigation and is fixed for the form; the rest starts from
 * `initialDraft` and is edited in the groups. On saving, `prepare` first settles the photos, then
 * builds the record, and hands back the function that sends it.
 */
import type { Photo } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { companyNow, companyToday } from '@/utils/companyTime';
import { CrmApi } from '../api';
import { type Chosen, type Colleague, chosenField, colleagues, contactsOf, followWays } from '../parts/choices';
import { whoAmI } from '../parts/me';
import { type RemindDraft, remindBody, remindFields } from '../parts/remindFields';
import { useControlId } from '../parts/useControlId';
import { ContactApi } from './api';

/**
 * The reminder's fields are inherited, so `remindFields` and `remindBody` work on this same draft.
 */
interface FollowDraft extends RemindDraft {
  reporterDate?: string;
  contacts?: Chosen[];
  way?: Chosen;
  followResult?: string;
  /**
   * The colleague who did the following up, unlike `contacts`, who are the customer's people. The
   * request still takes its `contactName` and `contactPhone` from here.
   */
  person?: Colleague;
  photos?: Photo[];
}

/** Today, the first way and oneself are taken until the person chooses otherwise; the last two can be missing. */
async function initialDraft(): Promise<FollowDraft> {
  // Both load side by side. If the ways fail, the list becomes empty and the form still opens,
  // without a way chosen; a rejection of `whoAmI` is not caught here and would fail the whole
  // draft.
  const [ways, me] = await Promise.all([CrmApi.followWayCombo({ showError: false }).catch(() => []), whoAmI()]);
  // A choice is shown by its `text`, which the user's data is given here from `realName`; without
  // a user, `person` stays undefined.
  return { reporterDate: companyToday(), way: ways[0], person: me && { ...me, text: me.realName } };
}

/** Notes what was talked about with a customer, and when to ask again. */
export default function CrmFollowRecord() {
  const { customer } = useScreen<'CrmFollowRecord'>().params;
  const { uploadImageService, filesRoot } = useControlId();
  return (
    <RecordForm<FollowDraft>
      initial={initialDraft}
      groups={[
        {
          title: customer.name,
          fields: [
            chosenField(
              'contacts',
              { ...contactsOf(customer.id), many: true },
              { label: '跟进对象', required: '请选择跟进对象' },
            ),
            chosenField('way', followWays, { required: '请选择跟进方式' }),
            { name: 'reporterDate', label: '跟进日期', kind: 'date', required: true },
            chosenField('person', colleagues, { label: '联系人员' }),
          ],
        },
        {
          title: '跟进结果',
          fields: [{ name: 'followResult', label: '跟进结果', kind: 'memo', required: true, max: 500 }],
        },
        { title: '照片', fields: [{ name: 'photos', label: '照片', kind: 'photos', upload: uploadImageService }] },
        { fields: remindFields },
      ]}
      submitText="保存"
      prepare={async ({ contacts = [], way, person, photos = [], ...typed }) => {
        // Awaited before the record is built, because the result becomes part of it. If it is
        // empty, no time is added to it either.
        const root = await filesRoot(photos);
        // The customer is entered twice, as the customer and as what the record relates to, with
        // the same id and name. Chosen contacts are renamed on the way: { id: '5', text: 'A' }
        // becomes { operId: '5', operName: 'A' }.
        const record = {
          reporterDate: typed.reporterDate,
          customerId: customer.id,
          customerName: customer.name,
          relationType: 0,
          relationId: customer.id,
          relationName: customer.name,
          followResult: typed.followResult,
          recentlyFollowWay: way?.id,
          recentlyFollowWayName: way?.text,
          contactName: person?.text,
          contactPhone: person?.phoneNumber,
          contactList: contacts.map(({ id, text }) => ({ operId: id, operName: text })),
          filesRoot: root && { ...root, time: companyNow() },
          ...remindBody(typed),
        };
        // Nothing is sent yet: the form gets a function over the finished record, so calling it
        // again would send the same content and the same time.
        return () => ContactApi.androidCreateRelateRecord(record);
      }}
      done={{
        toast: '添加成功',
        // Leads to the customer's own page, with the customer object this screen was given.
        list: () => void push('CustomerDetail', { item: customer }),
      }}
    />
  );
}
