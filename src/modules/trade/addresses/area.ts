import { SMApiService } from '../api';

export interface Area {
  code: string;
  name: string;
}

/** Under this code stand the provinces. */
const ROOT = '100000';
export const AREA_LEVELS = ['省份', '城市', '区县'] as const;

/** The parts of the last of these areas, in the order of their codes. */
export async function areasBelow(path: readonly Area[]): Promise<Area[]> {
  const names = (await SMApiService.getLocation({ id: path.at(-1)?.code ?? ROOT })) ?? {};
  return Object.entries(names)
    .map(([code, name]) => ({ code, name }))
    .sort((one, other) => Number(one.code) - Number(other.code));
}

/** A city without districts stands for its district too, so that every address has all levels. */
export const completed = (path: readonly Area[]): Area[] => [
  ...path,
  ...Array(AREA_LEVELS.length - path.length).fill(path.at(-1)),
];

const SEPARATOR = '$';
const parts = (text?: string | null) => (text ? text.split(SEPARATOR) : []);

/** The areas that an address names: as many levels as it knows by code and by name. */
export function areaOf(address: { areaCode?: string | null; streetName?: string | null }): Area[] {
  const names = parts(address.streetName);
  const area = parts(address.areaCode).map((code, level) => ({ code, name: names[level] ?? '' }));
  const unknown = area.findIndex(({ code, name }) => !code || !name);
  return area.slice(0, unknown < 0 ? AREA_LEVELS.length : unknown);
}
export const areaFields = (area: readonly Area[]) => ({
  areaCode: area.map(({ code }) => code).join(SEPARATOR),
  streetName: area.map(({ name }) => name).join(SEPARATOR),
});

/** Without the repetition that completes a city. */
export const chosenIn = (area: readonly Area[]) => area.filter(({ code }, level) => code !== area[level - 1]?.code);

/** "广东省东莞市". */
export const areaWords = (area: readonly Area[]) => [...new Set(area.map(({ name }) => name))].join('');

/** The same for an address's `streetName`; nothing unless all levels are there. */
export function streetWords(streetName?: string | null) {
  const names = parts(streetName).slice(0, AREA_LEVELS.length);
  return names.length < AREA_LEVELS.length ? '' : [...new Set(names)].join('');
}
