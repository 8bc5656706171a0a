import type { ReactNode } from 'react';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { DateUtils } from '@/utils/DateUtils';
import { type LiaisonSheet, LLApiService } from './api';
import { ACCEPTED, stateOf } from './states';

/** The tabs with what each asks for; 5 means every state. */
const tabs = [
  ['全部任务', 5],
  ['未处理', 0],
  ['开发驳回', 1],
  ['不通过', 2],
  ['待审核', 3],
  ['已受理', ACCEPTED],
] as const;

interface SheetListProps {
  /** The place of the tab that is shown first. */
  index?: number;
  onOpen: (sheet: LiaisonSheet) => void;
}

/** The liaison sheets by their state, as development and the business staff see them. */
export const SheetList = ({ index = 0, onOpen }: SheetListProps) => (
  <ListScreen<LiaisonSheet>
    tabs={tabs.map(([label, Status]) => ({
      key: label,
      label,
      load: (_, page, size) => LLApiService.GetAllPagingBasicToDev({ Status }, page, size),
    }))}
    firstTab={tabs[index]?.[0]}
    size={10}
    empty={<EmptyView title="没有联络单" text="客户提出的需求和问题会出现在这里" />}
    rowKey={({ liaisonId }) => liaisonId}
    row={(sheet) => (
      <SheetCard sheet={sheet} state={stateOf(sheet)} onPress={() => onOpen(sheet)}>
        {sheet.status === ACCEPTED && (
          <span className="type-13 block">
            指派人员：{sheet.assignToNameList?.join(',') || '--'} · 预计工时：{sheet.workTime ?? '--'}小时
          </span>
        )}
      </SheetCard>
    )}
  />
);

interface SheetCardProps {
  sheet: LiaisonSheet;
  state: ReturnType<typeof stateOf>;
  onPress: () => void;
  /** What else the staff see of it. */
  children?: ReactNode;
}

export const SheetCard = ({ sheet, state, onPress, children }: SheetCardProps) => {
  const { title, companyName, code, createTime } = sheet;
  return (
    <RecordCard
      title={title}
      status={state}
      text={
        <>
          {companyName}
          {children}
        </>
      }
      who={code}
      when={DateUtils.dayWords(createTime)}
      onPress={onPress}
    />
  );
};
