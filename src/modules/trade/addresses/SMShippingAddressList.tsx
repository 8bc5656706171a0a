/*
 * Shows a person's delivery addresses, each with a key to delete it, and leads to the form for
 * adding or changing one. The same screen doubles as a picker for others, depending on its `type`
 * parameter. The question, request and message of a deletion are exported, because the form offers
 * the same deletion.
 */
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { RecordCard } from '@/components/RecordCard';
import { useAnswer } from '@/navigation/answers';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { told } from '@/utils/told';
import { type ReceivingAddress, SMApiService } from '../api';
import { streetWords } from './area';

export const DELETED = '删除收货地址成功';

/**
 * Asked before the request in both places, as `asks` beside `send`.
 */
export const mayDelete = () => ask('确定要删除此收货地址？', { yes: '删除地址', danger: true });
/**
 * Reads nothing but the id, so a row of the list and the form's `item` both fit.
 */
export const deleteAddress = ({ id = '' }: ReceivingAddress) => SMApiService.DeleteReceivingAddress({ Id: id });

/** Where one's orders go. With `type` 1 a press answers the screen that asked. */
export default function SMShippingAddressList() {
  // Compared strictly with the number 1; with another value, or none, a press opens the address
  // for changing.
  const { type } = useScreen<'SMShippingAddressList'>().params;
  const answer = useAnswer<'SMShippingAddressList'>();
  const add = () => push('SMShippingAddressCreate');
  return (
    <ListScreen<ReceivingAddress>
      load={() => SMApiService.GetReceivingAddressList()}
      empty="还没有收货地址"
      rowKey={({ id = '' }) => id}
      row={(address, deed) => (
        <RecordCard
          title={told`${address.consignee} ${address.phoneNumber}`}
          text={`${streetWords(address.streetName)}${address.detailedAddress ?? ''}`}
          status={address.isDefault ? ['running', '默认地址'] : undefined}
          onPress={() => (type === 1 ? answer(address) : push('SMShippingAddressCreate', { item: address }))}
        >
          <NorBtn look="plain" text="删除" onPress={deed({ asks: mayDelete, send: deleteAddress, toast: DELETED })} />
        </RecordCard>
      )}
      head={{ buttons: [{ label: '新增', onPress: add }] }}
      footer={<NorBtn text="新增地址" opens={add} />}
    />
  );
}
