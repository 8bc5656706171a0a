/**
 * Writes each digit with the unit of its place, then tidies the zeros by replacements in a fixed
 * order: 101 goes from 一百零十一 to 一百零一.
 */
const digits = '零一二三四五六七八九';
const units = ['', '十', '百', '千', '万', '十', '百', '千', '亿', '十', '百', '千', '万', '十', '百', '千', '亿'];

/** A whole number in Chinese numerals: 21 is "二十一". */
export function convertToChinaNum(number: number): string {
  // Zero would otherwise end up empty, since a trailing 零 is dropped.
  if (!number) return '零';
  return [...String(number)]
    .map((digit, place, all) => digits[Number(digit)]! + units[all.length - 1 - place])
    .join('')
    .replace(/零[千百十]/g, '零')
    .replace(/十零/g, '十')
    .replace(/零+/g, '零')
    .replace(/零亿/g, '亿')
    .replace(/零万/g, '万')
    .replace(/亿万/g, '亿')
    .replace(/零$/, '')
    .replace(/^一十/, '十');
}
