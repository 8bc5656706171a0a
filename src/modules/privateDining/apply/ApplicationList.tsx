/*
 * Shows applications in a list with four tabs: the first three hold one status each, the last
 * holds them all. The caller supplies the loading, the opening of a row and the words for an empty
 * list, while the tabs, their order and the look of a card are fixed here. Each tab hands its own
 * status to the caller's load, so filtering and paging happen behind that function.
 */
import { ConciergeBell } from 'lucide-react';
import type { Page } from '@/api/client';
import { EmptyView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { ListScreen } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { Tile } from '@/components/Tile';
import { momentWords } from '@/utils/momentWords';
import type { Application } from '../api';
import { PASSED, REFUSED, WAITING } from '../states';
import { states, timeWords } from './words';

interface ApplicationListProps {
  /** What the tab of those that wait is called. */
  waiting: string;
  /** The tab to open, counted from 0. */
  first?: number;
  /** The applications that stand there; null for all. */
  load: (status: number | null, page: number, size: number) => Promise<Page<Application>>;
  onOpen: (application: Application) => unknown;
  empty: { title: string; text: string };
}

/** Applications for a room by where they stand, for whoever filed them or decides about them. */
export function ApplicationList({ waiting, first = 0, load, onOpen, empty }: ApplicationListProps) {
  // The order counts, since first is an index into it: 0 opens the waiting tab, 3 the one for all.
  // An index outside 0 to 3 finds no tab and leaves firstTab undefined. Labels double as keys, so
  // waiting must differ from the three fixed labels.
  const tabs = [
    { label: waiting, status: WAITING },
    { label: '已通过', status: PASSED },
    { label: '不通过', status: REFUSED },
    { label: '全部', status: null },
  ];
  return (
    <ListScreen<Application>
      rowKey={({ id }) => id}
      firstTab={tabs[first]?.label}
      tabs={tabs.map(({ label, status }) => ({
        key: label,
        label,
        badge: status === WAITING ? 'total' : undefined,
        load: (_, page, size) => load(status, page, size),
      }))}
      empty={<EmptyView {...empty} />}
      row={(application) => (
        <RecordCard
          sign={
            <Face name={application.operatorName}>
              <Tile icon={ConciergeBell} hue="food" size={20} />
            </Face>
          }
          title={`${application.operatorName ?? '--'}的申请`}
          text={timeWords(application)}
          who={`用餐人数：${application.dinnerNumber ?? '--'}`}
          when={momentWords(application.createTime)}
          status={states[application.status]}
          onPress={() => onOpen(application)}
        />
      )}
    />
  );
}
