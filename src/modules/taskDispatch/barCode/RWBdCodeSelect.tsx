import { Face } from '@/components/Face';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import type { BarCodeItem } from './records';

/** What is printed under the bars, or else what the bars say; some back ends write it as a number. */
const nameOf = ({ bdCode, barCode }: BarCodeItem) => String(bdCode ?? barCode);

/** Choosing one of the lots that came with a scanned code. */
export default function RWBdCodeSelect() {
  const { selectedBdCodeItem, barCodeList = [] } = useScreen<'RWBdCodeSelect'>().params;
  return (
    <PickScreen<BarCodeItem>
      load={async ({ search }) => barCodeList.filter((lot) => nameOf(lot).includes(search))}
      rowKey={({ id }) => id}
      search={{ placeholder: '搜索' }}
      text={nameOf}
      sign={(lot) => <Face name={nameOf(lot)} url={lot.image} />}
      chosen={selectedBdCodeItem}
      onPick={useAnswer<'RWBdCodeSelect'>()}
    />
  );
}
