/*
 * Lets the user tick rows of the catalogue and hands back the ticked widgets in the order in which
 * they were chosen. The choice starts with what the caller passed in, each press runs through
 * `toggled`, and saving answers with the choice as it stands.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { Missing } from '@/components/Missing';
import { Page } from '@/components/Page';
import { Tick } from '@/components/Tick';
import { useLoad } from '@/components/useLoad';
import { useAnswer } from '@/navigation/answers';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { QGApiService } from '../api';
import { WidgetRow } from './WidgetRows';
import { toggled } from './workbench';

/** Chooses widgets; those chosen before keep their order, new ones come behind them. */
export default function QGWidgetSchemeList() {
  const { params } = useScreen<'QGWidgetSchemeList'>();
  const answer = useAnswer<'QGWidgetSchemeList'>();
  const catalogue = useLoad(() => QGApiService.GetComponentInfoList({}));
  const { data } = catalogue;
  // Whole widgets are held here, not just ids. One that the catalogue doesn't list has no row to
  // untick, but it stays in the choice and is handed back as it came.
  const [chosen, setChosen] = useState(params.selectedWidgets ?? []);
  const save = () => {
    answer(chosen);
    ToastUtils.info('保存成功');
  };
  // An empty choice may be saved only if something was chosen before: unticking both of 2 widgets
  // is a change worth handing back, while none before and none now is not.
  useHeader({
    right: { label: '保存', onPress: save, disabled: !data || !(chosen.length || params.selectedWidgets?.length) },
  });
  if (!data?.length) return <Missing of={catalogue} empty="还没有组件" />;
  return (
    <Page>
      <Card className="divide-y divide-line overflow-hidden">
        {data.map((widget) => {
          const checked = chosen.some(({ id }) => id === widget.id);
          return (
            <button
              key={widget.id}
              type="button"
              role="checkbox"
              aria-checked={checked}
              onClick={() => setChosen(toggled(chosen, widget))}
              className={`flex w-full px-4 ${checked ? 'bg-picked' : ''}`}
            >
              <WidgetRow widget={widget}>
                <Tick checked={checked} />
              </WidgetRow>
            </button>
          );
        })}
      </Card>
    </Page>
  );
}
