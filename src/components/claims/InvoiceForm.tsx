import { useLayoutEffect } from 'react';
import { sayOnPage } from '@/api/failures';
import { companyToday } from '@/utils/companyTime';
import type { Check } from '../form/faults';
import type { Field, FieldGroup } from '../form/fields';
import { RecordForm } from '../form/RecordForm';
import type { Done, Way } from '../form/ways';
import { InvoicePicture } from './InvoicePicture';
import { TotalRow, type Verification, VerifiedRow } from './InvoiceRows';
import { dayIn, type Invoice, plainNumber } from './invoice';
import { Remark, type RemarkTone } from './Remark';

const labels = {
  total: '价税合计',
  typeDescription: '发票类型',
  number: '发票号码',
  code: '发票代码',
  checkCode: '校验码',
  date: '开票日期',
};
type Asked = keyof typeof labels;

interface InvoiceFormProps<Paper extends Invoice> {
  /** A function loads one that is stored already, and again before it goes out. */
  initial: Paper | (() => Promise<Paper>);
  /** Which fields there are. A text makes one required, and is what one reads where it is missing. */
  asks: Partial<Record<Asked, true | string>>;
  /** Reads the picture of a new invoice. What was typed meanwhile stays. */
  recognise?: () => Promise<Partial<Paper> | undefined>;
  verify?: Verification<Paper>;
  /** The kinds to choose from; without them the kind is typed. */
  types?: readonly string[];
  /** Stands before the sum. */
  currency?: string;
  /** Further fields, in a card of their own. */
  more?: Field<Paper>[];
  readOnly?: boolean;
  check?: Check<Paper>;
  submitText?: string;
  /** Stores it, and answers the screen that asked. */
  send?: (invoice: Paper) => Promise<unknown>;
  /** In place of `send`, as in any form. */
  prepare?: Way<Paper>['prepare'];
  done?: Pick<Done<unknown>, 'toast' | 'emit'>;
}

interface Draft extends Invoice {
  /** How the reading of the picture ended; nothing while it lasts. */
  reading?: readonly [tone: RemarkTone, text: string];
  /** What a back end adds. */
  [name: string]: unknown;
}

/**
 * An invoice: its picture, to compare, and what stands on it. A new one fills itself in from the picture. With `readOnly`
 * it is only shown.
 */
export function InvoiceForm<Paper extends Invoice>(props: InvoiceFormProps<Paper>) {
  const { initial, asks, recognise, verify, types, currency, more = [], readOnly, send, prepare, done } = props;
  const bare = ({ reading, ...invoice }: Draft) =>
    ({ ...invoice, number: invoice.number && plainNumber(invoice.number) }) as unknown as Paper;

  const read = async (): Promise<Partial<Draft>> => {
    try {
      const found = await recognise!();
      if (!found) return { reading: ['lacks', '照片里没有找到发票，请手动填写'] };
      const known = Object.entries(found).filter(([, value]) => value !== undefined && value !== '');
      const isWhole = found.number && found.total;
      return {
        ...Object.fromEntries(known),
        reading: isWhole ? ['read', '照片已识别，请核对'] : ['lacks', '照片只识别出一部分，请补全'],
      };
    } catch (error) {
      return { reading: ['lacks', sayOnPage(error)] };
    }
  };

  /** The tax records were asked about what stood there before. */
  const unverified = () => (verify ? { [verify.name]: verify.unknown } : {});
  const fieldOf = (name: Asked): Field => {
    const required = typeof asks[name] === 'string' ? asks[name] : undefined;
    const also = name === 'typeDescription' ? undefined : unverified;
    const common = { name, label: labels[name], required, also, placeholder: required ? undefined : '选填' };
    if (name === 'total')
      return {
        ...common,
        kind: 'custom',
        typed: 'amount',
        draw: ({ total, reading }: Draft, set) => (
          <TotalRow
            label={labels.total}
            value={total}
            currency={currency}
            required={!!required}
            onChange={readOnly ? undefined : set}
          >
            {recognise && (reading ? <Remark tone={reading[0]}>{reading[1]}</Remark> : <Busy />)}
          </TotalRow>
        ),
      };
    if (name === 'date') return { ...common, kind: 'date', max: () => companyToday() };
    if (name !== 'typeDescription' || !types) return { ...common, kind: 'text', max: 40 };
    return { ...common, kind: 'choice', options: types.map((value) => ({ value, label: value })) };
  };
  const verification = (one: Verification<Paper>): Field => ({
    name: one.name,
    label: one.label,
    kind: 'custom',
    draw: (draft, set) => {
      const before = draft[one.name];
      const run = () => one.run(bare(draft)).then((result) => result ?? before);
      const isReading = recognise && !draft.reading;
      return <VerifiedRow {...one} result={before} run={readOnly || isReading ? undefined : run} onResult={set} />;
    },
  });
  const groups: FieldGroup[] = [
    {
      fields: [
        ...(Object.keys(labels) as Asked[]).filter((name) => asks[name]).map(fieldOf),
        ...(verify ? [verification(verify)] : []),
      ],
    },
    { when: () => more.length, fields: more as Field[] },
  ];

  return (
    <RecordForm<Draft>
      // Where the phone has kept the form, its picture was read already.
      initial={async () => {
        const paper: Invoice = typeof initial === 'function' ? await initial() : initial;
        return { ...paper, date: dayIn(paper.date) || undefined };
      }}
      changes={typeof initial === 'function'}
      groups={groups}
      readOnly={readOnly}
      top={({ url, reading }, patch) => (
        <>
          {url && <InvoicePicture url={url} />}
          {/* Somebody has just taken the picture: they are asked before it is lost. */}
          {recognise && !reading && <Once run={() => patch(read())} />}
        </>
      )}
      check={(draft) => props.check?.(bare(draft))}
      submitText={props.submitText}
      send={async (draft) => send?.(bare(draft))}
      prepare={prepare && ((draft) => prepare(bare(draft)))}
      done={{ ...done, list: 'nowhere' }}
    />
  );
}

/** Begins something as soon as the form stands, before anybody can type in it: what they type counts more. */
const Once = ({ run }: { run: () => void }) => {
  useLayoutEffect(run, []);
  return null;
};

const Busy = () => (
  <span role="status" className="type-13 text-soft">
    正在识别照片…
  </span>
);
