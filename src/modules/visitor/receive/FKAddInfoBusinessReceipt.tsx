/*
 * Collects the progress, the expenses and pictures for one visit and sends them as a single form.
 * `RecordForm` holds the values under the names of `Receipt`; `send` takes them apart again, since
 * `withPhotos` wants the plain fields and the pictures separately.
 */
import type { Photo } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { withPhotos } from '../parts/withPhotos';
import { ReceptionApi } from './api';

interface Receipt {
  /**
   * The field names double as keys of the request: `progressContext` and `claimingExpenses` go out
   * unchanged.
   */
  progressContext: string;
  /**
   * Kept as text, so that an amount not yet entered is '' and not 0.
   */
  claimingExpenses: string;
  pictures: Photo[];
}

/** What came of a visit's matters, and what it cost. */
export default function FKAddInfoBusinessReceipt() {
  // Ties the receipt to its visit; nothing else of the row is used.
  const { visitorRecordGuid } = useScreen<'FKAddInfoBusinessReceipt'>().params.item;
  return (
    <RecordForm<Receipt>
      initial={{ progressContext: '', claimingExpenses: '', pictures: [] }}
      groups={[
        {
          title: '事项处理进展',
          fields: [
            {
              name: 'progressContext',
              label: '事项处理进展',
              kind: 'memo',
              placeholder: '请汇报本次出差事项的处理进展、结果或困难',
              required: '请输入处理进展',
            },
            { name: 'pictures', label: 'attendance.image_title', kind: 'photos' },
          ],
        },
        {
          fields: [
            {
              name: 'claimingExpenses',
              label: '费用报销',
              kind: 'amount',
              placeholder: '请输入报销费用（元）',
              required: '请输入报销费用',
            },
          ],
        },
      ]}
      send={({ progressContext, claimingExpenses, pictures }) =>
        ReceptionApi.AddVisitorRecordBusiness(
          withPhotos({ VisitorRecordGuid: visitorRecordGuid, progressContext, claimingExpenses }, pictures),
        )
      }
      done={{
        toast: '新增商务回执成功',
        // The tab is found by its key, which is its label in `FKVisitorBusinessReceiptList`, so
        // both texts have to stay equal.
        list: () => void push('FKVisitorBusinessReceiptList', { tab: '已提交' }),
      }}
    />
  );
}
