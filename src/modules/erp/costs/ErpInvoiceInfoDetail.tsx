/*
 * Shows the invoice from preData in the shared form, read-only and with its picture's path turned
 * into an address.
 */
import { InvoiceForm } from '@/components/claims/InvoiceForm';
import { asked } from '@/components/claims/invoice';
import { useScreen } from '@/navigation/useScreen';
import { withAddress } from './invoice';

/** An invoice to read. */
export default function ErpInvoiceInfoDetail() {
  const { preData } = useScreen<'ErpInvoiceInfoDetail'>().params;
  return <InvoiceForm readOnly initial={withAddress(preData ?? {})} asks={asked} />;
}
