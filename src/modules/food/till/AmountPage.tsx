import { useId, useState } from 'react';
import { sayOnPage } from '@/api/failures';
import { Card } from '@/components/Card';
import { Marked } from '@/components/form/Marked';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useOnePress } from '@/components/useOnePress';
import { heroSize } from '../heroSize';
import { updatePrice } from './amount';

interface AmountPageProps {
  label: string;
  /** What the key does with the amount. */
  text: string;
  /** Gets the amount as it was typed. Why it failed stands under the amount. */
  onConfirm: (price: string) => unknown;
}

/** One amount, as large as it is important. */
export function AmountPage({ label, text, onConfirm }: AmountPageProps) {
  const id = useId();
  const [price, setPrice] = useState('');
  const [fault, setFault] = useState<{ text: string }>();
  const isSet = Number(price) > 0;
  const { press } = useOnePress(async () => {
    setFault(undefined);
    if (!isSet) return setFault({ text: '请确认金额' });
    try {
      await onConfirm(price);
    } catch (error) {
      setFault({ text: sayOnPage(error) });
    }
  });
  return (
    <Page footer={<NorBtn text={text} onPress={press} className="min-h-12" />}>
      <Card className="px-4 pt-8 pb-6">
        <Marked fault={fault}>
          <form
            onSubmit={(event) => {
              event.preventDefault();
              void press();
            }}
            className="flex flex-col items-center gap-2 py-2"
          >
            <label htmlFor={id} className="type-15 text-soft">
              {label}
            </label>
            <span
              className="type-28 flex max-w-full min-h-[calc(72px*var(--font-scale))] items-center justify-center font-semibold"
              style={isSet ? heroSize(price) : undefined}
            >
              {isSet && <span className="mr-px text-[.6em]">¥</span>}
              <input
                id={id}
                // biome-ignore lint/a11y/noAutofocus: the amount is all there is to enter, and a queue waits
                autoFocus
                autoComplete="off"
                inputMode="decimal"
                enterKeyHint="done"
                placeholder="请输入金额"
                value={price}
                style={price ? { width: `${price.length}ch` } : undefined}
                onChange={({ target }) => {
                  setPrice(updatePrice(target.value, price));
                  setFault(undefined);
                }}
                className={`min-w-0 max-w-full bg-transparent outline-none placeholder:font-normal placeholder:text-mute ${price ? '' : 'text-center'}`}
              />
            </span>
          </form>
        </Marked>
      </Card>
    </Page>
  );
}
