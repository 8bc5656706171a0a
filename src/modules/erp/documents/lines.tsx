import { CarFront, type LucideIcon, Plane, ReceiptText, Utensils } from 'lucide-react';
import { erpFile } from '@/api/fileGroups';
import type { Cost } from '@/components/claims/CostLine';
import { Tile } from '@/components/Tile';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { isFuel } from '../costs/cost';
import type { ExpenseLine } from '../records';

const icons: Record<string, LucideIcon> = {
  '00100001': CarFront,
  '00100002': Plane,
  '00100003': Utensils,
};

/** A cost as a line shows it: its invoice, or the sign of its type where it has none. */
export function costOf(line: ExpenseLine, applicantId?: string): Cost {
  const [invoice] = line.invoiceDtos ?? [];
  const whose = line.belongerId !== applicantId && line.belongerName;
  return {
    title: line.expenseType,
    amount: line.amount,
    note: [DateUtils.daysWords(line.date, line.endDate), whose, line.city, line.memo].filter(Boolean).join(' · '),
    photo: erpFile(invoice?.url),
    sign: invoice ? undefined : <Tile icon={icons[line.expenseTypeCode] ?? ReceiptText} hue="flow" size={36} />,
    remark: line.isTemporaryTask ? ['lacks', '临时任务'] : line.isError ? ['wrong', '外勤打卡记录异常'] : undefined,
  };
}

/** The same for whoever reads the document, with the way to the trips of its days. */
export const readCost = (line: ExpenseLine, applicantId?: string, decides?: boolean): Cost & { id?: string } => {
  const belongerId = line.belongerId || applicantId;
  return {
    ...costOf(line, applicantId),
    id: line.id,
    onPress: () => void push('ErpExpenseDetail', { preData: line }),
    link:
      // Nobody's trips would be those of whoever reads it.
      !belongerId || line.isTemporaryTask || (isFuel(line) && !decides)
        ? undefined
        : { text: '行程轨迹', onPress: () => void push('ErpTravelPathList', { preData: { ...line, belongerId } }) },
  };
};
