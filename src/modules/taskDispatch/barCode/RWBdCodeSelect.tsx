import { Face } from '@/components/Face';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import type { BarCodeItem } from './records';

/** Choosing one of the lots that came with a scanned code. */
export default function RWBdCodeSelect() {
  const { selectedBdCodeItem, barCodeList = [] } = useScreen<'RWBdCodeSelect'>().params;
  return (
    <PickScreen<BarCodeItem>
      load={async ({ search }) => barCodeList.filter(({ bdCode }) => bdCode.includes(search))}
      rowKey={({ id }) => id}
      search={{ placeholder: '搜索' }}
      text={({ bdCode }) => bdCode}
      sign={({ bdCode, image }) => <Face name={bdCode} url={image} />}
      chosen={selectedBdCodeItem}
      onPick={useAnswer<'RWBdCodeSelect'>()}
    />
  );
}
