// biome-ignore lint/style/noRestrictedImports: this is where the others get it
import dayjs, { type ConfigType, type Dayjs, type PluginFunc } from 'dayjs';

export type { ConfigType, Dayjs };

/** A time that a back end didn't tell isn't now, which only `dayjs()` is. In words it is "--". */
const missingIsNotNow: PluginFunc = (_, { prototype }) => {
  const { parse } = prototype as unknown as { parse: (config: { date?: unknown; args?: ArrayLike<unknown> }) => void };
  Object.assign(prototype, {
    parse(config: Parameters<typeof parse>[0]) {
      parse.call(this, config.args?.length && config.date === undefined ? { ...config, date: null } : config);
    },
  });
};
dayjs.extend(missingIsNotNow);
Object.assign(dayjs.Ls.en!, { invalidDate: '--' });

export default dayjs;
