import { NorBtn } from '@/components/NorBtn';
import { RecordCard } from '@/components/RecordCard';
import type { Tone } from '@/components/Status';
import { DateUtils } from '@/utils/DateUtils';
import type { RepairRequest } from '../records';

interface RequestCardProps {
  request: RepairRequest;
  status?: readonly [tone: Tone, word: string];
  /** Names what a press does, on a key of its own. */
  action?: string;
  onPress: () => void;
}

/** A repair request in a list: the device, what is wrong with it, and when that was reported. */
export const RequestCard = ({ request, status, action, onPress }: RequestCardProps) => {
  const { productName, productBarCode, memo, billDate } = request;
  return (
    <RecordCard
      title={productName}
      text={memo && <span className="line-clamp-2">{memo}</span>}
      who={productBarCode}
      when={billDate && `${DateUtils.dayWords(billDate)}报修`}
      status={status}
      onPress={onPress}
    >
      {action && <NorBtn text={action} look="plain" onPress={onPress} />}
    </RecordCard>
  );
};
