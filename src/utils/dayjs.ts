// biome-ignore lint/style/noRestrictedImports: this is where the others get it
import dayjs, { type ConfigType, type Dayjs, type PluginFunc } from 'dayjs';
import { wallClock } from './companyTime';

export type { ConfigType, Dayjs };

/** "12-25" or "3-9 11:00", which would be read as days of 2001. */
const NO_YEAR = /^\d\d?-\d\d?($|[T ])/;

/**
 * A time that a back end didn't tell isn't now, which only `dayjs()` is, and written it is nothing: what is sent never holds
 * a "--". Only words for the eye do, those of `DateUtils`.
 */
const missingIsNotNow: PluginFunc = (_, { prototype }) => {
  const { parse } = prototype as unknown as { parse: (config: { date?: unknown; args?: ArrayLike<unknown> }) => void };
  const { format } = prototype;
  Object.assign(prototype, {
    format(this: Dayjs, pattern?: string) {
      return this.isValid() ? format.call(this, pattern) : '';
    },
    parse(config: Parameters<typeof parse>[0]) {
      const { date, args } = config;
      if (typeof date === 'string' && NO_YEAR.test(date)) parse.call(this, { ...config, date: wallClock(date) });
      else parse.call(this, args?.length && date === undefined ? { ...config, date: null } : config);
    },
  });
};
dayjs.extend(missingIsNotNow);

export default dayjs;
