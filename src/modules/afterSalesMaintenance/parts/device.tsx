import { ScanLine } from 'lucide-react';
import { useId } from 'react';
import { FormRow, Label } from '@/components/FormRow';
import type { Field } from '@/components/form/fields';
import { SmallKey } from '@/components/SmallKey';
import { useAsk } from '@/navigation/answers';
import { ToastUtils } from '@/utils/toast';
import { AsmApi } from '../api';
import type { Product } from '../records';

/** What a code tells of its device. A code that the service doesn't know changes nothing. */
export async function productOf(code: string): Promise<Product> {
  const device = await AsmApi.deviceByCode({ code });
  if (!device) {
    ToastUtils.info('没有找到这个设备码，请填写设备');
    return {};
  }
  const { matId, matCode, matName, spec, barCode } = device;
  return { productId: matId, productCode: matCode, productName: matName, productSpec: spec, productBarCode: barCode };
}

/** What a form holds of a device; `device` is what was last learned about it. */
export interface WithDevice extends Product {
  device?: Product;
}

/** What the service knows it by belongs to the device that was looked up, and not to another one that is typed in. */
const forgetItem = (): Partial<WithDevice> => ({ productId: undefined, productCode: undefined });

/** The rows of a device: typed, or filled in from its code. */
export const deviceFields: Field<WithDevice>[] = [
  {
    name: 'productName',
    label: '设备名称',
    kind: 'text',
    placeholder: '请填写设备名称',
    required: '请填写设备名称',
    also: forgetItem,
  },
  { name: 'productSpec', label: '规格型号', kind: 'text', placeholder: '请填写设备型号', also: forgetItem },
  {
    name: 'device',
    label: '设备序列号',
    kind: 'custom',
    also: (device: Product) => device,
    draw: ({ productBarCode = '' }, learn, readOnly) =>
      readOnly ? (
        <div className="-my-3">
          <FormRow label="设备序列号">{productBarCode}</FormRow>
        </div>
      ) : (
        <SerialNumber
          value={productBarCode}
          onType={(typed) => learn({ productBarCode: typed })}
          onScan={(code) => learn(productOf(code))}
        />
      ),
  },
];

interface SerialNumberProps {
  value: string;
  onType: (value: string) => void;
  onScan: (code: string) => void;
}

function SerialNumber({ value, onType, onScan }: SerialNumberProps) {
  const id = useId();
  const scan = useAsk('AsmScanEquipmentCode', onScan);
  return (
    <div className="-my-3 flex min-h-12 flex-wrap items-center gap-x-3">
      <label htmlFor={id}>
        <Label label="设备序列号" />
      </label>
      <span className="flex min-w-0 flex-1 basis-[11em] items-center gap-3">
        <input
          id={id}
          autoCapitalize="none"
          value={value}
          placeholder="请填写设备序列号"
          onChange={({ target }) => onType(target.value)}
          className="type-15 min-h-11 w-full min-w-0 flex-1 bg-transparent text-right outline-none placeholder:text-mute"
        />
        <SmallKey icon={ScanLine} text="扫码" spoken="扫描设备码" look="text-link" onPress={() => scan()} />
      </span>
    </div>
  );
}
