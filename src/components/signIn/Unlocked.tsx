import { type ReactNode, useEffect, useRef } from 'react';
import { create } from 'zustand';
import { userUtil } from '@/api/session';
import { useAsk } from '@/navigation/answers';
import { NavigationService } from '@/navigation/NavigationService';
import { ScreenBones } from '@/navigation/ScreenBones';
import { useOnFocus, useScreen } from '@/navigation/useScreen';
import { Watermark } from '../Watermark';

/** Whether the phone's holder has proved who they are, and how many screens with private contents stand open. */
export const useLock = create(() => ({ unlocked: false, open: 0 }));
/** The check was left: the screens that stand on one another close together. */
let gaveUp = false;

/**
 * Around a screen whose contents only their owner may see, however it was opened. It asks for the check by itself and
 * closes if that is left; one check serves until the last such screen has closed.
 */
export function Unlocked({ children }: { children: ReactNode }) {
  const { back } = useScreen();
  const { unlocked } = useLock();
  const ask = useAsk('PaySlipAuthModal', () => useLock.setState({ unlocked: true }));
  // After a reload the check may stand on top already.
  const asked = useRef(NavigationService.currentRoute() === 'PaySlipAuthModal');
  useEffect(() => {
    gaveUp = false;
    useLock.setState(({ open }) => ({ open: open + 1 }));
    return () => useLock.setState(({ open, unlocked }) => ({ open: open - 1, unlocked: unlocked && open > 1 }));
  }, []);
  useOnFocus(() => {
    if (useLock.getState().unlocked) return;
    if (asked.current || gaveUp) {
      gaveUp = true;
      back();
      return;
    }
    asked.current = true;
    ask();
  });
  return unlocked ? children : <ScreenBones />;
}

/** Resolves when the owner of what is being opened has proved who they are; never if they leave that. */
export const whenUnlocked = () =>
  new Promise<void>((resolve) => {
    const stop = useLock.subscribe(({ unlocked, open }) => {
      if (open && !unlocked) return;
      stop();
      if (unlocked) resolve();
    });
  });

/** The owner's name over the whole screen, so that a photographed slip tells whose it is. */
export const OwnersMark = () => (
  <div className="pointer-events-none absolute inset-0">
    <Watermark text={userUtil.getUser()?.userName ?? ''} />
  </div>
);
