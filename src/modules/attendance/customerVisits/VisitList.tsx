/*
 * Draws the rows shared by one's own list and everybody's. The screens supply the loading and what
 * a press does; byWriter switches the heading, and with it whether the customer's name needs a
 * line of its own.
 */
import { Face } from '@/components/Face';
import { FactLines } from '@/components/FormRow';
import { ListScreen } from '@/components/list/ListScreen';
import { momentWords } from '@/utils/momentWords';
import type { CustomerVisitRecord } from './api';

interface VisitListProps {
  /**
   * May resolve to null or undefined, so a screen can return the answer of the server as it came.
   */
  load: () => Promise<CustomerVisitRecord[] | null | undefined>;
  /** Headed by the writer; otherwise by the customer. */
  byWriter?: boolean;
  /**
   * A plain sentence stands in when this is left out.
   */
  empty?: React.ReactNode;
  onPress: (item: CustomerVisitRecord) => void;
}

/** The contacts with customers that somebody noted; one answer brings them all. */
export const VisitList = ({ load, byWriter, empty = '还没有拜访记录', onPress }: VisitListProps) => (
  <ListScreen<CustomerVisitRecord>
    load={load}
    rowKey={({ id }) => id}
    empty={empty}
    row={(item) => {
      // The heading also names the face beside it, so a missing name becomes an empty text.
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
            <FactLines
              rows={[
                byWriter && ['客户姓名', item.name],
                ['联系方式', item.contactWay],
                ['获取方式', item.accessWay],
                ['下次联系时间', momentWords(item.endTime)],
              ]}
            />
            <FactLines
              className="truncate"
              rows={[
                ['客户特征', item.customerCharacteristics],
                ['客户需求', item.customerDemand],
                ['备注', item.remark],
              ]}
            />
          </span>
        </button>
      );
    }}
  />
);
