/** Where an application stands; 3 and 4 are about voiding one that was passed. */
export const WAITING = 0;
export const PASSED = 1;
export const REFUSED = 2;

/** Its applicant can change it until it is passed. */
export const isOpen = ({ status }: { status: number }) => status === WAITING || status === REFUSED;
