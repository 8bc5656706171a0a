/*
 * Draws widgets for the screens around them, from a bare preview to a list that can be sorted. The
 * parts nest: `WidgetOrder` makes a `Movable` of each widget, which holds a `WidgetRow`, which
 * holds a `WidgetPicture`. None of them keeps the list itself. Moves and removals are reported
 * through callbacks, and the caller has to pass the changed `widgets` back in.
 */
import { GripVertical, LayoutDashboard, Trash2 } from 'lucide-react';
import type { ReactNode } from 'react';
import { IconKey } from '@/components/IconKey';
import { ShiftGuard } from '@/components/list/ShiftGuard';
import { MyImage } from '@/components/MyImage';
import { Reorder, useReorder } from '@/components/Reorder';
import { AppConfig } from '@/config/AppConfig';
import { told } from '@/utils/told';
import type { Widget } from './personalWidgets';

/** A widget's preview, as large as its class says. */
export const WidgetPicture = ({ widget, className }: { widget: Widget; className: string }) => (
  <MyImage
    source={widget.imageUrl ? AppConfig.BASE_URL + widget.imageUrl : undefined}
    className={`${className} object-cover`}
    fallback={
      <span className={`${className} tint hue-flow grid place-items-center`}>
        <LayoutDashboard className="box-20" />
      </span>
    }
  />
);

/** One widget: its picture and its name. */
export const WidgetRow = ({ widget, children }: { widget: Widget; children?: ReactNode }) => (
  <span className="flex min-h-14 min-w-0 flex-1 items-center gap-3 py-2 text-left">
    <WidgetPicture widget={widget} className="box-40 rounded-s border border-line" />
    <span className="type-15 min-w-0 flex-1">{widget.name}</span>
    {children}
  </span>
);

/**
 * `onReorder` gets the complete list in its new order, while `onRemove` gets just the one widget
 * and leaves it to the caller to ask first and to take it out.
 */
interface WidgetOrderProps {
  widgets: Widget[];
  onReorder: (widgets: Widget[]) => void;
  onRemove: (widget: Widget) => void;
}

/** Widgets to be put in order by dragging, and to be taken away. */
export const WidgetOrder = ({ widgets, onReorder, onRemove }: WidgetOrderProps) => (
  <Reorder rows={widgets} rowKey={({ id }) => id} onReorder={onReorder}>
    <ShiftGuard as="ul" className="divide-y divide-line">
      {widgets.map((widget) => (
        <Movable key={widget.id} widget={widget} onRemove={() => onRemove(widget)} />
      ))}
    </ShiftGuard>
  </Reorder>
);

/**
 * A component per row is needed because `useReorder` is a hook and can't be called inside the
 * `map` of the list. The bin stands outside the button that carries the grip, so pressing it
 * doesn't start a drag.
 */
const Movable = ({ widget, onRemove }: { widget: Widget; onRemove: () => void }) => {
  // This must be the same id that `rowKey` gives in `WidgetOrder`, as it is what links the row to
  // its place in the list.
  const { element, grip, isDragging } = useReorder(widget.id);
  // Dragging starts with a long press, on which a phone would otherwise select the text or open
  // its own menu; `select-none` and the callout rule prevent that. The dragged row is raised by
  // `z-10` to pass over its neighbours, and its own background keeps them from showing through.
  return (
    <li {...element} className={`flex items-center bg-card ${isDragging ? 'relative z-10 rounded-m shadow-card' : ''}`}>
      <button
        type="button"
        {...grip}
        aria-label={told`移动${widget.name}`}
        className="flex min-w-0 flex-1 touch-manipulation items-center gap-1 select-none [-webkit-touch-callout:none]"
      >
        <GripVertical className="box-20 -ml-1 text-mute" />
        <WidgetRow widget={widget} />
      </button>
      <IconKey small icon={Trash2} label={told`移除${widget.name}`} onPress={onRemove} className="-mr-2 text-alert" />
    </li>
  );
};
