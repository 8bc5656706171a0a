/*
 * Lists the workbenches, searchable, and leads from each card to its detail, its editor or its
 * removal. The detail and the editor get the whole row as `workbenchData`, but take only its id to
 * load the contents. Removal is described once as a deed, and the list binds it to a row when it
 * draws the card. New workbenches are started from the footer.
 */
import { Pencil, Trash2 } from 'lucide-react';
import { Card } from '@/components/Card';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { Status } from '@/components/Status';
import type { Deed } from '@/components/useDeed';
import { push } from '@/navigation/NavigationService';
import { momentWords } from '@/utils/momentWords';
import { told } from '@/utils/told';
import { QGApiService, type WorkBenchInfo } from '../api';

/**
 * Holds only the parts of a removal: the question, the request and the toast. `deed(remove)` in
 * the row turns them into the handler that a card calls without arguments.
 */
const remove: Deed<WorkBenchInfo> = {
  asks: ({ name }) => ask(told`是否确认删除【${name}】？`, { yes: '删除工作台', no: '先不删除', danger: true }),
  // The endpoint takes a list of ids, so the single one is wrapped.
  send: ({ id }) => QGApiService.DeleteWorkBench({ idList: [id] }),
  toast: '删除成功',
};

/** The workbenches that administrators have composed. */
export default function QGWorkbenchConfigScreen() {
  // The footer is drawn even without an answer; then the count is missing but a workbench can
  // still be made. Where the server gives no total, the rows at hand are counted. A total of 0 is
  // kept, since `??` only replaces null and undefined.
  return (
    <ListScreen<WorkBenchInfo>
      load={async ({ search }) => QGApiService.GetWorkBenchInfoList({ SearchKey: search })}
      empty="还没有工作台"
      rowKey={({ id }) => id}
      search={{ placeholder: '搜索工作台名称或 ID', typing: true }}
      row={(workbench, deed) => <WorkbenchCard workbench={workbench} onRemove={deed(remove)} />}
      footer={(answer) => (
        <>
          {answer && <span className="type-13 px-1 text-soft">共 {answer.total ?? answer.rows.length} 条记录</span>}
          <NorBtn text="新建工作台" className="flex-1" opens={() => void push('QGWorkbenchAdd', { isEdit: false })} />
        </>
      )}
    />
  );
}

/**
 * The large button and the two icon buttons stand side by side, because a button may not contain
 * another one. A press on the pencil or the bin thus doesn't open the detail as well. Both icons
 * carry the workbench's name in their labels, which tells the cards apart for a screen reader.
 */
const WorkbenchCard = ({ workbench, onRemove }: { workbench: WorkBenchInfo; onRemove: () => Promise<void> }) => {
  // A time for which `momentWords` gives nothing is shown as `--`, so the line keeps its place.
  const { name, code, createTime, updateTime } = workbench;
  return (
    <Card className="flex items-stretch">
      <button
        type="button"
        onClick={() => void push('QGWorkbenchDetail', { workbenchData: workbench })}
        className="min-w-0 flex-1 p-3 text-left active:opacity-60"
      >
        <span className="mb-1 flex flex-wrap items-center gap-2">
          <strong className="type-17 font-semibold">{name}</strong>
          <Status tone="done">已启用</Status>
        </span>
        <span className="type-13 block text-soft">编码: {code}</span>
        <span className="type-13 block text-mute">创建: {momentWords(createTime) || '--'}</span>
        <span className="type-13 block text-mute">更新: {momentWords(updateTime) || '--'}</span>
      </button>
      <div className="flex flex-none flex-col justify-around">
        <button
          type="button"
          aria-label={told`编辑${name}`}
          onClick={() => void push('QGWorkbenchAdd', { isEdit: true, workbenchData: workbench })}
          className="grid min-h-11 min-w-12 place-items-center text-link"
        >
          <Pencil className="box-20" />
        </button>
        <button
          type="button"
          aria-label={told`删除${name}`}
          onClick={() => void onRemove()}
          className="grid min-h-11 min-w-12 place-items-center text-alert"
        >
          <Trash2 className="box-20" />
        </button>
      </div>
    </Card>
  );
};
