import { ALargeSmall, RectangleHorizontal, RectangleVertical } from 'lucide-react';
import { type CSSProperties, type ReactNode, useEffect, useState } from 'react';
import { create } from 'zustand';
import type { HeaderButton } from '@/navigation/useScreen';
import { canTurnScreen, freeScreen, turnScreen, turnUpright } from '@/platform/orientation';
import { setting } from '@/platform/store';
import { useAuth } from '@/session/AuthContext';
import { ToastUtils } from '@/utils/toast';

const kept = setting('approvalWorkbench.largeFont', 'device', false);
/** Whoever decides all day may read the workbench in larger letters than the rest. */
const useLargeFont = create<boolean>(() => kept.get());
const LARGER = 1.16;

const useScale = () => useAuth(({ elderMode, fontScale }) => (elderMode ? 2 : fontScale || 1));
/** Beyond this the head has no room for a key that few people need. */
const ROOMY = 1.5;

/** Draws a screen of the workbench in the letters chosen for it; a wide one has its cards side by side. */
export const WorkbenchText = ({ children }: { children: ReactNode }) => {
  const isLarge = useLargeFont();
  const scale = useScale();
  const style = isLarge ? ({ '--font-scale': scale * LARGER } as CSSProperties) : undefined;
  return (
    <div
      className="contents landscape:min-[600px]:[&_:has(>[role=listitem])]:grid landscape:min-[600px]:[&_:has(>[role=listitem])]:grid-cols-2"
      style={style}
    >
      {children}
    </div>
  );
};

/** Whether the screen is wider than high. */
export function useWide() {
  const [isWide, setWide] = useState(() => innerWidth > innerHeight);
  useEffect(() => {
    const look = () => setWide(innerWidth > innerHeight);
    addEventListener('resize', look);
    return () => removeEventListener('resize', look);
  }, []);
  return isWide;
}

/** How many open screens could turn the phone: the last one that closes gives it back. */
let open = 0;

/** The head's keys for larger letters and, where the phone allows it, for turning the screen. */
export function useDisplayButtons(): (HeaderButton | false)[] {
  const isLarge = useLargeFont();
  const scale = useScale();
  const isWide = useWide();
  useEffect(() => {
    open++;
    return () => {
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
    scale < ROOMY &&
      canTurnScreen() && {
        label: isWide ? '切换到竖屏' : '切换到横屏',
        icon: isWide ? RectangleVertical : RectangleHorizontal,
        onPress: () =>
          (isWide ? turnUpright() : turnScreen('landscape')).catch(() => ToastUtils.info('这台手机不允许应用转动屏幕')),
      },
  ];
}
