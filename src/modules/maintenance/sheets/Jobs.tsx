import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { AppEventNames } from '@/events/app';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { type Sheet, WBApiService } from '../api';
import { useWhereabouts } from '../useWhereabouts';
import { SheetCard } from './SheetCard';
import { ACCEPTED, FINISHED, openConversation, RUNNING, readOf, tabsOf, WAITING } from './sheet';

/** The code on the machine starts the clock, and finds it again while it runs. */
const begins: Record<number, string> = { [ACCEPTED]: '开始维修', [RUNNING]: '继续维修' };
const REPAIR = { isRepairMan: false };

/** What a repairman has taken. */
export function Jobs({ upkeep }: { upkeep?: boolean }) {
  const { need } = useWhereabouts();
  const goDealWithIssue = async ({ id }: Sheet, reload: () => Promise<void>, asRead: () => Promise<void>) => {
    const place = await need();
    if (!place) return;
    await asRead();
    await WBApiService.CancelAcception({ sheetId: id, ...place }).finally(reload);
  };
  const mayPassOn = ({ status }: Sheet) => status === ACCEPTED || (!upkeep && status === WAITING);
  return (
    <ListScreen<Sheet>
      tabs={tabsOf([ACCEPTED, RUNNING, FINISHED], (Status, page, size) =>
        WBApiService.GetMyTaskSheetPagedList({ Status, Type: upkeep ? 1 : 0 }, page, size),
      )}
      firstTab={useScreen<'MaintenanceJobList'>().params.tab}
      rowKey={({ id }) => id}
      reads={readOf}
      events={[AppEventNames.CATCH_UP]}
      reloadOnFocus
      empty={<EmptyView title="没有任务" text="接单以后，会出现在这里。" />}
      row={(sheet, reload, asRead) => {
        const view = () => openConversation(sheet, false);
        const begin = begins[sheet.status ?? -1];
        return (
          <SheetCard sheet={sheet} onPress={upkeep ? undefined : view}>
            {mayPassOn(sheet) && (
              <NorBtn look="plain" text="转给别人" onPress={() => goDealWithIssue(sheet, reload, asRead)} />
            )}
            {!upkeep && <NorBtn look="plain" text="查看故障" onPress={view} />}
            {begin && <NorBtn look="plain" text={begin} onPress={() => void push('ScanEquipmentCode', REPAIR)} />}
          </SheetCard>
        );
      }}
    />
  );
}
