import { AppEventNames } from '@/events/app';
import { event } from '@/events/bus';

export const PMEvents = {
  /** Work was reported, corrected or passed. */
  REFRESH_PM_TASK_LIST: event('refreshPmTaskList'),
  /** A finished task was graded. */
  REFRESH_PM_TASK_REVIEW_ADD: event('refreshPmTaskReviewAdd'),
  /** Somebody follows a project, or no longer does. */
  REFRESH_PROJECT_FOLLOW: event('refreshProjectFollow'),
  /** A special task was handed out or passed. */
  SPECIAL_TASK_CHANGED: event('specialTaskChanged'),
};

/** After these the lists of tasks and reports load again. */
export const taskChanges = [PMEvents.REFRESH_PM_TASK_LIST, PMEvents.REFRESH_PM_TASK_REVIEW_ADD, AppEventNames.CATCH_UP];

export const missionChanges = [PMEvents.SPECIAL_TASK_CHANGED, AppEventNames.CATCH_UP];
