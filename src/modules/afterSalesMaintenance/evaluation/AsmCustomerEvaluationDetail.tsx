/*
 * Shows the request that was handed over by the calling screen at once, and loads its rating
 * separately by the request's id. Where no rating comes back, the card says so and the summary
 * above remains.
 */
import { Facts } from '@/components/FormRow';
import { LoadedCard } from '@/components/LoadedCard';
import { Page } from '@/components/Page';
import { useScreen } from '@/navigation/useScreen';
import { AsmApi } from '../api';
import { RequestSummary } from './RequestSummary';

/** How somebody rated a repair. */
export default function AsmCustomerEvaluationDetail() {
  const { preData } = useScreen<'AsmCustomerEvaluationDetail'>().params;
  return (
    <Page>
      <RequestSummary request={preData} />
      <LoadedCard load={() => AsmApi.cusAppraiseByApplyId({ id: preData.id })} empty="还没有评价">
        {({ gradeName, memo }) => (
          <Facts
            rows={[
              ['评价得分', gradeName],
              ['宝贵建议', memo],
            ]}
          />
        )}
      </LoadedCard>
    </Page>
  );
}
