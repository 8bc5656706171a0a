import type { Page } from '@/api/client';
import type { ListTab } from '@/components/list/ListScreen';
import type { Tone } from '@/components/Status';
import { push } from '@/navigation/NavigationService';
import type { Sheet } from '../api';

/** Where a sheet stands, by its `status`. */
export const stages = ['未受理', '已受理', '已开始', '已完成'];
export const [WAITING, ACCEPTED, RUNNING, FINISHED] = [0, 1, 2, 3];

const tones: Tone[] = ['waiting', 'running', 'running', 'done'];
/** The word for it, with its colour; what the server may add later has none. */
export const stageOf = ({ status = -1 }: Sheet) =>
  stages[status] ? ([tones[status]!, stages[status]] as const) : undefined;

/** What is decided about: more may be said of a fault all the time. */
export const readOf = ({ code, type, status }: Sheet) => [code, type, status];

export const machineOf = ({ equitmentName, equipmentName }: Sheet) => equitmentName ?? equipmentName ?? '';
export const titleOf = (sheet: Sheet) => `故障【${machineOf(sheet)}】`;

/** Opens what was said about a fault. `isRepairMan` is true for the one who reports it: only they write there. */
export const openConversation = (sheet: Sheet, isRepairMan: boolean) =>
  void push('Demo', { item: sheet, title: titleOf(sheet), isRepairMan });

/** All sheets, and those of each stage. */
export const tabsOf = (
  wanted: number[],
  load: (status: number | undefined, page: number, size: number) => Promise<Page<Sheet>>,
): ListTab<Sheet>[] =>
  [undefined, ...wanted].map((status) => ({
    key: String(status),
    label: status === undefined ? '全部' : stages[status]!,
    load: (_, page, size) => load(status, page, size),
  }));
