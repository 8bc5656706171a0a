/*
 * Shows the shared `IdleList` for a single day, worded for today.
 */
import { IdleList } from './IdleList';

export default () => <IdleList span="day" subtitle="今日未计划/安排任务的人数" word="空闲" />;
