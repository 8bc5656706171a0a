import { Plus } from 'lucide-react';
import { Card } from '@/components/Card';
import { Bones, EmptyView, FailedView } from '@/components/EmptyView';
import { ask } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { navigate } from '@/navigation/NavigationService';
import { useHeader } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { QGApiService } from '../api';
import {
  homePageComponentList,
  inOrderOf,
  type PersonalWidgets,
  personalWidgets,
  rearranged,
  type Widget,
} from './personalWidgets';
import { WidgetOrder } from './WidgetRows';

/** The person's own arrangement; until there is one, all widgets, with those of their home first and in its order. */
async function load(): Promise<PersonalWidgets> {
  const own = await personalWidgets.load();
  if (own) return own;
  const all = (await QGApiService.GetComponentInfoList({})) ?? [];
  return { shown: inOrderOf(all, (await homePageComponentList.load()) ?? []), removed: [] };
}

/** Arranges the widgets of one's own home. Every change is kept at once. */
export default function QGWidgetLibraryList() {
  const { data, failed, loading, reload, setData } = useLoad(load);
  const change = async (shown: Widget[], toast: string) => {
    const next = rearranged(data, shown);
    setData(next);
    await personalWidgets.save(next);
    emit(AppEventNames.WIDGET_ORDER_CHANGED);
    ToastUtils.info(toast);
  };
  const remove = async (widget: Widget) => {
    if (!(await ask(`确定要删除组件"${widget.name}"吗？`, { yes: '删除组件', no: '先不删除', danger: true }))) return;
    await change(data?.shown.filter(({ id }) => id !== widget.id) ?? [], '更新成功');
  };
  const add = () =>
    void navigate('QGWidgetSchemeList', {
      selectedWidgets: data?.shown,
      onSelect: (widgets) => void change(widgets, '添加成功'),
    });
  useHeader({ right: { label: '添加组件', icon: Plus, onPress: add, disabled: !data } });

  if (!data) return failed && !loading ? <FailedView error={failed} onRetry={reload} /> : <Bones className="p-3" />;
  if (!data.shown.length) return <EmptyView title="还没有组件" text="点右上角的“+”添加" />;
  return (
    <Page onRefresh={reload}>
      <p className="type-13 px-1 text-soft">长按拖动进行排序</p>
      <Card className="px-4">
        <WidgetOrder widgets={data.shown} onReorder={(widgets) => change(widgets, '排序已保存')} onRemove={remove} />
      </Card>
    </Page>
  );
}
