/*
 * Asks for a text and pictures and finishes the reception with them. The text is `content` in the
 * form but goes out as `Context`, and the reception is named by `Id`, both with a capital, unlike
 * the other calls here.
 */
import type { Photo } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { withPhotos } from '../parts/withPhotos';
import { ReceptionApi } from './api';

interface Receipt {
  /**
   * Required, while the pictures may stay an empty list.
   */
  content: string;
  pictures: Photo[];
}

/** Ends a reception with what happened in it. The way back leads past the reception to the list. */
export default function FKVisitorAddReceiveReceiptInfo() {
  const { item } = useScreen<'FKVisitorAddReceiveReceiptInfo'>().params;
  return (
    <RecordForm<Receipt>
      initial={{ content: '', pictures: [] }}
      groups={[
        {
          title: '接待回执',
          fields: [
            {
              name: 'content',
              label: '接待回执',
              kind: 'memo',
              placeholder: '填写接待回执…',
              required: '请填写接待回执',
            },
            { name: 'pictures', label: 'attendance.image_title', kind: 'photos' },
          ],
        },
      ]}
      send={({ content, pictures }) =>
        ReceptionApi.FinishReceive(withPhotos({ Context: content, Id: item.id }, pictures), { showLoading: false })
      }
      done={{
        toast: '接待回执提交成功',
        close: 2,
        // The detail needs both ids, `id` to load the visit and `visitorRecordGuid` to save its
        // level, so `item` is handed on whole.
        list: () => void push('FKVisitorReceptionDetail', { item }),
      }}
    />
  );
}
