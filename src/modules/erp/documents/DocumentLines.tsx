import { Plus } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { CostLine } from '@/components/claims/CostLine';
import { SmallKey } from '@/components/SmallKey';
import { useAsk } from '@/navigation/answers';
import { invoicesOf, useSavedInvoices, withSaved } from '../costs/savedInvoices';
import type { ExpenseLine } from '../records';
import { costOf } from './lines';

interface DocumentLinesProps {
  lines: ExpenseLine[];
  applicantId?: string;
  onChange: (lines: ExpenseLine[]) => void;
}

/** The costs of the open document. A press changes one. */
export const DocumentLines = ({ lines, applicantId, onChange }: DocumentLinesProps) => {
  const latest = useRef({ lines, onChange });
  latest.current = { lines, onChange };
  /** Takes over the costs, whose invoices are from then on the document's. */
  const take = (next: ExpenseLine[]) => {
    latest.current.lines = next;
    useSavedInvoices.setState({ savedInvoices: invoicesOf(next) });
    onChange(next);
  };
  useEffect(() => {
    useSavedInvoices.setState({ savedInvoices: invoicesOf(lines) });
    const end = useSavedInvoices.subscribe(({ savedInvoices }) => {
      const now = withSaved(latest.current.lines, savedInvoices);
      if (now !== latest.current.lines) latest.current.onChange(now);
    });
    return () => {
      end();
      useSavedInvoices.getState().clearInvoices();
    };
  }, []);

  const add = useAsk('ErpExpenseAdd', (line) => take([...lines, line]), 'new');
  return (
    <div className="-my-2">
      <div className="flex flex-wrap items-center gap-x-2">
        <h2 className="type-17 font-semibold">费用明细</h2>
        <span className="type-13 flex-1 text-soft">{lines.length > 0 && `${lines.length} 笔`}</span>
        <SmallKey icon={Plus} text="添加" spoken="添加费用" look="text-link" onPress={() => add()} />
      </div>
      <ul>
        {lines.map((line, place) => (
          <Line
            key={line.id ?? `new ${place}`}
            line={line}
            place={place}
            applicantId={applicantId}
            onChange={(changed) => take(lines.with(place, changed))}
            onRemove={() => take(lines.toSpliced(place, 1))}
          />
        ))}
      </ul>
      {!lines.length && <p className="type-15 pb-3 text-soft">每笔费用带上发票和关联的业务</p>}
    </div>
  );
};

interface LineProps {
  line: ExpenseLine;
  place: number;
  applicantId?: string;
  onChange: (line: ExpenseLine) => void;
  onRemove: () => void;
}

const Line = ({ line, place, applicantId, onChange, onRemove }: LineProps) => {
  const change = useAsk('ErpExpenseAdd', onChange, String(place));
  return <CostLine {...costOf(line, applicantId)} onPress={() => change({ preData: line })} onRemove={onRemove} />;
};
