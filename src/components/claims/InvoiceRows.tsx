import { type ReactNode, useId } from 'react';
import { FormRow, Label } from '../FormRow';
import { asKept, typing } from '../form/typing';
import { useOnePress } from '../useOnePress';
import { Yuan } from '../Yuan';
import type { Invoice } from './invoice';
import { Remark, type RemarkTone } from './Remark';

interface TotalRowProps {
  label: string;
  value?: string | number;
  currency?: string;
  required: boolean;
  onChange?: (total: string) => void;
  children?: ReactNode;
}

/** The sum, which one compares first. */
export const TotalRow = ({ label, value = '', currency = '¥', required, onChange, children }: TotalRowProps) => {
  const id = useId();
  return (
    <div>
      {children}
      {onChange ? (
        <label htmlFor={id} className="mt-1 block">
          <Label label={label} required={required} />
          <span className="type-28 flex items-baseline font-semibold">
            <span className="mr-0.5 text-[.72em]">{currency}</span>
            <input
              id={id}
              inputMode={typing.amount.keyboard}
              placeholder="0.00"
              value={value}
              onChange={({ target }) => onChange(asKept('amount', target.value))}
              className="min-h-11 w-full min-w-0 flex-1 bg-transparent outline-none placeholder:text-mute"
            />
          </span>
        </label>
      ) : (
        <>
          <span className="type-13 block text-soft">{label}</span>
          <Yuan value={value} className="type-28" />
        </>
      )}
    </div>
  );
};

/** How an invoice is checked with the tax records. */
export interface Verification<Paper> {
  /** The field that holds the result, and its value before any check. What is changed afterwards sets it back. */
  name: Extract<keyof Paper, string>;
  label: string;
  unknown: unknown;
  words: (result: unknown) => readonly [tone: RemarkTone, text: string] | undefined;
  /** Answers the new result; nothing when it can't be checked yet, which it has said. */
  run: (invoice: Paper) => Promise<unknown>;
}

interface VerifiedRowProps extends Pick<Verification<Invoice>, 'label' | 'words'> {
  result: unknown;
  /** Without it the result is only shown. */
  run?: () => Promise<unknown>;
  onResult: (work: Promise<unknown>) => void;
}

/** Whether the tax records know the invoice, and the key that asks them. */
export const VerifiedRow = ({ label, words, result, run, onResult }: VerifiedRowProps) => {
  const { press, busy } = useOnePress(async (ask: () => Promise<unknown>) => {
    const work = ask();
    onResult(work);
    await work;
  });
  const [tone, text] = words(result) ?? [];
  return (
    <div className="-my-3">
      <FormRow label={label}>
        {tone && <Remark tone={tone}>{text}</Remark>}
        {run && (
          <button
            type="button"
            disabled={busy}
            onClick={() => press(run)}
            className="type-15 -my-2 min-h-11 pl-2 text-link active:opacity-60 disabled:opacity-50"
          >
            {busy ? '查验中…' : '查验'}
          </button>
        )}
      </FormRow>
    </div>
  );
};
