import type { Tone } from '@/components/Status';
import { momentWords } from '@/utils/momentWords';
import { states } from '../parts/codes';
import { type Amount, WorkCard } from '../parts/WorkCard';
import type { CodeReportRow } from './records';

export interface CodeReportCardProps {
  report: CodeReportRow;
  /** Absent where it is the user's own. */
  person?: string;
  status?: readonly [Tone, string];
  amounts: (report: CodeReportRow) => Amount[];
  onPress: () => void;
}

/** The server says in words where a report stands; known words get their colour. */
export const statusOf = (word: string): readonly [Tone, string] =>
  Object.values(states).find(([, known]) => known === word) ?? ['withdrawn', word];

/** A report by bar code in a list. */
export const CodeReportCard = ({ report, amounts, ...card }: CodeReportCardProps) => (
  <WorkCard
    {...card}
    title={[report.jobName, report.stepName].filter(Boolean).join(' · ')}
    amounts={amounts(report)}
    kind={report.bgTypeName}
    when={momentWords(report.workDate)}
  />
);
