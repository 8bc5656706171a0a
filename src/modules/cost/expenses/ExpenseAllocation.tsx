/*
 * Shows the trips it was opened with twice over: as one allowance in total, and as one line for
 * each share. Both figures are reckoned from the same list in the route's params, and nothing is
 * loaded or sent here.
 */
import { Card } from '@/components/Card';
import { Page } from '@/components/Page';
import { Yuan } from '@/components/Yuan';
import { useScreen } from '@/navigation/useScreen';
import { Lines } from './InvoiceLines';
import { allowanceOf, sharesOf } from './mileage';

/** Which projects pay for a mileage allowance: the service reckons it from the trips. */
export default function ExpenseAllocation() {
  const { mileages } = useScreen<'ExpenseAllocation'>().params;
  return (
    <Page>
      <Card title="本币金额">
        <Yuan value={allowanceOf(mileages)} className="type-28" />
        <p className="type-13 text-soft">按照每条里程关联的项目自动分摊；调整里程后自动更新。</p>
      </Card>
      <Card>
        <Lines lines={sharesOf(mileages).map(([project, amount]) => ({ title: project, amount }))} />
      </Card>
    </Page>
  );
}
