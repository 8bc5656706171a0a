/*
 * Picks a heading and a result text by the type it was opened with, shows them with the mark, and
 * leaves the countdown to useReturnHome.
 */
import { Page } from '@/components/Page';
import { useReturnHome } from '@/components/useReturnHome';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { SuccessMark } from './SuccessMark';

const results: Record<number, [title: string, text: string]> = {
  1: ['移动充值', '充值成功'],
  2: ['移动收银', '支付成功'],
  3: ['移动充值', '支付成功'],
};

/** Says that the money has moved, then returns to the first screen. */
export default function PaymentDone() {
  const { type = 1 } = useScreen<'FSPayOrRechargeSuccess'>().params;
  // A type without an entry, such as 4, gives an empty pair: the mark and the countdown still
  // show, without words.
  const [title, text] = results[type] ?? [];
  const { left, isWhole } = useReturnHome();
  useHeader({ title });
  return (
    <Page className="items-center justify-center gap-4 text-center">
      <SuccessMark />
      <h2 className="type-28 font-semibold">{text}</h2>
      <p role="status" className="type-15 text-good">
        {isWhole ? '3秒后返回首页' : `${left || 1}s 秒后返回首页`}
      </p>
    </Page>
  );
}
