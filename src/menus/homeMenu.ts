import { stored } from '@/platform/store';

/** The names of the entries that a person keeps on the home screens, in their order. */
export const homeSelectedFuncMenu = stored<string[]>('homeSelectedFuncMenu', 'person');
