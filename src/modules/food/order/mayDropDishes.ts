import { ask } from '@/components/overlay/dialogs';

/** Asks before chosen dishes are given up that nobody has ordered; `what` says for what they were. */
export const mayDropDishes = (what: string, hint = '') =>
  ask(`${what}还没有下单`, {
    fact: `${hint}离开后，选好的菜不会保留`,
    yes: '放弃所选',
    no: '继续点餐',
    danger: true,
  });
