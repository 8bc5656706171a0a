/*
 * Shows what one workbench consists of and offers to edit it. The row passed in the params
 * supplies the id and is handed on to the editor; name, people and widgets are loaded anew and go
 * through `fromConfig`, which has already put the widgets in order. The screen doesn't reload
 * after an edit but closes on the event of the save.
 */
import { Card } from '@/components/Card';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { People } from '@/components/People';
import { useEvent } from '@/events/bus';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { QGApiService } from '../api';
import { WORKBENCH_SAVED } from '../events';
import { WidgetRow } from './WidgetRows';
import { fromConfig } from './workbench';

/** A workbench with its people and its widgets. Once it was changed, the user stands before the list again. */
export default function QGWorkbenchDetail() {
  const { params, back } = useScreen<'QGWorkbenchDetail'>();
  const { workbenchData } = params;
  // The editor is opened from here, so this screen is still listening when the event comes.
  // Without going back it would keep showing the contents from before the edit.
  useEvent(WORKBENCH_SAVED, back);
  // `people.length > 0 &&` yields false for an empty list, where a bare `people.length &&` would
  // pass on a 0 that React draws as text.
  return (
    <RecordDetail
      load={async () => fromConfig(await QGApiService.GetComponentConfigUserInfo({ WorkBenchId: workbenchData.id }))}
      deps={[workbenchData.id]}
      actions={[{ text: '编辑', opens: () => void push('QGWorkbenchAdd', { isEdit: true, workbenchData }) }]}
    >
      {({ name, people, widgets }) => (
        <>
          <Card title="工作台名称">
            <p className="type-15">{name}</p>
          </Card>
          <Card title="可配置人员" note={people.length > 0 && `${people.length} 人`}>
            {people.length ? (
              <div className="max-h-[40vh] overflow-y-auto">
                <People people={people} />
              </div>
            ) : (
              <p className="type-15 text-soft">暂无配置人员</p>
            )}
          </Card>
          <Card title="功能组件">
            <ul className="divide-y divide-line">
              {widgets.map((widget) => (
                <li key={widget.id} className="flex">
                  <WidgetRow widget={widget} />
                </li>
              ))}
            </ul>
          </Card>
        </>
      )}
    </RecordDetail>
  );
}
