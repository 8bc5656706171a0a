/*
 * Shows a list of widgets stored on the phone and lets its owner add to it, sort it and trim it.
 * Loading for the first time, dragging, removing and adding all end in `keep`, which stores the
 * list and announces it on the event bus. The list on screen is replaced before the store is
 * written, so the display doesn't wait for the phone.
 */
import { Plus } from 'lucide-react';
import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { keptOnPhone } from '@/components/keptOnPhone';
import { Missing } from '@/components/Missing';
import { ask } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { useAsk } from '@/navigation/answers';
import { useHeader } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import { QGApiService } from '../api';
import { personalWidgets, type Widget } from './personalWidgets';
import { WidgetOrder } from './WidgetRows';

/**
 * The event goes out whether or not the list could be stored; the result only tells the caller if
 * a success toast is due.
 */
async function keep(widgets: Widget[]) {
  const isKept = await keptOnPhone(personalWidgets.save(widgets));
  emit(AppEventNames.WIDGET_ORDER_CHANGED);
  return isKept;
}

/** The person's own list; at first it holds the whole catalogue. */
async function load() {
  // Only a missing list leads to the catalogue. An empty array is truthy, so whoever removed the
  // last widget gets an empty list and not the whole catalogue again.
  const own = await personalWidgets.loadSurely();
  if (own) return own;
  const all = await QGApiService.GetComponentInfoList({});
  // The first visit therefore emits the event once before anything was changed. The result is
  // ignored: the catalogue is shown even if it couldn't be stored.
  await keep(all);
  return all;
}

/** Keeps a list of widgets in one's own order; every change is kept at once. The home follows the company, not this list. */
export default function QGWidgetLibraryList() {
  const loaded = useLoad(load);
  const { data, setData } = loaded;
  const change = async (widgets: Widget[], toast: string) => {
    setData(widgets);
    if (await keep(widgets)) ToastUtils.info(toast);
  };
  const remove = async (widget: Widget) => {
    if (!(await ask(told`确定要删除组件"${widget.name}"吗？`, { yes: '删除组件', no: '先不删除', danger: true })))
      return;
    await change(data?.filter(({ id }) => id !== widget.id) ?? [], '更新成功');
  };
  const askWidgets = useAsk('QGWidgetSchemeList', (widgets) => change(widgets, '添加成功'));
  const add = () => askWidgets({ selectedWidgets: data });
  // The answer replaces the whole list, so adding waits until the present list is there to be
  // passed along. An empty list is enough.
  useHeader({ right: { label: '添加组件', icon: Plus, onPress: add, disabled: !data } });

  if (!data?.length) return <Missing of={loaded} empty={<EmptyView title="还没有组件" text="点右上角的“+”添加" />} />;
  return (
    <Page>
      <p className="type-15 rounded-m bg-picked px-4 py-3">这是您自己的清单。首页显示哪些组件，由公司安排。</p>
      <p className="type-13 px-1 text-soft">长按拖动进行排序</p>
      <Card className="px-4">
        <WidgetOrder widgets={data} onReorder={(widgets) => change(widgets, '排序已保存')} onRemove={remove} />
      </Card>
    </Page>
  );
}
