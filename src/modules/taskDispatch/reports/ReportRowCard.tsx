import { Yuan } from '@/components/Yuan';
import { figureIn } from '@/utils/figure';
import { momentWords } from '@/utils/momentWords';
import { rateWords, states, unitOf } from '../parts/codes';
import { type Amount, WorkCard } from '../parts/WorkCard';
import { type ReportRow, SPECIAL } from '../records';

interface ReportRowCardProps {
  report: ReportRow;
  /** Of a list that shows reports of one state only: its rows needn't say it. */
  state?: number;
  /** In place of what was done and what it pays. */
  amounts?: readonly Amount[];
  onPress?: () => unknown;
}

/** A report in a list: whose, what and how much, and where it stands. */
export const ReportRowCard = ({ report, state = report.state, amounts, onPress }: ReportRowCardProps) => {
  const { proType, number, amount } = report;
  const pay: Amount[] = [
    ['报工', `+${figureIn(number) ?? '--'} ${unitOf(proType)}`],
    ['工价', rateWords(report)],
    ['金额', <Yuan key="amount" value={amount} />],
  ];
  return (
    <WorkCard
      person={report.workPersonName}
      title={report.jobName}
      status={states[state]}
      amounts={amounts ?? (proType === SPECIAL ? [] : pay)}
      kind={[report.proTypeName, report.checkPersonName].filter(Boolean).join(' · ')}
      when={momentWords(report.workDate)}
      onPress={onPress}
    />
  );
};

/** How far the order has got. */
export const progress = ({ proType, number, syNumber, allNumber }: ReportRow): Amount[] =>
  proType === SPECIAL
    ? []
    : [
        ['报工', `+${figureIn(number) ?? '--'}`],
        ['剩余量', syNumber],
        ['派工量', `${allNumber ?? '--'} ${unitOf(proType)}`],
      ];
