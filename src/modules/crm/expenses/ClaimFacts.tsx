/*
 * Lays out a stored claim for reading: its costs in two groups, fuel and the rest, then its
 * invoices, then whatever the caller adds as children. Pressing an invoice opens the screen that
 * only shows it, so nothing can be changed from here.
 */
import type { ReactNode } from 'react';
import { Card } from '@/components/Card';
import { ClaimView } from '@/components/claims/ClaimView';
import { yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { momentWords } from '@/utils/momentWords';
import { isFuel, stateOf } from './claim';
import { provenCost } from './costs';
import { InvoiceStrip } from './InvoiceStrip';
import type { CrmExpenseClaim } from './records';

/** A claim to read, for its author and for the approver. */
export const ClaimFacts = ({ claim, children }: { claim: CrmExpenseClaim; children?: ReactNode }) => {
  const { detailInfos = [], invoiceDtos = [] } = claim;
  // Each cost is matched against all invoices of the claim, not just those of its group, since one
  // invoice may list several costs in its detailIds.
  const lines = (some: typeof detailInfos) => some.map((item) => provenCost(item, invoiceDtos));
  return (
    <ClaimView
      who={{ name: claim.creatorName ?? '', note: momentWords(claim.creationTime) }}
      status={stateOf(claim)}
      amount={claim.amount}
      title={claim.title}
      costs={[
        { title: '行程油费', lines: lines(detailInfos.filter(isFuel)) },
        { title: '差旅费用', lines: lines(detailInfos.filter((item) => !isFuel(item))) },
      ]}
    >
      <Card title="发票" note={`${invoiceDtos.length} 张 · ${yuan(claim.invoiceAmount)}`}>
        <InvoiceStrip
          invoices={invoiceDtos}
          onPress={(editInvoicePicture) => push('CrmInvoiceInfoDetail', { editInvoicePicture })}
        />
      </Card>
      {children}
    </ClaimView>
  );
};
