/*
 * Collects the data of one contact in a form and posts them as a single record tied to what the
 * screen was opened with. `item` supplies the ids and names of the customer and of the associated
 * record, while `selectObjects` goes into the request and also chooses the title and the page
 * shown afterwards. The form holds a draft; on saving, `prepare` reshapes it into the body that
 * the service takes, and `done` then leads back to the list of people.
 */
import type { Photo } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { type ContactDraft, contactFields, longAgo } from '../parts/contact';
import { tagField } from '../parts/TagSheet';
import { type Uploaded, useControlId } from '../parts/useControlId';
import type { Tag } from '../records';
import { ContactApi } from './api';

/**
 * Everything here is optional because the form starts from an empty draft; `prepare` puts in the
 * defaults for what was left untouched.
 */
interface StakeholderDraft extends ContactDraft {
  birthday?: string;
  remark?: string;
  tags?: Tag[];
  isMain?: boolean;
  isGroupShared?: boolean;
  photos?: Photo[];
}

/**
 * Picks the shared fields by position, so it depends on the order in which `contactFields` returns
 * them. The third one is skipped, and the form below brings its own `phone` field.
 */
const [nameField, position, , ...others] = contactFields<StakeholderDraft>([], '请输入联系人');

/** Adds somebody to a customer, or to those whom a lead or an opportunity concerns. */
export default function TrackStakeholderAdd() {
  const { item, selectObjects } = useScreen<'TrackStakeholderAdd'>().params;
  const { uploadImageService, filesRoot } = useControlId();
  useHeader({ title: selectObjects === 1 ? '添加联系人' : '添加干系人' });
  return (
    <RecordForm<StakeholderDraft>
      initial={{}}
      groups={[
        {
          fields: [
            nameField!,
            { name: 'phone', label: '联系电话', kind: 'phone', required: '请输入电话' },
            position!,
            { name: 'isMain', label: '主要联系人', kind: 'switch' },
          ],
        },
        {
          fields: [
            ...others,
            { name: 'birthday', label: '生日', kind: 'date', ...longAgo },
            tagField('tags'),
            { name: 'isGroupShared', label: '集团共享', kind: 'switch' },
            { name: 'remark', label: '备注', kind: 'memo', max: 200 },
          ],
        },
        {
          title: '照片',
          fields: [{ name: 'photos', label: '照片', kind: 'photos', max: 1, upload: uploadImageService }],
        },
      ]}
      submitText="保存"
      prepare={async ({
        contactName,
        position,
        tags = [],
        photos = [],
        isMain = false,
        isGroupShared = false,
        ...typed
      }) => {
        // `typed` is spread first, so the named keys win over it. `contactName` and `position`
        // were taken out of it because the body carries them under other keys.
        const contact = {
          ...typed,
          name: contactName,
          isMain,
          isGroupShared,
          customerId: item.customerid,
          customerName: item.customername,
          associationId: item.id,
          associationName: item.name,
          positionDictCode: position?.id,
          positionDictName: position?.text,
          tagIds: tags.map(({ id }) => id),
          selectObjects,
          picUrl: (photos[0] as Uploaded | undefined)?.filePath,
          uploadFiles: await filesRoot(photos),
        };
        // `filesRoot` has been awaited by now, so a failure there leaves nothing to send.
        return () => ContactApi.customerContactAdd(contact);
      }}
      done={{
        toast: '添加成功',
        list: () => {
          // With 1 the customer's page needs the whole `item`; with 5 the lead's page, and
          // otherwise the opportunity's, gets along with the id.
          if (selectObjects === 1) void push('CustomerDetail', { item, section: 'second' });
          else
            void push(selectObjects === 5 ? 'TrackListDetail' : 'CrmBusinessDetail', {
              id: item.id,
              section: 'people',
            });
        },
      }}
    />
  );
}
