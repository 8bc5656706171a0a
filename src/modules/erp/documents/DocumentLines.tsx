/*
 * Lists the costs in a document's form and hands changes upwards; the lines themselves belong to
 * the caller. Adding and editing both go to the ErpExpenseAdd screen, whose answer comes back
 * through useAsk. The invoices of the lines are lent out under a claim key, and both presses pass
 * that key on to the screen.
 */
import { Plus } from 'lucide-react';
import { CostLine } from '@/components/claims/CostLine';
import { OpenCosts } from '@/components/claims/OpenCosts';
import { useClaimKey } from '@/components/claims/savedInvoices';
import { SmallKey } from '@/components/SmallKey';
import { useAsk } from '@/navigation/answers';
import { documentInvoices, invoicesOf, withSaved } from '../costs/savedInvoices';
import type { ExpenseLine } from '../records';
import { loadDocument } from './api';
import { costOf } from './lines';

interface DocumentLinesProps {
  /** Of a document that is stored already. */
  id?: string;
  lines: ExpenseLine[];
  applicantId?: string;
  /**
   * Adding, changing and removing each build a new array, so the lines passed in stay as they
   * were. Removing place 1 of three leaves the first and the third.
   */
  onChange: (lines: ExpenseLine[]) => void;
}

/** The costs of the open document. A press changes one. */
export const DocumentLines = ({ id, lines, applicantId, onChange }: DocumentLinesProps) => {
  const claimKey = useClaimKey();
  // Only a document with an id has something stored to load; one without detail lines then counts
  // as having none.
  documentInvoices.useLending(claimKey, {
    invoices: invoicesOf(lines),
    onChange: (saved) => onChange(withSaved(lines, saved)),
    load: id ? async () => invoicesOf((await loadDocument(id)).detailInfos ?? []) : undefined,
  });
  const add = useAsk('ErpExpenseAdd', (line) => onChange([...lines, line]), 'new');
  return (
    <OpenCosts
      keys={<SmallKey icon={Plus} text="添加" spoken="添加费用" look="text-link" onPress={() => add({ claimKey })} />}
      empty="每笔费用带上发票和关联的业务"
    >
      {lines.map((line, place) => (
        <Line
          key={line.id ?? `new ${place}`}
          claimKey={claimKey}
          line={line}
          place={place}
          applicantId={applicantId}
          onChange={(changed) => onChange(lines.with(place, changed))}
          onRemove={() => onChange(lines.toSpliced(place, 1))}
        />
      ))}
    </OpenCosts>
  );
};

interface LineProps {
  claimKey: string;
  line: ExpenseLine;
  /**
   * Index in the lines as they are drawn now; the caller changes and removes by it.
   */
  place: number;
  applicantId?: string;
  onChange: (line: ExpenseLine) => void;
  onRemove: () => void;
}

const Line = ({ claimKey, line, place, applicantId, onChange, onRemove }: LineProps) => {
  // The place differs from line to line and from the 'new' used for adding, though all of them ask
  // the same screen.
  const change = useAsk('ErpExpenseAdd', onChange, String(place));
  return (
    <CostLine {...costOf(line, applicantId)} onPress={() => change({ claimKey, preData: line })} onRemove={onRemove} />
  );
};
