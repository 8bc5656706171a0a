import { goOnAfter } from '@/api/ApiException';
import { quiet } from '@/api/Request';
import { type Sheet, WBApiService } from '../api';
import { SheetCard } from '../sheets/SheetCard';
import { machineOf, RUNNING } from '../sheets/sheet';

const kinds = ['维修', '保养'];

/**
 * What the code on a machine has begun. It may be another order than the one that was meant, and the answer doesn't say
 * which: its fault, and whether it is an upkeep, stand in the repairman's lists. It runs also where these don't answer.
 */
export async function withOrder(started: Sheet): Promise<Sheet> {
  const orders = await Promise.all(
    kinds.map(async (_, type) => {
      const query = { Status: RUNNING, Type: type };
      const page = await WBApiService.GetMyTaskSheetPagedList(query, 1, 20, quiet).catch(goOnAfter);
      return page?.rows.map((order) => ({ ...order, type })) ?? [];
    }),
  );
  return { ...orders.flat().find(({ id }) => id === started.id), ...started };
}

/** Says which order runs, for whoever reports that it is finished. */
export const RunningOrder = ({ order }: { order?: Sheet }) =>
  order && machineOf(order) && <SheetCard sheet={order} status={['running', kinds[order.type ?? 0]!]} />;
