import { Camera, ChevronRight, ReceiptText, X } from 'lucide-react';
import type { ReactNode } from 'react';
import { isTold } from '@/utils/money';
import { told } from '@/utils/told';
import { MyImage } from '../MyImage';
import { Tick } from '../Tick';
import { useOnePress } from '../useOnePress';
import { wholeDays } from '../wholeDays';
import { Yuan } from '../Yuan';
import { Remark, type RemarkTone } from './Remark';

export interface Cost {
  title: string;
  /** In yuan; a text is in another currency. */
  amount?: number | string;
  /** When, where and what for. */
  note?: ReactNode;
  /** The address of its photographed invoice. */
  photo?: string;
  /** Opens the invoice. */
  onPhoto?: () => void;
  /** There is no invoice yet: its place is the key that takes the photo. */
  onCamera?: () => unknown;
  /** Stands in the place of the photo, such as the `Tile` of the cost's kind. */
  sign?: ReactNode;
  remark?: readonly [tone: RemarkTone, text: string];
  /** Leads to what belongs to the cost, such as the trip. */
  link?: { text: string; onPress: () => unknown };
  onPress?: () => void;
  /** Where costs are ticked: whether this one is. A press changes it. */
  checked?: boolean;
  onRemove?: () => void;
}

interface CostLineProps extends Cost {
  /** For whoever only reads: the photo is smaller. */
  small?: boolean;
}

/** A cost with the paper that proves it. Stands in a `<ul>`. */
export const CostLine = ({ small, ...cost }: CostLineProps) => {
  const { title, amount, note, remark, link, onPress, checked, onRemove } = cost;
  const ticked = checked !== undefined && { role: 'checkbox', 'aria-checked': checked };
  const { press: follow } = useOnePress(link?.onPress);
  const Words = onPress ? 'button' : 'div';
  return (
    <li className="flex gap-3 border-line py-3 not-last:border-b">
      {ticked && (
        // For a finger alone: the words beside it are the checkbox.
        <span aria-hidden onClick={onPress} className="-my-3 -ml-3 flex items-start py-3 pl-3">
          <Tick checked={!!checked} />
        </span>
      )}
      {cost.sign ?? <Paper {...cost} look={small ? 'box-40 rounded-s' : 'box-56 rounded-m'} />}
      <div className="min-w-0 flex-1 wrap-anywhere">
        <Words
          {...(onPress && { type: 'button' as const, onClick: onPress, ...ticked })}
          className={`block w-full text-left ${onPress ? 'active:opacity-60' : ''}`}
        >
          <span className="flex flex-wrap items-baseline justify-between gap-x-2">
            <span className="type-15 font-semibold">{title}</span>
            <Amount value={amount} />
          </span>
          {note && <span className="type-13 block text-soft">{wholeDays(note)}</span>}
        </Words>
        {(remark || link) && (
          <div className="flex flex-wrap items-center justify-between gap-x-2">
            {remark && <Remark tone={remark[0]}>{remark[1]}</Remark>}
            {link && (
              <button
                type="button"
                onClick={() => follow()}
                className="type-13 -my-2 flex min-h-11 items-center py-2 text-left font-semibold text-link active:opacity-60"
              >
                {link.text}
                <ChevronRight aria-hidden className="box-16" />
              </button>
            )}
          </div>
        )}
      </div>
      {onRemove && (
        <button
          type="button"
          aria-label={told`移除${title}`}
          onClick={onRemove}
          className="-my-2 -mr-3 grid min-h-11 w-9 flex-none place-items-center self-start active:opacity-60"
        >
          <X aria-hidden className="box-16 text-mute" />
        </button>
      )}
    </li>
  );
};

/** What a cost comes to, in yuan or, as a text, in another currency. */
export const Amount = ({ value }: { value?: number | string }) =>
  value === undefined || isTold(value) ? (
    <Yuan value={value} />
  ) : (
    <span className="type-17 font-semibold whitespace-nowrap">{value}</span>
  );

const Paper = ({ title, photo, onPhoto, onCamera, look }: Cost & { look: string }) => {
  const { press: take } = useOnePress(onCamera);
  const box = `${look} grid flex-none place-items-center overflow-hidden`;
  if (onCamera)
    return (
      <button
        type="button"
        aria-label={told`拍${title}的发票`}
        onClick={() => take()}
        className={`${box} bg-warm-pale text-warm shadow-edge active:opacity-60`}
      >
        <Camera aria-hidden className="box-24" />
      </button>
    );
  const picture = (
    <MyImage
      source={photo}
      className="size-full object-cover"
      fallback={<ReceiptText aria-hidden className="box-20 text-mute" />}
    />
  );
  return onPhoto ? (
    <button type="button" aria-label={told`查看${title}的发票`} onClick={onPhoto} className={`${box} bg-fill`}>
      {picture}
    </button>
  ) : (
    <span className={`${box} bg-fill`}>{picture}</span>
  );
};
