import { event } from '@/events/bus';
import { stored } from '@/platform/store';

/** The names of the entries that a person keeps on the home screens, in their order. */
export const homeSelectedFuncMenu = stored<string[]>('homeSelectedFuncMenu', 'person');
/** They were chosen anew: each home shows the same. */
export const HOME_MENU_CHANGED = event('homeMenuChanged');
