/*
 * Draws the common frame of the sign-in screens: a grid of coloured signs around the logo, and
 * below it a sheet with title, fields and footer links. The caller passes the fields as children
 * inside one form, whose own submit is suppressed, so sending is up to the caller's fields and
 * buttons. The layout depends on the window's height, the font scale and the height of the
 * keyboard, which pads the sheet's lower edge.
 */
import {
  BusFront,
  Calendar,
  Car,
  Coffee,
  Factory,
  Fingerprint,
  GraduationCap,
  Handshake,
  type LucideIcon,
  Megaphone,
  Package,
  ReceiptText,
  Stamp,
  Trophy,
  Wallet,
  X,
} from 'lucide-react';
import type { ReactNode } from 'react';
import { AppConfig } from '@/config/AppConfig';

/** What the application is for, around its own sign. */
const signs: (readonly [LucideIcon, hue: string] | undefined)[] = [
  [GraduationCap, 'hue-learn'],
  [Calendar, 'hue-time'],
  [BusFront, 'hue-site'],
  [Stamp, 'hue-flow'],
  [Coffee, 'hue-food'],
  [Package, 'hue-make'],
  [Wallet, 'hue-people'],
  undefined,
  [Handshake, 'hue-sales'],
  [Fingerprint, 'hue-time'],
  [Car, 'hue-site'],
  [Megaphone, 'hue-learn'],
  [Factory, 'hue-make'],
  [ReceiptText, 'hue-flow'],
  [Trophy, 'hue-time'],
];

/**
 * The size and the rounding come from the caller: large in the middle of the signs, small beside
 * the title where the signs are hidden.
 */
const Logo = ({ className }: { className: string }) => (
  <svg viewBox="0 0 64 64" className={`flex-none bg-action ${className}`} aria-hidden="true">
    <path d="M18 19l14 27 14-27" fill="none" stroke="var(--color-on-action)" strokeWidth="7" strokeLinecap="round" />
  </svg>
);

/**
 * The strip shrinks as the font grows, which leaves room for the larger text below. With a window
 * 844 px high it takes about 262 px at scale 1 and about 201 px at scale 1.3. What doesn't fit is
 * cut off evenly above and below, since the grid is centred.
 */
const Signs = () => (
  <div
    aria-hidden
    className="flex h-[calc(31dvh/var(--font-scale))] max-h-[262px] flex-none items-center justify-center overflow-hidden low:hidden"
  >
    <div className="grid flex-none grid-cols-5 gap-x-[22px] gap-y-4">
      {signs.map((sign, index) => {
        // The gap in the list is at index 7, the middle of three rows of five. The logo is 86 px
        // wide where a sign has 70, and its negative margin takes 8 px off each side at a 16 px
        // root size, so the grid keeps its columns.
        if (!sign) return <Logo key={index} className="-m-2 size-[86px] rounded-[22px] shadow-card" />;
        const [Icon, hue] = sign;
        // True for indexes 6 to 8, the middle row without its two ends. As 7 is the logo, just its
        // two neighbours are drawn at full strength and the other signs at half.
        const near = Math.floor(index / 5) === 1 && index % 5 !== 4 && index % 5 !== 0;
        return (
          <span
            key={index}
            className={`tint tile grid size-[70px] place-items-center rounded-l ${hue} ${near ? '' : 'opacity-50'}`}
          >
            <Icon className="size-1/2" />
          </span>
        );
      })}
    </div>
  </div>
);

/**
 * Without onClose there is no cross, and the title of the low layout isn't moved aside for it.
 */
interface DoorProps {
  title: string;
  children: ReactNode;
  /** Draws a cross at the upper left. */
  onClose?: () => void;
  footer: ReactNode;
}

/**
 * What the ways of signing in look like: the signs above, a white sheet with the way below. Where there is little
 * height the signs go, so that the fields and the key stay in view.
 */
export const Door = ({ title, children, onClose, footer }: DoorProps) => (
  <main className="wide sides-0 relative flex flex-1 flex-col overflow-y-auto">
    <Signs />
    {onClose && (
      <button
        type="button"
        aria-label="关闭"
        onClick={onClose}
        className="absolute top-[env(safe-area-inset-top)] left-[calc(4px+env(safe-area-inset-left))] grid min-h-12 min-w-12 place-items-center"
      >
        <X className="box-24" />
      </button>
    )}
    <div className="flex flex-auto flex-col gap-3 rounded-t-l bg-card wide sides-6 pt-8 pb-[calc(16px+env(safe-area-inset-bottom)+var(--keyboard,0px))] low:gap-2 low:rounded-none low:pt-[calc(8px+env(safe-area-inset-top))]">
      <header className={`mb-4 low:mb-0 low:flex low:items-center low:gap-3 ${onClose ? 'low:pl-8' : ''}`}>
        <Logo className="box-44 hidden rounded-m shadow-edge low:block" />
        <h1 className="type-28 font-semibold low:type-22">{title}</h1>
        <p className="type-15 text-soft low:hidden">{AppConfig.displayName} · 员工移动办公</p>
      </header>
      {/* Password managers look for a form. The fields say themselves what their keys do. */}
      <form className="contents" onSubmit={(event) => event.preventDefault()}>
        {children}
      </form>
      <footer className="type-15 mt-auto flex flex-wrap justify-center gap-x-6 pt-6 text-link low:pt-0">
        {footer}
      </footer>
    </div>
  </main>
);

/**
 * The result of onPress is dropped, so it may return a promise that nobody waits for here.
 */
export const DoorLink = ({ text, onPress }: { text: string; onPress: () => unknown }) => (
  <button type="button" onClick={() => void onPress()} className="min-h-11 text-link active:opacity-60">
    {text}
  </button>
);
