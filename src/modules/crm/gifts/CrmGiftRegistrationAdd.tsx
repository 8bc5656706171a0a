/*
 * Fills, checks and files the form for a gift, either a new one or one that is being changed. With
 * an id in the screen's parameters, stored loads the record and its files and draftOf turns them
 * into a draft; without one, newDraft starts from today and the current user. On submitting,
 * prepare flattens the draft into the body that the server takes and returns the call that sends
 * it. The order of choosing is sender, customer, receivers, and a change of one clears those after
 * it.
 */
import { taken } from '@/api/ApiException';
import type { Photo } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { companyToday } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import { CrmApi } from '../api';
import { type Chosen, contactsOf } from '../parts/choices';
import { whoAmI } from '../parts/me';
import { crmFile } from '../parts/pictures';
import { type Uploaded, useControlId } from '../parts/useControlId';
import type { CustomerRow } from '../records';
import { GiftApi } from './api';
import type { Gift } from './records';

/**
 * The person shape that whoAmI, the department picker and a stored record have in common, so that
 * prepare can read the sender alike from all three.
 */
interface Giver {
  id: string;
  realName: string;
  deptId?: string;
  deptTitle?: string;
}
/**
 * The form's own shape: people and customer are objects here and get flattened into ids and names
 * by prepare. Quantity and value stay strings, as typed.
 */
interface GiftDraft {
  givDate?: string;
  customer?: Pick<CustomerRow, 'id' | 'name'>;
  receivers?: Chosen[];
  sender?: Giver;
  giftName?: string;
  giftQuantity?: string;
  giftValue?: string;
  remark?: string;
  photos?: Photo[];
  /** What the server has of it: those that the form drops go with the save. */
  stored?: Uploaded[];
}

/** A gift that was refused, as the form has it. */
async function stored(id: string): Promise<GiftDraft> {
  // The two requests don't depend on each other and run side by side. If either fails, the whole
  // load fails, so the form doesn't open with a gift whose photos are unknown.
  const [gift, files] = await Promise.all([GiftApi.giftRegistrationById({ id }), CrmApi.fileInfos({ id })]);
  // The file's own fields are kept beside the url, because the same objects later serve as the
  // list of what the server holds. A path without an address gives an empty url, since the type
  // wants a string.
  const photos = files.map((file) => ({ ...file, url: crmFile(file.filePath) ?? '' }));
  // The server may answer null for this id; taken gets the message for that case, and draftOf
  // needs a real gift.
  return draftOf(taken(gift, '记录不存在或已被删除'), photos);
}
/**
 * Turns the server's flat record into the form's draft, the reverse of what prepare does. The
 * photos go in twice: `photos` changes with the form, while `stored` stays as the reference to
 * compare with on saving.
 */
function draftOf(gift: Gift, photos: Uploaded[]): GiftDraft {
  const { customerId = '', customerName = '', sendOperId, sendOperName = '', ...record } = gift;
  // Ids and names are two comma lists in the same order, paired by position below. Ids "7,9" with
  // names "A,B" give 7 with A and 9 with B; a missing name becomes an empty text.
  const names = gift.debitContactNames?.split(',') ?? [];
  // The date is cut to its day, as the date field and the list's filter use it. Without a sender's
  // id there is no sender at all, so the required field counts as unfilled instead of holding a
  // nameless person.
  return {
    givDate: record.givDate && dayjs(record.givDate).format('YYYY-MM-DD'),
    customer: { id: customerId, name: customerName },
    receivers: gift.debitContactIds?.split(',').map((id, index) => ({ id, text: names[index] ?? '' })),
    sender: sendOperId
      ? { id: sendOperId, realName: sendOperName, deptId: record.sendDeptId, deptTitle: record.sendDeptTitle }
      : undefined,
    giftName: record.giftName,
    giftQuantity: record.giftQuantity && String(record.giftQuantity),
    giftValue: record.giftValue && String(record.giftValue),
    remark: record.remark,
    photos,
    stored: photos,
  };
}
const newDraft = async (): Promise<GiftDraft> => {
  // The current user is only the proposed sender; the form lets another person be picked.
  const me = await whoAmI();
  return { givDate: companyToday(), sender: me };
};

/**
 * Builds one of the two comma lists that draftOf splits again. Called once for ids and once for
 * texts over the same array, it keeps both in the same order; no people give an empty string.
 */
const joined = (people: Chosen[] = [], field: 'id' | 'text') => people.map((person) => person[field]).join(',');

