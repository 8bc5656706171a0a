/*
 * Draws generated rows through `PagedList` in a layer that fills the window and scrolls by itself;
 * the rows come from memory, so no request for them disturbs the measurement.
 */
import { Card } from '@/components/Card';
import { Face } from '@/components/Face';
import { PagedList, wholeList } from '@/components/list/PagedList';
import { show } from '@/components/overlay/overlay';
import { Status } from '@/components/Status';

/**
 * Index 0 gives id "1" and index 999 id "1000", so the ids that `rowKey` returns stay unique.
 */
const rows = Array.from({ length: 1000 }, (_, index) => ({ id: String(index + 1), name: `第 ${index + 1} 行` }));
const rowKey = (row: { id: string }) => row.id;

const Rows = () => {
  return (
    <main className="fixed inset-0 overflow-y-auto bg-page p-3">
      <PagedList
        list={wholeList(rows)}
        rowKey={rowKey}
        row={(row) => (
          <Card className="flex items-center gap-3 p-3">
            <Face name={row.name} />
            <span className="type-15 flex-1">{row.name}</span>
            <Status tone="waiting">待审批</Status>
          </Card>
        )}
      />
    </main>
  );
};

/** Lays a list of 1,000 rows over the screens, for measuring how it scrolls. */
export const showRows = () => void show(() => <Rows />);
