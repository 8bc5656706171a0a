/*
 * Draws one row of a document list as a record card with title, amount, number of invoices,
 * applicant, day and state; what a press does and what stands in the corner is up to the caller.
 */
import type { ReactNode } from 'react';
import { RecordCard } from '@/components/RecordCard';
import { DateUtils } from '@/utils/DateUtils';
import type { DocumentRow } from '../records';
import { stateOf } from './document';

interface DocumentCardProps {
  document: DocumentRow;
  onPress: () => unknown;
  corner?: ReactNode;
}

export const DocumentCard = ({ document, onPress, corner }: DocumentCardProps) => {
  // A figure left out is shown as 0.
  const { title, amount = 0, applicantName, applicantDate, invoiceTotal = 0 } = document;
  return (
    <RecordCard
      title={title}
      amount={amount}
      text={`${invoiceTotal} 张发票`}
      who={applicantName}
      when={applicantDate && DateUtils.dayWords(applicantDate)}
      status={stateOf(document)}
      onPress={onPress}
      corner={corner}
    />
  );
};
