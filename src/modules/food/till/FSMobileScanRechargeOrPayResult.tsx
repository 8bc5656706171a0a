import { useForm } from '@/components/form/useForm';
import { GAVE_UP } from '@/components/gaveUp';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { type Amount, AmountPage, anAmount } from './AmountPage';
import { tillMode } from './modes';

/** The phone as a till: first how much, then from whom or for whom. */
export default function FSMobileScanRechargeOrPayResult() {
  const { type = 1 } = useScreen<'FSMobileScanRechargeOrPayResult'>().params;
  const { title, label } = tillMode(type);
  const form = useForm<Amount>({
    ...anAmount,
    // Nothing has gone out yet: the amount stays for the next one in the queue.
    send: async ({ price }) => {
      void push('FSMobileScanRechargeOrPay', { type, price, served: new Set() });
      return GAVE_UP;
    },
  });
  useHeader({ title });
  return <AmountPage form={form} label={label} text="下一步" />;
}
