/*
 * Lists the sheets that the caller's `load` brings and puts a button on each to take it. Faults
 * and upkeep share it: `upkeep` changes the empty text and removes what leads to the conversation.
 * Taking a sheet gets the position first and sends it with the sheet's id.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen, type ListScreenProps } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import type { Deed } from '@/components/useDeed';
import { type Sheet, WBApiService } from '../api';
import { type Place, useWhereabouts } from '../useWhereabouts';
import { SheetCard } from './SheetCard';
import { openConversation, readOf } from './sheet';

/**
 * Makes `load` mandatory, as this list has no tabs to load from.
 */
interface PoolProps extends Required<Pick<ListScreenProps<Sheet>, 'load'>> {
  /** Upkeep has no conversation. */
  upkeep?: boolean;
}

/** What waits for a repairman to take it. */
export function Pool({ load, upkeep }: PoolProps) {
  const { need } = useWhereabouts();
  // Only a fault names a toast for success; for upkeep it is left undefined.
  const take: Deed<Sheet, Place> = {
    asks: need,
    send: ({ id }, place) => WBApiService.AcceptSheet({ sheetId: id, ...place }),
    toast: upkeep ? undefined : '接单成功',
  };
  return (
    <ListScreen<Sheet>
      load={load}
      rowKey={({ id }) => id}
      reads={readOf}
      empty={
        <EmptyView
          title={upkeep ? '没有新的保养单' : '没有新的报修单'}
          text={upkeep ? '到了保养日期，保养单会出现在这里。' : '有人报修时，会出现在这里。'}
        />
      }
      row={(sheet, deed) => {
        const view = () => openConversation(sheet, false);
        // The status is given outright, so the card doesn't ask `stageOf`, which would call a
        // sheet of status 0 未受理 instead of 待受理.
        return (
          <SheetCard sheet={sheet} status={['waiting', '待受理']} onPress={upkeep ? undefined : view}>
            {!upkeep && <NorBtn look="plain" text="查看故障" onPress={view} />}
            <NorBtn look="plain" text="我来处理" onPress={deed(take)} />
          </SheetCard>
        );
      }}
    />
  );
}
