/** Bar codes of thirteen digits, as factories print them for their own use: those begin with a 2. */

const digits = '0001101 0011001 0010011 0111101 0100011 0110001 0101111 0111011 0110111 0001011'.split(' ');
const inverted = (bars = '') => [...bars].map((bar) => 1 - Number(bar)).join('');
/** The three ways to draw a digit: two in the left half, one in the right. */
const drawn = {
  L: (digit: string) => digits[Number(digit)],
  G: (digit: string) => [...inverted(digits[Number(digit)])].reverse().join(''),
  R: (digit: string) => inverted(digits[Number(digit)]),
};
/** Says that the digit before them, which has no bars of its own, is a 2. */
const ways = 'LLGGLGRRRRRR';

/** Adds the digit by which a reader knows that it has read the others well. */
export function withCheckDigit(code: string) {
  const sum = [...code].reduce((all, digit, place) => all + Number(digit) * (place % 2 ? 3 : 1), 0);
  return code + ((10 - (sum % 10)) % 10);
}

/** The bars from left to right: true is dark. */
export function barCode(code: string): boolean[] {
  const bars = [...code.slice(1)].map((digit, place) => drawn[ways[place] as keyof typeof drawn](digit));
  const all = `101${bars.slice(0, 6).join('')}01010${bars.slice(6).join('')}101`;
  return [...all].map((bar) => bar === '1');
}
