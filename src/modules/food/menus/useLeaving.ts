import { useIsFocused } from '@react-navigation/core';
import { ChevronLeft } from 'lucide-react';
import { useState } from 'react';
import { useBackCloses } from '@/navigation/history';
import { type HeaderButton, useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';

/**
 * Asks before the screen is left while something on it isn't saved: by the phone's back key, and by the head's, which
 * this returns. `mayLeave` answers whether the person agrees.
 */
export function useLeaving(unsaved: boolean, mayLeave: () => Promise<boolean>): HeaderButton | undefined {
  const { back } = useScreen();
  const [asking, setAsking] = useState(false);
  const leave = async () => {
    setAsking(true);
    if (await mayLeave()) back();
    else setAsking(false);
  };
  useBackCloses(useIsFocused() && unsaved && !asking, leave);
  return unsaved ? { label: translate('platform.back'), icon: ChevronLeft, onPress: leave } : undefined;
}
