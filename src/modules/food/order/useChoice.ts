import { usePersistedState } from '@/components/form/usePersistedState';
import { type EventName, useEvent } from '@/events/bus';
import type { Cart } from './cart';

/** What somebody has chosen beside what is on order. */
export interface Choice {
  /** The meal or the room that it is for. */
  of: string;
  cart: Cart;
  /** It went out: the next menu says what is on order now. Until then it stays in sight. */
  isSent?: boolean;
}

/** The one choice of a screen. `sent` is the event after which it is on order. */
export function useChoice(sent: EventName) {
  const [choice, choose] = usePersistedState<Choice | undefined>('choice', undefined);
  useEvent(sent, () => choose((now) => now && { ...now, isSent: true }));
  return {
    choice,
    /** Nobody has ordered it yet. */
    isOpen: !!choice && !choice.isSent,
    choose,
    /** A menu has come, and with it what is on order. */
    seeMenu: () => choose((now) => (now?.isSent ? undefined : now)),
  };
}
