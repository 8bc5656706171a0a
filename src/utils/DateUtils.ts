import dayjs, { type ConfigType } from 'dayjs';

/** The forms in which days and times are written, in local time. Dates travel to the back ends as such texts. */
export const DateUtils = {
  format: (date: ConfigType, pattern = 'YYYY-MM-DD') => dayjs(date).format(pattern),
  formatM: (date: ConfigType) => DateUtils.format(date, 'YYYY-MM-DD HH:mm'),
  formatS: (date: ConfigType) => DateUtils.format(date, 'YYYY-MM-DD HH:mm:ss'),
};
