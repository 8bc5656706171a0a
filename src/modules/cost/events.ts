import { AppEventNames } from '@/events/app';
import { event } from '@/events/bus';
import { costSystem } from './session';

export const CostEvents = {
  /** Something was written at the expense service. */
  CHANGED: event('CostChanged'),
};

