import { stored } from '@/platform/store';
import { thisTab } from '@/platform/tab';
import type { CalendarPlan } from '../records';

/** The plan whose talk this tab records. The phone may drop the page meanwhile, and the recording with it. */
const running = stored<CalendarPlan>('crm-recordings.running', 'session');

let lost: Promise<CalendarPlan | undefined> = thisTab().then((tab) => running.load(tab));
/** The plan whose recording ended with the page before this one. It is told once. */
export function lostRecording() {
  const plan = lost;
  lost = Promise.resolve(undefined);
  return plan;
}

export async function noteRunning(plan?: CalendarPlan) {
  const own = running.at(await thisTab());
  await (plan ? own.save(plan) : own.remove());
}
