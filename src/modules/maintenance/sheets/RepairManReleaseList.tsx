/*
 * Lists the user's own fault reports in tabs by stage, each leading to its conversation. Until a
 * report is finished it can be withdrawn, after a question that names the machine. Once finished
 * it can be rated instead, on a screen that receives the whole sheet.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import type { Deed } from '@/components/useDeed';
import { push } from '@/navigation/NavigationService';
import { type Sheet, WBApiService } from '../api';
import { SheetCard } from './SheetCard';
import { ACCEPTED, FINISHED, machineOf, openConversation, RUNNING, readOf, tabsOf, WAITING } from './sheet';

/**
 * The sheet goes to both steps: `asks` takes the machine's name from it for the question, `send`
 * only its id. No position is needed here, unlike when a repairman takes or passes on a sheet.
 */
const cancelReport: Deed<Sheet> = {
  asks: (sheet) =>
    ask(`撤销“${machineOf(sheet)}”的报修？`, {
      fact: '撤销后，维修工不再处理。',
      yes: '撤销报修',
      no: '先不撤销',
      danger: true,
    }),
  send: ({ id }) => WBApiService.CancelReport({ id }),
};

/** The faults that somebody has reported themselves. */
export default function RepairManReleaseList() {
  return (
    <ListScreen<Sheet>
      tabs={tabsOf([WAITING, ACCEPTED, RUNNING, FINISHED], (Status, page, size) =>
        WBApiService.GetMyReportSheetPagedList({ Status, Type: 0 }, page, size),
      )}
      rowKey={({ id }) => id}
      reads={readOf}
      empty={<EmptyView title="没有报修" text="设备出了故障，扫它的设备码就能报修。" />}
      row={(sheet, deed) => {
        // True marks the reader as the one who reported, who may write in the conversation.
        const view = () => openConversation(sheet, true);
        // Separates rating from withdrawing, so a card never offers both. A running repair, or a
        // sheet without status, still counts as not over. Rating also needs `isEvaluate` to be
        // exactly false: where it is missing, no button appears.
        const isOver = sheet.status === FINISHED;
        return (
          <SheetCard sheet={sheet} onPress={view}>
            {isOver && sheet.isEvaluate === false && (
              <NorBtn
                look="plain"
                text="评价"
                opens={() => void push('WBConfirmMaintenanceCompleted', { item: sheet })}
              />
            )}
            {!isOver && <NorBtn look="plain" text="撤销" onPress={deed(cancelReport)} />}
            <NorBtn look="plain" text="查看故障" onPress={view} />
          </SheetCard>
        );
      }}
    />
  );
}
