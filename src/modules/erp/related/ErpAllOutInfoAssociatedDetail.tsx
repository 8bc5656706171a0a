/*
 * Lays out a field work record that the caller hands over whole; nothing is loaded here, so a
 * field missing from that relation is missing on the page.
 */
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { Page } from '@/components/Page';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';

/** The field work that a cost names, to read. */
export default function ErpAllOutInfoAssociatedDetail() {
  const { preData } = useScreen<'ErpAllOutInfoAssociatedDetail'>().params;
  // `mileage` holds hours for field work: 3 becomes "3 小时". Dates are formatted only when they are
  // there.
  const { relationName, name, billDate, date, endDate, mileage, memo } = preData ?? {};
  return (
    <Page>
      <Card>
        <Facts
          rows={[
            ['单据号', relationName],
            ['地点', name],
            ['外勤日期', billDate && DateUtils.dayWords(billDate)],
            ['开始时间', date && DateUtils.valueWords(date)],
            ['结束时间', endDate && DateUtils.valueWords(endDate)],
            ['时长', mileage && `${mileage} 小时`],
            ['外勤理由', memo],
          ]}
        />
      </Card>
    </Page>
  );
}
