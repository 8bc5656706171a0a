/*
 * Lists gifts page by page, with a search by customer and a filter by day and names. The search
 * word, the filter and the page go together into one query, so the server does the narrowing. A
 * row opens the gift's detail, and the footer opens an empty registration form. The range of days
 * starts at the last month unless the caller names a day.
 */
import { EmptyView } from '@/components/EmptyView';
import type { Field } from '@/components/form/fields';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { RecordCard } from '@/components/RecordCard';
import { useLastDays } from '@/components/useLastDays';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { GiftApi } from './api';
import { dayOf, toneOf } from './gift';
import type { Gift } from './records';

/**
 * Apart from `days`, the keys are spelled as in the server's query, because the load spreads them
 * into it unchanged. A renamed key would no longer reach its parameter.
 */
interface GiftFilter {
  sendOperName: string;
  debitContactNames: string;
  /**
   * Both ends as days, first to last; the load splits them into startGivDate and endGivDate.
   */
  days: [from: string, to: string];
}
const fields: Field<GiftFilter>[] = [
  { name: 'days', label: '送礼日期', kind: 'dateRange' },
  { name: 'sendOperName', label: '送方姓名', kind: 'text' },
  { name: 'debitContactNames', label: '收方姓名', kind: 'text' },
];

/** The presents that one's customers received, each with what the approver said. */
export default function CrmGiftRegistrationList() {
  // Set when the form has just filed a gift. It then fills both ends of the range, so the list
  // opens on that single day.
  const { day } = useScreen<'CrmGiftRegistrationList'>().params;
  // Called even when a day is given, because a hook must run on every render; the choice between
  // the two is made below in the filter's start.
  const lastMonth = useLastDays(1, 'month');
  return (
    <ListScreen<Gift, GiftFilter>
      load={({ search, days, ...names }, page, size) =>
        GiftApi.getGiftRegistrationPaged(
          { customerName: search || undefined, ...names, startGivDate: days?.[0], endGivDate: days?.[1] },
          page,
          size,
        )
      }
      rowKey={({ id }) => String(id)}
      row={(gift) => (
        <RecordCard
          title={gift.customerName}
          text={`${gift.giftName ?? '伴手礼'} × ${gift.giftQuantity ?? 1}${gift.debitContactNames ? `，送给${gift.debitContactNames.replaceAll(',', '、')}` : ''}`}
          who={gift.sendOperName}
          when={dayOf(gift.givDate)}
          status={gift.auditStatusSrt ? [toneOf(gift.auditStatus), gift.auditStatusSrt] : undefined}
          onPress={() => push('CrmGiftRegistrationDetail', { record: { id: gift.id } })}
        />
      )}
      search={{ placeholder: '客户名称' }}
      filter={{ fields, start: { days: day ? [day, day] : lastMonth } }}
      empty={<EmptyView title="暂无伴手礼登记记录" text="送出的伴手礼登记后由主管审批" />}
      footer={<NorBtn text="登记伴手礼" opens={() => push('CrmGiftRegistrationAdd')} />}
    />
  );
}
