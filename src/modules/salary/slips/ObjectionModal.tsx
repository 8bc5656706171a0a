/*
 * Collects an objection to one month's pay slip behind the password check and sends it with the
 * slip's id. Photos go into the store through their field's upload, so sending passes on only
 * their addresses. Words or a photo are enough, but blanks alone don't count as words. Afterwards
 * the way leads to the pay slip of the same month.
 */
import type { Photo } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { Unlocked } from '@/components/signIn/Unlocked';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { SalaryApiService } from '../api';
import { type StoredObject, storePicture } from '../objectStore';
import { monthOf } from './slip';

/**
 * The form's draft. The photos are typed as the field edits them; `send` reads them as stored
 * objects, because it needs their url.
 */
interface Objection {
  description: string;
  photos: Photo[];
}

/** What is wrong with a pay slip, in words and photos. */
export default function ObjectionModal() {
  const { item } = useScreen<'ObjectionModal'>().params;
  useHeader({ title: `对${monthOf(item)}工资条有异议` });
  return (
    <Unlocked>
      <RecordForm<Objection>
        initial={{ description: '', photos: [] }}
        groups={[
          {
            title: '异议描述',
            fields: [
              { name: 'description', label: '异议描述', kind: 'memo', max: 500, placeholder: '请输入异议描述...' },
            ],
          },
          {
            title: '上传图片',
            fields: [
              {
                name: 'photos',
                label: '上传图片',
                kind: 'photos',
                // The stored object this resolves to has to keep its url, or the objection would
                // go out without the picture's address.
                upload: (photo) => storePicture('objection', photo),
              },
            ],
          },
        ]}
        check={({ description, photos }) =>
          description.trim() || photos.length ? undefined : { description: '请写明异议，或附上照片' }
        }
        send={({ description, photos }) =>
          SalaryApiService.objectToMySalaryMonthDetail({
            id: item.id,
            description,
            photoUrls: (photos as StoredObject[]).map(({ url }) => url),
          })
        }
        done={{ toast: '异议已提交', list: () => void push('PaySlipConfirmation', { item }) }}
      />
    </Unlocked>
  );
}
