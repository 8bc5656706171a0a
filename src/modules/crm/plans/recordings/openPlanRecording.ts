import { float } from '@/components/overlay/overlay';
import type { CalendarPlan } from '../records';
import { PlanRecordingHost } from './PlanRecordingHost';
import { PlanRecordingStore } from './store';

/** Opens the recording of a plan's talk over the screens. */
export function openPlanRecording(plan: CalendarPlan) {
  float(PlanRecordingHost);
  return PlanRecordingStore.getState().open(plan);
}
