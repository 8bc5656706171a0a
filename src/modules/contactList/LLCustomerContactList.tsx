/*
 * Lists the customer's sheets in pages of ten, each with its state in the customer's terms, and
 * opens one on a press.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import { type LiaisonSheet, LLApiService } from './api';
import { SheetCard } from './SheetList';
import { customerStateOf } from './states';

/** What the customer has asked for, and the way to ask for more. */
export default function LLCustomerContactList() {
  // The question carries an empty filter and ignores the first argument of load, so only page and
  // size vary. The button in the footer leads to the form for a new demand.
  return (
    <ListScreen<LiaisonSheet>
      load={(_, page, size) => LLApiService.GetAllPagingBasicToCustomer({}, page, size)}
      size={10}
      empty={<EmptyView title="还没有联络单" text="有需求或者问题，可以新增一张联络单" />}
      rowKey={({ liaisonId }) => liaisonId}
      row={(sheet) => (
        <SheetCard
          sheet={sheet}
          state={customerStateOf(sheet)}
          onPress={() => push('LLCustomerContactDetail', { item: sheet })}
        />
      )}
      footer={<NorBtn text="新增联络单" opens={() => push('AddCustomerContact')} />}
    />
  );
}
