import { Ellipsis, EllipsisVertical, ExternalLink, House, type LucideIcon, RotateCw, Undo2, X } from 'lucide-react';
import { type PointerEvent, useEffect, useRef, useState } from 'react';
import { Sheet } from '@/components/overlay/Sheet';
import { pressBack, useBackCloses } from '@/navigation/history';
import { push } from '@/navigation/NavigationService';
import { useOnFocus, useScreen } from '@/navigation/useScreen';

/** How long the button stays whole before it withdraws to the edge, and how far a finger moves until it drags it. */
const REST = 4000;
const JITTER = 6;

interface ControlProps {
  title?: string;
  url?: URL;
  onReload: () => void;
}

/**
 * The way out of a page that has the whole window: a button that can be dragged to either side. Left alone it becomes
 * a slim handle; a tap pulls that out again, and a tap on the button opens the menu.
 */
export function FloatingControl({ title = '网页', url, onReload }: ControlProps) {
  const { back } = useScreen<'ImmersiveWebViewBrowser'>();
  const [form, setForm] = useState<'whole' | 'docked' | 'pulled'>('whole');
  const [open, setOpen] = useState(false);
  const [spot, setSpot] = useState({ side: 'right', top: 72 });
  const [drag, setDrag] = useState<{ x: number; y: number }>();
  const start = useRef<{ x: number; y: number }>(undefined);
  useOnFocus(() => () => setOpen(false));
  useBackCloses(form === 'pulled' && !open, () => setForm('docked'));
  useEffect(() => {
    if (form === 'docked' || open || drag) return;
    const timer = setTimeout(() => setForm('docked'), REST);
    return () => clearTimeout(timer);
  }, [form, open, drag]);

  const finger = ({ clientX: x, clientY: y }: PointerEvent) => ({ x, y });
  const move = (event: PointerEvent) => {
    const { x, y } = finger(event);
    if (!start.current) return;
    if (drag || Math.hypot(x - start.current.x, y - start.current.y) > JITTER) setDrag({ x, y });
  };
  const drop = () => {
    start.current = undefined;
    if (!drag) return;
    const top = Math.min(Math.max((drag.y / innerHeight) * 100, 10), 90);
    setSpot({ side: drag.x < innerWidth / 2 ? 'left' : 'right', top });
    // The click that ends the drag comes first.
    setTimeout(() => setDrag(undefined));
  };
  const press = () => {
    if (drag) return;
    if (form === 'docked') setForm('pulled');
    else setOpen(true);
  };

  const docked = form === 'docked' && !drag;
  const look = docked
    ? `h-12 w-5 bg-card/72 ${spot.side === 'left' ? 'rounded-r-m' : 'rounded-l-m'}`
    : 'size-12 rounded-full border border-line bg-card/90 shadow-card';
  const at = drag
    ? { left: drag.x - 24, top: drag.y - 24 }
    : {
        [spot.side]: `calc(${docked ? 0 : 12}px + env(safe-area-inset-${spot.side}))`,
        top: `calc(${spot.top}% - 24px)`,
      };
  const Dots = docked ? EllipsisVertical : Ellipsis;
  const choose = (action: () => unknown) => () => {
    setOpen(false);
    setForm('docked');
    action();
  };
  // The open menu is an entry of the browser's history too: it has to be gone before the page can go back.
  const pageBack = () => addEventListener('popstate', pressBack, { once: true });
  return (
    <>
      <h1 className="sr-only">{title}</h1>
      <button
        type="button"
        aria-label="返回和更多"
        style={at}
        onPointerDown={(event) => {
          start.current = finger(event);
          event.currentTarget.setPointerCapture(event.pointerId);
        }}
        onPointerMove={move}
        onPointerUp={drop}
        onPointerCancel={drop}
        onClick={press}
        className={`fixed z-10 grid touch-none place-items-center text-ink ${look}`}
      >
        <Dots aria-hidden className="box-20" />
      </button>
      <Sheet visible={open} title={title} onClose={() => setOpen(false)}>
        <div className="divide-y divide-line px-4">
          <Row icon={Undo2} label="后退一页" onPress={choose(pageBack)} />
          <Row icon={RotateCw} label="重新加载" onPress={choose(onReload)} />
          {url && <Row icon={ExternalLink} label="在新标签页打开" onPress={choose(() => openTab(url))} />}
          <Row icon={House} label="回到首页" onPress={choose(() => push('TabScreen', { screen: 'Home' }))} />
          <Row icon={X} label="关闭网页" danger onPress={choose(back)} />
        </div>
      </Sheet>
    </>
  );
}

const openTab = (url: URL) => window.open(url, '_blank', 'noreferrer');

const Row = (props: { icon: LucideIcon; label: string; danger?: boolean; onPress: () => void }) => (
  <button
    type="button"
    onClick={props.onPress}
    className={`type-15 flex min-h-13 w-full items-center gap-3 text-left active:opacity-60 ${props.danger ? 'text-alert' : ''}`}
  >
    <props.icon aria-hidden className="box-24" />
    {props.label}
  </button>
);
