import { Wrench } from 'lucide-react';
import type { ReactNode } from 'react';
import { RecordCard } from '@/components/RecordCard';
import { momentWords } from '@/utils/momentWords';
import type { Sheet } from '../api';
import { Picture } from '../Picture';
import { machineOf, stageOf } from './sheet';

interface SheetCardProps {
  sheet: Sheet;
  status?: ReturnType<typeof stageOf>;
  /** What was said about the fault; an upkeep has nothing to open. */
  onPress?: () => void;
  children?: ReactNode;
}

/** A fault or an upkeep in a list: which machine, what about it, and what can be done. */
export const SheetCard = ({ sheet, status = stageOf(sheet), onPress, children }: SheetCardProps) => (
  <RecordCard
    title={machineOf(sheet)}
    text={sheet.content}
    who={sheet.code}
    when={momentWords(sheet.createTime)}
    status={status}
    sign={<Picture path={sheet.imageUrl} icon={Wrench} />}
    onPress={onPress}
  >
    {children}
  </RecordCard>
);
