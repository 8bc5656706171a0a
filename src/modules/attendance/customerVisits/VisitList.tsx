import { Face } from '@/components/Face';
import { ListScreen } from '@/components/list/ListScreen';
import { wholeDays } from '@/components/wholeDays';
import { KQEvents } from '@/events/kq';
import { momentWords } from '@/utils/momentWords';
import type { CustomerVisitRecord } from './api';

interface VisitListProps {
  load: () => Promise<CustomerVisitRecord[] | null | undefined>;
  /** Headed by the writer; otherwise by the customer. */
  byWriter?: boolean;
  empty?: React.ReactNode;
  onPress: (item: CustomerVisitRecord) => void;
}

/** The contacts with customers that somebody noted; one answer brings them all. */
export const VisitList = ({ load, byWriter, empty = '还没有拜访记录', onPress }: VisitListProps) => (
  <ListScreen<CustomerVisitRecord>
    load={load}
    events={[KQEvents.CUSTOMER_INFO_EDIT_FINISHED_REFRESH]}
    rowKey={({ id }) => id}
    empty={empty}
    row={(item) => {
      const heading = (byWriter ? item.createUserName : item.name) ?? '';
      return (
        <button
          type="button"
          onClick={() => onPress(item)}
          className="flex w-full gap-3 rounded-l bg-card p-3 text-left shadow-card active:opacity-60"
        >
          <Face name={heading} />
          <span className="type-13 min-w-0 flex-1 text-soft *:block">
            <span className="type-17 font-semibold text-ink">{heading}</span>
            {byWriter && <span>客户姓名：{item.name}</span>}
            <span>联系方式：{item.contactWay}</span>
            <span>获取方式：{item.accessWay}</span>
            <span>{wholeDays(`下次联系时间：${momentWords(item.endTime)}`)}</span>
            <span className="truncate">客户特征：{item.customerCharacteristics}</span>
            <span className="truncate">客户需求：{item.customerDemand}</span>
            <span className="truncate">备注：{item.remark}</span>
          </span>
        </button>
      );
    }}
  />
);
