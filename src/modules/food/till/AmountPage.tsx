import { type ReactNode, useId } from 'react';
import { Card } from '@/components/Card';
import { Marked } from '@/components/form/Marked';
import type { useForm } from '@/components/form/useForm';
import { heroSize } from '@/components/heroSize';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { updatePrice } from './amount';

/** The amount as it was typed. */
export interface Amount {
  price: string;
}
/** What a form of one amount begins with, and asks for. */
export const anAmount = {
  initial: { price: '' },
  check: ({ price }: Amount) => (Number(price) > 0 ? undefined : '请确认金额'),
};

interface AmountPageProps {
  form: ReturnType<typeof useForm<Amount>>;
  label: string;
  /** What the key does with the amount. */
  text: string;
  /** Stands under the amount in the meantime, with another key beside the page's own. */
  said?: { text: string; key: ReactNode };
}

/** One amount, as large as it is important. */
export function AmountPage({ form, label, text, said }: AmountPageProps) {
  const id = useId();
  const { draft: { price } = anAmount.initial, change, fault, ways } = form;
  const press = () => form.press(ways[0]!);
  const isSet = Number(price) > 0;
  return (
    <Page
      footer={
        <>
          {said?.key}
          <NorBtn text={text} look={said ? 'plain' : 'main'} onPress={press} className="min-h-12 flex-1" />
        </>
      }
    >
      <Card className="px-4 pt-8 pb-6">
        <Marked fault={fault} typed={said?.text}>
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
                // As wide as its words, so that the cursor stands before the placeholder and not in it.
                style={{ width: price ? `${price.length}ch` : '5em' }}
                onChange={({ target }) => change('price', updatePrice(target.value, price))}
                className="min-w-0 max-w-full bg-transparent outline-none placeholder:font-normal placeholder:text-mute"
              />
            </span>
          </form>
        </Marked>
      </Card>
    </Page>
  );
}
