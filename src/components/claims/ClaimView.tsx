import type { ReactNode } from 'react';
import { Card } from '../Card';
import { PersonLine } from '../PersonLine';
import { Status, type Tone } from '../Status';
import { Yuan } from '../Yuan';
import { type Cost, CostLine } from './CostLine';
import { Remark } from './Remark';

interface ClaimViewProps {
  /** Who claims, their photo, and what is said of them, such as department and day. */
  who: { name: string; url?: string | null; note?: ReactNode };
  /** Where it stands: `status={['waiting', '待审批']}`. */
  status?: readonly [tone: Tone, word: string];
  /** Missing where nobody knows it yet. */
  amount?: number;
  title?: string;
  /** Under the title, such as `Facts`. */
  about?: ReactNode;
  /** The costs, card by card. */
  costs: readonly { title: string; lines: readonly (Cost & { id?: string })[] }[];
  children?: ReactNode;
}

/** A claim as one reads it: who, how much, how many costs want a look, and then the costs. */
export const ClaimView = ({ who, status, amount, title, about, costs, children }: ClaimViewProps) => {
  const strange = costs
    .flatMap(({ lines }) => lines)
    .filter(({ remark }) => remark && ['lacks', 'wrong'].includes(remark[0]));
  return (
    <>
      <Card>
        <PersonLine {...who}>{status && <Status tone={status[0]}>{status[1]}</Status>}</PersonLine>
        {amount === undefined ? (
          <span className="type-17 mt-2 block font-semibold">金额待确认</span>
        ) : (
          <Yuan value={amount} className="type-28 mt-2 block leading-tight" />
        )}
        {title && <h2 className="type-15 text-soft wrap-anywhere">{title}</h2>}
        {strange.length > 0 && (
          <div className="mt-1">
            <Remark tone="wrong">{`${strange.length} 笔要留意`}</Remark>
          </div>
        )}
        {about && <div className="mt-3">{about}</div>}
      </Card>
      {costs.map(({ title: name, lines }) => (
        <Card key={name} title={name} note={`${lines.length} 笔`} className="px-4 pt-3 pb-1">
          <ul>
            {lines.map((line, place) => (
              <CostLine key={line.id ?? place} small {...line} />
            ))}
          </ul>
        </Card>
      ))}
      {children}
    </>
  );
};
