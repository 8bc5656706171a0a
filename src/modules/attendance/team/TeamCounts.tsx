import type { ApplicationKind } from '@/api/KQConstants';
import { heroSize } from '@/components/heroSize';
import { openByName } from '@/navigation/NavigationService';
import type { TeamFigures } from './api';

type CountName = 'overtimeBillCount' | 'freeCount' | 'outBillCount' | 'repairBillCount' | 'leaveBillCount';

/** What waits in the team, and the kinds of approvals that a press opens. */
const counts: [label: string, field: CountName, typestrs?: ApplicationKind[]][] = [
  ['加班', 'overtimeBillCount', ['OverWork']],
  ['空闲', 'freeCount'],
  ['外出', 'outBillCount', ['Out', 'Trip']],
  ['补卡', 'repairBillCount', ['DayRecord']],
  ['请假', 'leaveBillCount', ['Proposal']],
];

interface TeamCountsProps {
  figures?: TeamFigures | null;
  /** Shows who is idle; without it that figure can't be pressed. */
  onFree?: () => void;
}

/** The applications of a team that wait for a decision, and how many people are idle. */
export const TeamCounts = ({ figures, onFree }: TeamCountsProps) => {
  // All are as large as the longest one may be.
  const longest = Math.max(...counts.map(([, field]) => `${figures?.[field] ?? 0}`.length));
  return (
    <div className="grid grid-cols-[repeat(auto-fit,minmax(calc(56px*var(--font-scale)),1fr))] gap-2">
      {counts.map(([label, field, typestrs]) => {
        const onPress = typestrs ? () => void openByName('ApprovalList', { typestrs }) : onFree;
        const Tag = onPress ? 'button' : 'div';
        return (
          <Tag
            key={label}
            {...(onPress && { type: 'button' as const, onClick: onPress })}
            className={`@container rounded-m bg-page px-1 py-2 text-center ${onPress ? 'active:opacity-60' : ''}`}
          >
            <span
              className="block min-h-[1.3em] leading-tight font-semibold"
              style={heroSize('0'.repeat(longest), 120, 22)}
            >
              {figures && (figures[field] ?? '--')}
            </span>
            <span className="type-13 text-soft">{label}</span>
          </Tag>
        );
      })}
    </div>
  );
};
