/** A number plate while it is typed: a character for each of its eight places, and the place that comes next. */
interface Plate {
  boxes: readonly string[];
  at: number;
}

const PLACES = 8;
/** The eighth place is only taken on the plates of electric cars. */
const SHORTEST = 7;

export const areaList = ['京沪粤津冀豫云辽黑湘', '皖鲁苏浙赣鄂桂甘晋陕', '蒙吉闽贵渝川青琼宁挂', '藏港澳新使学'];
export const engKeyBoardList = ['1234567890', 'QWERTYUIOP', 'ASDFGHJKLZ', 'XCVBNM'];
/** On plates they would be taken for figures. */
export const isForbidden = (key: string) => key === 'I' || key === 'O';

export const plateOf = (carLicense = ''): Plate => ({
  boxes: Array.from({ length: PLACES }, (_, place) => carLicense[place] ?? ''),
  at: 0,
});

const write = ({ boxes, at }: Plate, key: string) => boxes.map((box, place) => (place === at ? key : box));

/** Writes into the current place and goes on to the next; the last one is written over. */
export const type = (plate: Plate, key: string): Plate => ({
  boxes: write(plate, key),
  at: Math.min(plate.at + 1, PLACES - 1),
});

/** Empties the current place and goes back to the one before. */
export const erase = (plate: Plate): Plate => ({ boxes: write(plate, ''), at: Math.max(plate.at - 1, 0) });

/** The plate in words; nothing while too much of it is missing. */
export function licenseOf({ boxes }: Plate): string | undefined {
  const text = boxes.join('');
  return text.length < SHORTEST ? undefined : text;
}
