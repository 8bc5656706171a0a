import { Plus } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { CostLine } from '@/components/claims/CostLine';
import { OpenCosts } from '@/components/claims/OpenCosts';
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
    <OpenCosts
      keys={<SmallKey icon={Plus} text="添加" spoken="添加费用" look="text-link" onPress={() => add()} />}
      empty="每笔费用带上发票和关联的业务"
    >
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
    </OpenCosts>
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
