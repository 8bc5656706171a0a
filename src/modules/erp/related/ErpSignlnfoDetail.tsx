/*
 * Shows the trips handed over as cards without loading anything; an empty or absent list gives a
 * notice instead.
 */
import { EmptyView } from '@/components/EmptyView';
import { Page } from '@/components/Page';
import { useScreen } from '@/navigation/useScreen';
import { TripCards } from './TripCards';

/** The trips that a fuel subsidy names. */
export default function ErpSignlnfoDetail() {
  const { preData = [] } = useScreen<'ErpSignlnfoDetail'>().params;
  return preData.length ? (
    <Page>
      <TripCards trips={preData} />
    </Page>
  ) : (
    <EmptyView title="没有行程" />
  );
}
