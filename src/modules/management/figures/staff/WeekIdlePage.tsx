/*
 * Shows the shared `IdleList` for a whole week, worded for this one.
 */
import { IdleList } from './IdleList';

export default () => <IdleList span="week" subtitle="本周未计划/安排任务的人数" word="本周空闲" />;
