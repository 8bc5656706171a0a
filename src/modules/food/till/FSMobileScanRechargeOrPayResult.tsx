import { useDraft } from '@/components/form/useDraft';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { AmountPage, NO_AMOUNT } from './AmountPage';
import { tillMode } from './modes';

/** The phone as a till: first how much, then from whom or for whom. */
export default function FSMobileScanRechargeOrPayResult() {
  const { type = 1 } = useScreen<'FSMobileScanRechargeOrPayResult'>().params;
  const { title, label } = tillMode(type);
  const form = useDraft({ initial: NO_AMOUNT });
  useHeader({ title });
  return (
    <AmountPage
      form={form}
      label={label}
      text="下一步"
      onConfirm={(price) => void push('FSMobileScanRechargeOrPay', { type, price, served: new Set() })}
    />
  );
}
