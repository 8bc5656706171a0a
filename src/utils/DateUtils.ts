import dayjs, { type ConfigType } from 'dayjs';

/** The forms in which days and times are written, in local time. Dates travel to the back ends as such texts. */
export const DateUtils = {
  format: (date: ConfigType, pattern = 'YYYY-MM-DD') => dayjs(date).format(pattern),
  formatM: (date: ConfigType) => DateUtils.format(date, 'YYYY-MM-DD HH:mm'),
  formatS: (date: ConfigType) => DateUtils.format(date, 'YYYY-MM-DD HH:mm:ss'),
  /** Minutes as people say them: "58 分钟", "3 小时 5 分钟". */
  lasting(minutes: number) {
    const hours = Math.floor(minutes / 60);
    return [hours && `${hours} 小时`, (minutes % 60 || !hours) && `${minutes % 60} 分钟`].filter(Boolean).join(' ');
  },
};
