/*
 * Arranges the chosen shortcuts, the sales figures for a month or a year, and the card with
 * calendar and followed customers. It holds no state: data, failures and callbacks all arrive from
 * the parent, and the parent decides which period is shown. Each card deals with its own failure,
 * so the others stay usable.
 */
import { Card } from '@/components/Card';
import { RetryRow } from '@/components/EmptyView';
import { Figure, Figures } from '@/components/Figure';
import { Segments } from '@/components/Segments';
import { MenuGrid, MenuTile } from '@/menus/MenuTile';
import type { WorkCalendarState } from '../plans/calendar/useWorkCalendar';
import type { SalesTarget } from './api';
import { type Metric, metrics } from './metrics';
import { PersonalWorkCard } from './PersonalWorkCard';
import type { Shortcuts } from './shortcuts';
import type { FollowCustomers } from './sources';

/**
 * `loading`, `failed` and `data` are read separately. Having no data means "nothing there" only
 * when nothing is loading and nothing has failed, which is the test the figures card makes before
 * it says so.
 */
interface Loaded<Data> {
  data?: Data | null;
  loading: boolean;
  failed?: Error;
  reload: () => Promise<void>;
}
interface CustomerFollowProps {
  shortcuts: Shortcuts;
  onEditShortcuts: () => void;
  target: Loaded<SalesTarget>;
  /** 1 the year, 2 the month. */
  targetType: 1 | 2;
  /**
   * Reports the wish only; the segment marked as chosen is whatever `targetType` the parent passes
   * in.
   */
  onTargetTypeChange: (type: 1 | 2) => void;
  calendar: WorkCalendarState;
  follow: FollowCustomers;
  onMatchCustomers: () => void;
}

/** The customers' side of the workbench: where to, how sales go, and what is on today. */
export const CustomerFollow = (props: CustomerFollowProps) => {
  // For the shortcuts a failure goes before the words for an empty list, so missing permissions
  // aren't mistaken for having no entries. Tiles already selected stay visible above the retry
  // row, and the loading words appear only while there are none.
  const { shortcuts, target, targetType, calendar, follow } = props;
  // Without a target the figures are worked out from an empty object, so this needs no separate
  // path for loading or failure; the retry row and the empty words are added below them.
  const shown: Metric[] = metrics(target.data ?? {});
  return (
    <>
      {/* The dark band scrolls away under the first card. */}
      <div className="wide -mb-15 h-16 flex-none bg-ink" />
      <div className="flex flex-1 flex-col gap-2 px-3">
        <Card title="快捷入口" more={{ label: '更多', onPress: props.onEditShortcuts }} className="px-4 pt-4 pb-2">
          <div className="-mx-2">
            <MenuGrid>
              {shortcuts.selected.map((entry) => (
                <MenuTile key={entry.name} entry={entry} />
              ))}
            </MenuGrid>
          </div>
          {shortcuts.failed ? (
            <RetryRow error={shortcuts.failed} text="权限加载失败，点击重试" onRetry={shortcuts.reload} />
          ) : (
            !shortcuts.selected.length && (
              <p className="type-15 py-3 text-soft">{shortcuts.loading ? '正在加载入口…' : '暂无可用入口'}</p>
            )
          )}
        </Card>
        <Card
          title="数据概览"
          extra={
            <Segments
              choices={[
                [2, '本月'],
                [1, '本年'],
              ]}
              value={targetType}
              onChange={props.onTargetTypeChange}
            />
          }
        >
          <Figures>
            {shown.map(({ label, value, unit }) => (
              <Figure key={label} label={label} value={value} unit={unit} />
            ))}
          </Figures>
          {target.failed && <RetryRow error={target.failed} text="没有加载出来，点击重试" onRetry={target.reload} />}
          {!target.loading && !target.failed && !target.data && <p className="type-15 mt-2 text-soft">暂无数据</p>}
        </Card>
        <PersonalWorkCard calendar={calendar} follow={follow} onMatchCustomers={props.onMatchCustomers} />
      </div>
    </>
  );
};
