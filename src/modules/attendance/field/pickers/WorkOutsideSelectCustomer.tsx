/*
 * Lists customers by the search text and answers the asking screen with the picked one. The place
 * from the route params is not used here, but handed on to the form that adds a customer.
 */
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer, useAsk } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { FieldSignApi } from '../api';

/** Choosing a customer; one that is missing can be added. */
export default function WorkOutsideSelectCustomer() {
  const { selectedCustomerItem, locationData } = useScreen<'WorkOutsideSelectCustomer'>().params;
  const answer = useAnswer<'WorkOutsideSelectCustomer'>();
  // Shares this screen's answer, so that a customer found by way of the form reaches the same
  // asker.
  const add = useAsk('AddOrEditCustomerInfo', answer);
  return (
    <PickScreen
      load={({ search: Search }) => FieldSignApi.ListAttendanceCustomerInfos({ Search })}
      search={{ placeholder: '搜索客户名称' }}
      head={{ buttons: [{ label: '添加客户', onPress: () => add({ locationData }) }] }}
      rowKey={({ id }) => id}
      text={({ companyName }) => companyName}
      note={({ contactName, contactPhoneNumber }) => [contactName, contactPhoneNumber].filter(Boolean).join(' ')}
      chosen={selectedCustomerItem}
      onPick={answer}
    />
  );
}
