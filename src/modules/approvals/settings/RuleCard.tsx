import type { ReactNode } from 'react';
import { Card } from '@/components/Card';
import { NorBtn } from '@/components/NorBtn';
import { PersonLine } from '@/components/PersonLine';
import { told } from '@/utils/told';

interface RuleCardProps {
  /** Whom the rule is about. */
  name: string;
  /** Where it holds. */
  place: string;
  status?: ReactNode;
  /** What the keys call it. */
  noun: string;
  isStopped: boolean;
  onStop: () => unknown;
  onEdit: () => unknown;
  children: ReactNode;
}

/** A rule of an approver; it can be changed and stopped as long as it isn't stopped. */
export const RuleCard = ({ name, place, status, noun, isStopped, onStop, onEdit, children }: RuleCardProps) => (
  <Card>
    <div className="mb-3">
      <PersonLine name={name} note={place}>
        {status}
      </PersonLine>
    </div>
    {children}
    {!isStopped && (
      <div className="mt-3 flex flex-wrap justify-end gap-2">
        <NorBtn text="停用" look="danger" spoken={told`停用${name}的${noun}`} onPress={onStop} />
        <NorBtn text="编辑" look="plain" spoken={told`编辑${name}的${noun}`} onPress={onEdit} />
      </div>
    )}
  </Card>
);