/** Notes what was given to a customer's people; the approver decides about it. */
export default function CrmGiftRegistrationAdd() {
  // The presence of this id decides throughout between changing and adding: the initial draft, the
  // request and the toast all depend on it.
  const { id } = useScreen<'CrmGiftRegistrationAdd'>().params;
  const { uploadImageService, namedRoot } = useControlId();
  // Works in two steps: it awaits the photos' file data and builds the body, then returns a
  // function that sends it. If namedRoot fails, there is no function to call and nothing is filed.
  // `photos` and `stored` are taken out of the draft, because they reach the body only through
  // namedRoot.
  const prepare = async ({ customer, receivers, sender, photos = [], stored, ...typed }: GiftDraft) => {
    // A new gift goes with an empty id. The names are sent beside the ids, for customer, receivers
    // and sender alike.
    const body = {
      id: id ?? '',
      givDate: typed.givDate,
      customerId: customer?.id,
      customerName: customer?.name,
      debitContactIds: joined(receivers, 'id'),
      debitContactNames: joined(receivers, 'text'),
      sendDeptId: sender?.deptId,
      sendDeptTitle: sender?.deptTitle,
      sendOperId: sender?.id,
      sendOperName: sender?.realName,
      giftName: typed.giftName,
      giftQuantity: typed.giftQuantity,
      giftValue: typed.giftValue,
      remark: typed.remark,
      uploadFiles: await namedRoot(photos, { id, files: stored }),
      isCommit: true as const,
    };
    // The body is already complete here, so calling this again would send the same data without
    // preparing the photos anew.
    return () => (id ? GiftApi.giftRegistrationEdit(body) : GiftApi.giftRegistrationAdd(body));
  };
  return (
    <RecordForm<GiftDraft>
      initial={() => (id ? stored(id) : newDraft())}
      decides={!!id}
      groups={[
        {
          fields: [
            { name: 'givDate', label: '送礼日期', kind: 'date', required: '请选择送礼日期' },
            // The customers are the sender's: with another sender they are chosen anew.
            {
              name: 'sender',
              label: '送方',
              required: true,
              // The receivers must go as well, since they are contacts of the customer that is
              // being cleared.
              also: () => ({ customer: undefined, receivers: [] }),
              ...pickedOn('ErpDepartmentTreePage', {
                text: ({ realName }) => realName,
                // Passes the present sender along, so that the picker knows who is selected.
                params: ({ sender }: GiftDraft) => ({ selectedPersonItem: sender }),
              }),
            },
            {
              name: 'customer',
              label: '客户',
              required: '请选择客户',
              // Contacts belong to one customer; those of the former one must not be filed under
              // the new one.
              also: () => ({ receivers: [] }),
              ...pickedOn('CustomerSelect', {
                text: ({ name }) => name,
                // Limits the picker to the chosen sender as owner. Without a sender no parameters
                // are passed.
                params: ({ sender }: GiftDraft) =>
                  sender ? { all: true, owner: { id: sender.id, name: sender.realName } } : undefined,
              }),
            },
            {
              name: 'receivers',
              label: '收方',
              kind: 'record',
              many: true,
              required: '请选择收方',
              // Contacts can be loaded only for a known customer, so until there is one this gives
              // the message to show in place of the choice.
              blocked: ({ customer }) => (customer ? undefined : '请选择客户'),
              // Reads the customer from the draft at the time of loading, so a changed customer
              // brings other contacts. The empty id is a fallback for the type; `blocked` covers
              // the case without a customer.
              load: ({ customer }) => contactsOf(customer?.id ?? '').load(),
              note: contactsOf('').note,
            },
          ],
        },
        {
          title: '伴手礼',
          fields: [
            { name: 'giftQuantity', label: '数量', kind: 'count', required: '请输入伴手礼数量' },
            { name: 'giftName', label: '名称', kind: 'text', max: 50, required: '请输入伴手礼名称' },
            { name: 'giftValue', label: '价值', kind: 'amount', unit: '元', required: '请输入伴手礼价值' },
          ],
        },
        {
          title: '照片',
          fields: [{ name: 'photos', label: '照片', kind: 'photos', upload: uploadImageService }],
        },
        { title: '备注', fields: [{ name: 'remark', label: '备注', kind: 'memo', max: 500 }] },
      ]}
      submitText="提交审批"
      prepare={prepare}
      done={{
        toast: id ? '伴手礼登记编辑成功' : '伴手礼登记新增成功',
        // Hands the gift's day to the list, which then starts filtered to it: "2027-03-09" becomes
        // the range from that day to the same day, so the filed gift's date lies within it even
        // when it is older than the list's usual range.
        list: ({ givDate }) => void push('CrmGiftRegistrationList', { day: givDate }),
      }}
    />
  );
}
