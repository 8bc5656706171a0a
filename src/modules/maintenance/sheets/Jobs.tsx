/*
 * Lists a repairman's own sheets in tabs by stage, for faults or, with `upkeep`, for maintenance.
 * The flag picks the type that is requested, 1 or 0, and takes away the way into the conversation.
 * The status of each sheet decides its buttons: passing it on sends the position along, starting
 * or continuing leads to the scan screen.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import type { Deed } from '@/components/useDeed';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { type Sheet, WBApiService } from '../api';
import { type Place, useWhereabouts } from '../useWhereabouts';
import { SheetCard } from './SheetCard';
import { ACCEPTED, FINISHED, openConversation, RUNNING, readOf, tabsOf, WAITING } from './sheet';

/** The code on the machine starts the clock, and finds it again while it runs. */
const begins: Record<number, string> = { [ACCEPTED]: '开始维修', [RUNNING]: '继续维修' };
/**
 * Has to be passed explicitly, because the scan screen reports a fault when the parameter is
 * missing.
 */
const REPAIR = { isRepairMan: false };

/** What a repairman has taken. */
export function Jobs({ upkeep }: { upkeep?: boolean }) {
  const { need } = useWhereabouts();
  // The place that `asks` yields arrives as the second argument of `send`.
  const passOn: Deed<Sheet, Place> = {
    asks: need,
    send: ({ id }, place) => WBApiService.CancelAcception({ sheetId: id, ...place }),
  };
  // An accepted sheet can be passed on in both lists, a waiting one only among faults. A running
  // or finished one can't.
  const mayPassOn = ({ status }: Sheet) => status === ACCEPTED || (!upkeep && status === WAITING);
  return (
    <ListScreen<Sheet>
      tabs={tabsOf([ACCEPTED, RUNNING, FINISHED], (Status, page, size) =>
        WBApiService.GetMyTaskSheetPagedList({ Status, Type: upkeep ? 1 : 0 }, page, size),
      )}
      firstTab={useScreen<'MaintenanceJobList'>().params.tab}
      rowKey={({ id }) => id}
      reads={readOf}
      empty={<EmptyView title="没有任务" text="接单以后，会出现在这里。" />}
      row={(sheet, deed) => {
        // False, because the reader here is the repairman and not the one who reported.
        const view = () => openConversation(sheet, false);
        // Status 1 gives 开始维修 and 2 gives 继续维修. Others find nothing, nor does a missing status,
        // read as -1, and the button is left out.
        const begin = begins[sheet.status ?? -1];
        return (
          <SheetCard sheet={sheet} onPress={upkeep ? undefined : view}>
            {mayPassOn(sheet) && <NorBtn look="plain" text="转给别人" onPress={deed(passOn)} />}
            {!upkeep && <NorBtn look="plain" text="查看故障" onPress={view} />}
            {begin && <NorBtn look="plain" text={begin} opens={() => void push('ScanEquipmentCode', REPAIR)} />}
          </SheetCard>
        );
      }}
    />
  );
}
