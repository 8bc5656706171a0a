import { type PointerEvent, type Ref, useImperativeHandle, useRef } from 'react';

export interface Signature {
  clear: () => void;
  isEmpty: () => boolean;
  /** The drawing on white. */
  picture: (type: 'image/jpeg' | 'image/png') => Promise<File>;
}

interface SignaturePadProps {
  ref: Ref<Signature>;
  /** The first stroke has begun, or everything was wiped away. */
  onEmpty?: (isEmpty: boolean) => void;
  className?: string;
}

const [THIN, THICK] = [4, 8];

/** A white field to sign on: the faster the finger, the thinner the line. */
export function SignaturePad({ ref, onEmpty, className = '' }: SignaturePadProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const pen = useRef({
    finger: undefined as number | undefined,
    empty: true,
    x: 0,
    y: 0,
    middleX: 0,
    middleY: 0,
    width: THICK,
  });

  const wipe = () => {
    const field = canvas.current!;
    field.width = field.clientWidth * devicePixelRatio;
    field.height = field.clientHeight * devicePixelRatio;
    const paper = field.getContext('2d')!;
    paper.fillStyle = 'white';
    paper.fillRect(0, 0, field.width, field.height);
    paper.fillStyle = 'black';
    paper.lineCap = 'round';
  };
  useImperativeHandle(ref, () => ({
    clear() {
      wipe();
      pen.current.empty = true;
      onEmpty?.(true);
    },
    isEmpty: () => pen.current.empty,
    picture: (type) =>
      new Promise((resolve, reject) => {
        canvas.current!.toBlob(
          (blob) => (blob ? resolve(new File([blob], `${Date.now()}.${type.slice(6)}`, { type })) : reject()),
          type,
          0.9,
        );
      }),
  }));

  /** Where the finger is on the canvas. The event's offset holds also when the page has turned the field. */
  const place = ({ nativeEvent, currentTarget: field }: PointerEvent<HTMLCanvasElement>) => ({
    x: (nativeEvent.offsetX / field.clientWidth) * field.width,
    y: (nativeEvent.offsetY / field.clientHeight) * field.height,
  });
  const start = (event: PointerEvent<HTMLCanvasElement>) => {
    // A palm that comes to rest beside the finger isn't writing.
    if (pen.current.finger !== undefined) return;
    event.currentTarget.setPointerCapture(event.pointerId);
    if (pen.current.empty) {
      wipe();
      onEmpty?.(false);
    }
    const { x, y } = place(event);
    pen.current = { finger: event.pointerId, empty: false, x, y, middleX: x, middleY: y, width: THICK };
    // Many names hold a dot: a finger that only taps leaves one.
    const paper = event.currentTarget.getContext('2d')!;
    paper.beginPath();
    paper.arc(x, y, (THICK / 2) * devicePixelRatio, 0, 2 * Math.PI);
    paper.fill();
  };
  const move = (event: PointerEvent<HTMLCanvasElement>) => {
    const { finger, x, y, middleX, middleY, width } = pen.current;
    if (event.pointerId !== finger) return;
    const next = place(event);
    const way = Math.hypot(next.x - x, next.y - y) / devicePixelRatio;
    const middle = { middleX: (x + next.x) / 2, middleY: (y + next.y) / 2 };
    const nextWidth = width * 0.7 + Math.max(THIN, THICK - way / 4) * 0.3;
    const paper = event.currentTarget.getContext('2d')!;
    paper.lineWidth = nextWidth * devicePixelRatio;
    paper.beginPath();
    paper.moveTo(middleX, middleY);
    paper.quadraticCurveTo(x, y, middle.middleX, middle.middleY);
    paper.stroke();
    pen.current = { finger, empty: false, ...next, ...middle, width: nextWidth };
  };
  const lift = ({ pointerId }: PointerEvent) => {
    if (pointerId === pen.current.finger) pen.current.finger = undefined;
  };
  return (
    <canvas
      ref={canvas}
      role="img"
      aria-label="签名区域"
      onPointerDown={start}
      onPointerMove={move}
      onPointerUp={lift}
      onPointerCancel={lift}
      className={`touch-none bg-card ${className}`}
    />
  );
}
