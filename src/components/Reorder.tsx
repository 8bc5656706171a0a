import {
  closestCenter,
  DndContext,
  type DragOverEvent,
  KeyboardSensor,
  MouseSensor,
  TouchSensor,
  useSensor,
  useSensors,
} from '@dnd-kit/core';
import { arrayMove, SortableContext, sortableKeyboardCoordinates, useSortable } from '@dnd-kit/sortable';
import { CSS } from '@dnd-kit/utilities';
import { type ReactNode, useRef } from 'react';
import { useOwnMoves } from './useOwnMoves';

/** What a screen reader says while a thing is moved. */
const spoken = {
  screenReaderInstructions: { draggable: '按空格键拿起，用方向键移动，再按空格键放下' },
  announcements: {
    onDragStart: () => '已拿起',
    onDragOver: ({ over }: DragOverEvent) => (over ? `第 ${over.data.current?.sortable.index + 1} 个` : undefined),
    onDragEnd: () => '已放下',
    onDragCancel: () => '已取消',
  },
};

interface ReorderProps<Row> {
  rows: Row[];
  rowKey: (row: Row) => string;
  /** Gets the rows in their new order. */
  onReorder: (rows: Row[]) => void;
  onStart?: () => void;
  /** Things are held by a handle: touching it is enough, where a whole thing has to be held for a moment. */
  byHandle?: boolean;
  children: ReactNode;
}

/** Lets the user put things in another order: held and dragged, or by the keyboard. Each of them calls `useReorder`. */
export function Reorder<Row>({ rows, rowKey, onReorder, onStart, byHandle, children }: ReorderProps<Row>) {
  const keys = rows.map(rowKey);
  const isDragging = useRef(false);
  const box = useOwnMoves(() => isDragging.current);
  const sensors = useSensors(
    useSensor(MouseSensor, { activationConstraint: { distance: 6 } }),
    useSensor(TouchSensor, { activationConstraint: byHandle ? { distance: 4 } : { delay: 250, tolerance: 8 } }),
    useSensor(KeyboardSensor, {
      coordinateGetter: sortableKeyboardCoordinates,
      keyboardCodes: { start: ['Space'], end: ['Space', 'Enter'], cancel: ['Escape'] },
    }),
  );
  return (
    <DndContext
      sensors={sensors}
      accessibility={spoken}
      collisionDetection={closestCenter}
      onDragStart={() => {
        isDragging.current = true;
        onStart?.();
      }}
      onDragCancel={() => {
        isDragging.current = false;
      }}
      onDragEnd={({ active, over }) => {
        isDragging.current = false;
        if (over && over.id !== active.id)
          onReorder(arrayMove(rows, keys.indexOf(String(active.id)), keys.indexOf(String(over.id))));
      }}
    >
      <div ref={box} className="contents">
        <SortableContext items={keys}>{children}</SortableContext>
      </div>
    </DndContext>
  );
}

/** What a thing in a `Reorder` puts on its element, and on the part by which it is held. */
export function useReorder(key: string) {
  const { attributes, listeners, setNodeRef, transform, transition, isDragging } = useSortable({ id: key });
  return {
    isDragging,
    element: { ref: setNodeRef, style: { transform: CSS.Translate.toString(transform), transition } },
    grip: { ...attributes, ...listeners },
  };
}
