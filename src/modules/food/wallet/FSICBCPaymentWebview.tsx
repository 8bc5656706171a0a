import { ExternalLink, Landmark, X } from 'lucide-react';
import { useEffect, useMemo, useRef, useState } from 'react';
import { changedBelow } from '@/api/changes';
import { FailedView, Notice } from '@/components/EmptyView';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { readBankForm } from './bankForm';

/**
 * Leads to the bank, which takes the payment in a window of its own. It never tells what became of it: the wallet shows
 * the money once it is there.
 */
export default function FSICBCPaymentWebview() {
  const { params, close } = useScreen<'FSICBCPaymentWebview'>();
  const bank = useMemo(() => readBankForm(params.form), [params.form]);
  const form = useRef<HTMLFormElement>(null);
  const [isPay, setIsPay] = useState(false);
  useEffect(changedBelow, []);
  useHeader({
    title: params.title,
    right: { label: '关闭', icon: X, onPress: () => close(Number.POSITIVE_INFINITY) },
  });
  if (!bank) return <FailedView text="没有拿到付款信息，请返回后再试一次" />;
  const { fields, ...asked } = bank;
  const pay = () => {
    // A field may be called "submit" and stand in the method's place.
    HTMLFormElement.prototype.submit.call(form.current);
    setIsPay(true);
  };
  return (
    <Page
      footer={
        isPay ? (
          <NorBtn text="查看余额" onPress={() => close(2)} className="min-h-12 flex-1" />
        ) : (
          <NorBtn
            icon={<ExternalLink aria-hidden className="box-20" />}
            text="去银行付款"
            onPress={pay}
            className="min-h-12 flex-1"
          />
        )
      }
    >
      <Notice
        icon={Landmark}
        hue="food"
        title={isPay ? '付完款，回到这里' : '付款在银行的网页上进行'}
        text={isPay ? '结果略有延迟，到账后余额会更新。' : '网页会在新的窗口里打开。'}
      />
      <form ref={form} hidden {...asked} target="_blank" rel="noopener">
        {fields.map(([name, value], place) => (
          <input key={place} type="hidden" name={name} value={value} />
        ))}
      </form>
    </Page>
  );
}
