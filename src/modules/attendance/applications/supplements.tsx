/*
 * Shows the make-up punches or field sign-ins that the signed-in person has filed for a range of
 * days. The range starts as a whole month and can be changed with the button on top; its two ends
 * go into every request and, as deps, tie the list to the range. Each row is read into the common
 * form of an application and drawn as a card, which opens the item or shows its approval code.
 */
import { ChevronDown } from 'lucide-react';
import { useState } from 'react';
import type { PageOperation } from '@/api/client';
import type { SupplementRecord } from '@/api/kqRecords';
import { me } from '@/api/me';
import { ListScreen } from '@/components/list/ListScreen';
import { pickDays } from '@/components/overlay/dialogs';
import { useToday } from '@/components/useToday';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { readApplication } from './application';
import { showApprovalCode } from './approvalCode';
import { WorkOrderItem } from './StampCard';

interface SupplementListProps {
  /**
   * Also chooses the words for an empty list, how a record is read and what the approval code
   * names.
   */
  type: 'DayRecord' | 'OutSign';
  /**
   * The two ends are spelled StartTime and Endtime in the request; the variables below bear the
   * same names so that they can be passed on as they are.
   */
  load: PageOperation<{ operatorGuid: string; StartTime: string; Endtime: string }, SupplementRecord>;
  /** The title of each card. */
  title: string;
  onPress: (item: SupplementRecord) => void;
  /** A day of the month that shows at first; the present one without it. */
  day?: string;
}

/**
 * First and last day of the month around a day: "2027-02-10" gives "2027-02-01" and "2027-02-28".
 */
const monthOf = (day: string) =>
  [dayjs(day).startOf('month'), dayjs(day).endOf('month')].map((each) => each.format('YYYY-MM-DD'));

/** What one has filed afterwards in a range of days, each with the code for an approver who stands near. */
export function SupplementList({ type, load, title, onPress, day }: SupplementListProps) {
  const today = useToday();
  // Stays undefined until a range is picked, so the default is worked out at each render and moves
  // on with today when no day was given. A pick that yields nothing stores the range on show.
  const [range = monthOf(day ?? today), setRange] = useState<readonly string[]>();
  // monthOf makes a new array each time, so the two texts and not the array serve as deps; equal
  // texts count as unchanged.
  const [StartTime = '', Endtime = ''] = range;
  return (
    <ListScreen<SupplementRecord>
      load={async (_, page, size) => {
        const { userGuid: operatorGuid } = await me();
        return load({ operatorGuid, StartTime, Endtime }, page, size);
      }}
      deps={[StartTime, Endtime]}
      empty={type === 'DayRecord' ? '这些天没有补卡' : '这些天没有外勤补签'}
      rowKey={({ id }) => String(id)}
      top={
        <button
          type="button"
          onClick={async () => setRange((await pickDays({ title: '日期范围', value: range })) ?? range)}
          className="type-15 flex min-h-11 flex-none items-center gap-1 self-start rounded-full bg-card px-4 text-soft shadow-card"
        >
          {DateUtils.daysWords(StartTime, Endtime)}
          <ChevronDown aria-hidden className="box-16" />
        </button>
      }
      row={(item) => {
        // state and detail are taken out because the card knows them as auditStatus and memoName;
        // the rest passes through unchanged. The callbacks use the original item, not this reading
        // of it.
        const { state, detail, ...application } = readApplication(type, item);
        return (
          <WorkOrderItem
            own
            title={title}
            item={{ ...application, type, memoName: detail, auditStatus: state }}
            onPress={() => onPress(item)}
            onCode={() => void showApprovalCode(type, item.id)}
          />
        );
      }}
    />
  );
}
