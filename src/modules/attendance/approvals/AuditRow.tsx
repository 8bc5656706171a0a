/*
 * Draws a row of an approver's list and opens the screen on which its kind is decided. `openAudit`
 * looks the screen up by kind and hands it the item with a title. `AuditRow` calls it on a press
 * unless the caller passes another `onPress`.
 */
import type { ApplicationKind } from '@/api/KQConstants';
import type { AuditItem } from '@/api/kqRecords';
import { openByName } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { whose } from '../applications/application';
import { WorkOrderItem, WorkReturnAuditItem } from '../applications/StampCard';

/** The screens on which approvers decide; `AuditDetail` for the other kinds. */
const screens: Partial<Record<ApplicationKind, string>> = {
  ReturnWork: 'ReturnWorkAuditDetail',
  DayRecord: 'SupplementCheckInDetail',
  OutSign: 'SupplementOutSignDetail',
};

export function openAudit(item: AuditItem) {
  const title = whose(
    item.type === 'ReturnWork'
      ? { operatorName: item.realName, typeName: translate('attendance.return_work_order') }
      : item,
  );
  // A trip has no entry in `screens` and so opens `AuditDetail`; an item without a type opens
  // nothing.
  if (item.type) openByName(screens[item.type] ?? 'AuditDetail', { item, title });
}

interface AuditRowProps {
  item: AuditItem;
  note?: string;
  onPress?: (item: AuditItem) => void;
}

/** A row of an approver's list. */
export const AuditRow = ({ item, note, onPress = openAudit }: AuditRowProps) => {
  // Return work has its own card, which takes neither `note` nor the caller's `onPress`.
  if (item.type === 'ReturnWork') return <WorkReturnAuditItem {...item} onPress={() => openAudit(item)} />;
  return <WorkOrderItem item={item} note={note} onPress={() => onPress(item)} />;
};
