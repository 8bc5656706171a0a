import { ALargeSmall, RotateCcwSquare } from 'lucide-react';
import { type CSSProperties, type ReactNode, useEffect, useState } from 'react';
import { create } from 'zustand';
import type { HeaderButton } from '@/navigation/useScreen';
import { canTurnScreen, freeScreen, turnScreen } from '@/platform/orientation';
import { setting } from '@/platform/store';
import { useAuth } from '@/session/AuthContext';
import { ToastUtils } from '@/utils/toast';

const kept = setting('approvalWorkbench.largeFont', 'device', false);
/** Whoever decides all day may read the workbench in larger letters than the rest. */
const useLargeFont = create<boolean>(() => kept.get());
const LARGER = 1.16;

/** Draws a screen of the workbench in the letters chosen for it. */
export const WorkbenchText = ({ children }: { children: ReactNode }) => {
  const isLarge = useLargeFont();
  const scale = useAuth(({ elderMode, fontScale }) => (elderMode ? 2 : fontScale || 1));
  const style = isLarge ? ({ '--font-scale': scale * LARGER } as CSSProperties) : undefined;
  return (
    <div className="contents" style={style}>
      {children}
    </div>
  );
};

/** How many open screens could turn the phone: the last one that closes gives it back. */
let open = 0;

/** The head's keys for larger letters and, where the phone allows it, for turning the screen. */
export function useDisplayButtons(): (HeaderButton | false)[] {
  const isLarge = useLargeFont();
  const [isWide, setWide] = useState(() => innerWidth > innerHeight);
  useEffect(() => {
    const look = () => setWide(innerWidth > innerHeight);
    addEventListener('resize', look);
    open++;
    return () => {
      removeEventListener('resize', look);
      if (!--open) freeScreen().catch(() => {});
    };
  }, []);
  return [
    {
      label: isLarge ? '切换为正常字体' : '切换为大号字体',
      icon: ALargeSmall,
      onPress: () => {
        kept.set(!isLarge);
        useLargeFont.setState(!isLarge, true);
      },
    },
    canTurnScreen() && {
      label: isWide ? '切换到竖屏' : '切换到横屏',
      icon: RotateCcwSquare,
      onPress: () =>
        (isWide ? freeScreen() : turnScreen('landscape')).catch(() => ToastUtils.info('这台手机不允许应用转动屏幕')),
    },
  ];
}
