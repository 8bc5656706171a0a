/*
 * Draws the costs of a claim draft and turns each change into a whole new list for onChange; it
 * keeps no list of its own. Fuel trips and other costs are asked for on their own screens, and the
 * answers are merged into the items here. Photos of invoices go through useInvoices under the
 * claim's key, so they reach the draft by that way and not through onChange.
 */
import { Plus } from 'lucide-react';
import { CostLine } from '@/components/claims/CostLine';
import { OpenCosts } from '@/components/claims/OpenCosts';
import { useClaimKey } from '@/components/claims/savedInvoices';
import { withRecord } from '@/components/claims/withRecord';
import { SmallKey } from '@/components/SmallKey';
import { useAsk } from '@/navigation/answers';
import { type ClaimDraft, coveringInvoices, isFuel, without, withTrips } from './claim';
import { provenCost } from './costs';
import type { CrmExpenseItem, Trip } from './records';
import { useInvoices } from './useInvoices';

interface ClaimCostsProps extends Pick<ClaimDraft, 'items' | 'invoiceDtos'> {
  onChange: (items: CrmExpenseItem[]) => void;
}

/** What was spent, each cost with its invoice; without one its place is the key that takes the photo. */
export const ClaimCosts = ({ items, invoiceDtos, onChange }: ClaimCostsProps) => {
  const claimKey = useClaimKey();
  const fuel = items.filter(isFuel);
  // Trips come back together and are merged by withTrips; a single cost, new or edited, goes in
  // through withRecord.
  const askTrips = useAsk('CrmTravelFuelChargeBatchList', (trips) => onChange(withTrips(items, trips)));
  const askCost = useAsk('CrmTravelCostsAdd', (cost) => onChange(withRecord(items, cost)));
  const { add, open } = useInvoices(claimKey, items, 'cost');
  return (
    <OpenCosts
      keys={
        <>
          <SmallKey
            icon={Plus}
            text="行程油费"
            spoken="添加行程油费"
            look="text-link"
            onPress={() => askTrips({ travelFuelChargeData: fuel as Trip[] })}
          />
          <SmallKey
            icon={Plus}
            text="差旅费用"
            spoken="添加差旅费用"
            look="text-link"
            onPress={() => askCost({ claimKey, title: '添加差旅费用' })}
          />
        </>
      }
      empty="打卡的行程会带来油费，其他花费逐笔添加"
    >
      {items.map((item) => {
        const cost = provenCost(item, invoiceDtos);
        // The first covering invoice decides what the line offers: with one, its photo opens; with
        // none, the camera does, and the new invoice is tied to this item's id.
        const [covering] = coveringInvoices(invoiceDtos, item.id);
        return (
          <CostLine
            key={item.id}
            {...cost}
            onPhoto={covering && (() => open(covering))}
            onCamera={covering ? undefined : () => add([item.id])}
            onPress={isFuel(item) ? undefined : () => askCost({ claimKey, item, title: '编辑差旅费用' })}
            onRemove={() => onChange(without(items, item))}
          />
        );
      })}
    </OpenCosts>
  );
};
