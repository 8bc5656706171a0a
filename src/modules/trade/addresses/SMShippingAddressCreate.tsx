/*
 * Holds the form for a new delivery address or for changing one, which can also be deleted here.
 * An existing address is read again from the server by its id and turned into a draft; on sending,
 * the draft's list of areas is joined back into the two text fields of the record.
 */
import { taken } from '@/api/ApiException';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { type ReceivingAddress, SMApiService } from '../api';
import { pickArea } from './AreaSheet';
import { AREA_LEVELS, type Area, areaFields, areaOf, areaWords } from './area';
import { DELETED, deleteAddress, mayDelete } from './SMShippingAddressList';

/**
 * The joined codes and names become one list of areas here, so that picker, label and check can
 * work level by level.
 */
interface Draft extends Omit<ReceivingAddress, 'areaCode' | 'streetName'> {
  area: Area[];
}

/**
 * `areaOf` stops at the first level that lacks a code or a name, so the area may be shorter than
 * three. With two entries the check below asks for `AREA_LEVELS[2]`, the district; with three that
 * index is undefined and there is no fault.
 */
const draftOf = (address?: ReceivingAddress): Draft => ({
  id: address?.id,
  consignee: address?.consignee ?? '',
  phoneNumber: address?.phoneNumber ?? '',
  area: areaOf(address ?? {}),
  detailedAddress: address?.detailedAddress ?? '',
  isDefault: address?.isDefault ?? false,
});

/**
 * Looks the address up in the full list. If its id is no longer there, `taken` receives undefined
 * together with the message to show.
 */
async function loadAddress(id?: string) {
  const addresses = await SMApiService.GetReceivingAddressList();
  return draftOf(
    taken(
      addresses?.find((address) => address.id === id),
      '地址已被删除',
    ),
  );
}

/** A new address, or one to be changed. */
export default function SMShippingAddressCreate() {
  // `item` decides between changing and creating. The fields are not filled from it but from what
  // `loadAddress` fetches by its id.
  const { item } = useScreen<'SMShippingAddressCreate'>().params;
  useHeader({ title: item && '编辑收货地址' });
  return (
    <RecordForm<Draft>
      initial={item ? () => loadAddress(item.id) : draftOf()}
      changes
      groups={[
        {
          fields: [
            { name: 'consignee', label: '收货人', kind: 'text', required: true, placeholder: '请输入收货人姓名' },
            {
              name: 'phoneNumber',
              label: '手机号码',
              kind: 'phone',
              required: true,
              placeholder: '请输入收货人手机号码',
            },
            {
              name: 'area',
              label: '所在地区',
              kind: 'link',
              required: '请选择所在地区',
              // `areaWords` names a repeated area once, so a completed city does not read twice.
              text: ({ area }) => areaWords(area),
              open: async ({ area }, set) => {
                const picked = await pickArea(area);
                // Closing the sheet answers nothing, and then the area chosen before stays as it
                // was.
                if (picked) set(picked);
              },
            },
            {
              name: 'detailedAddress',
              label: '详细地址',
              kind: 'text',
              required: true,
              placeholder: '乡镇、街道、楼牌号等',
            },
          ],
        },
        { fields: [{ name: 'isDefault', label: '设为默认地址', kind: 'switch' }] },
      ]}
      others={
        item && [
          {
            text: '删除',
            look: 'danger',
            asks: mayDelete,
            send: () => deleteAddress(item),
            done: { toast: DELETED },
          },
        ]
      }
      check={({ area }) => ({ area: AREA_LEVELS[area.length] && `请选择${AREA_LEVELS[area.length]}` })}
      submitText="保存"
      send={({ area, ...address }) => SMApiService.CreateOrUpdateReceivingAddress({ ...address, ...areaFields(area) })}
      done={{
        toast: '地址已保存',
        list: () => void push('SMShippingAddressList'),
      }}
    />
  );
}
