import { randomInt } from 'node:crypto';

/** Letters and figures that nobody mistakes for one another: a guard may have to type them. */
const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

/** The code of a pass, which the gate reads. */
export const newCode = () => Array.from({ length: 10 }, () => letters[randomInt(letters.length)]).join('');
