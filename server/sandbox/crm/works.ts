/*
 * Draws a small SVG of a building, stores it among the company's files and hands back the path
 * under which it is found. The number settles everything about the picture: the remainder picks
 * one of the templates, a multiple of it becomes the hue, and the file is named after it. The same
 * number therefore gives the same drawing.
 */
import type { Company } from '../base/company';

/** Drawn pictures of customers' works, in place of photographs. */
const buildings = [
  (wall: string, side: string, sign: string) => `<path d="M6 45V24l11-7v7l11-7v7l11-7v28Z" fill="${wall}"/>
<path d="M39 17h11v28H39Z" fill="${side}"/><rect x="10" y="29" width="24" height="4.5" rx="1" fill="${sign}"/>
<path d="M10 38h5v7h-5zM19 38h5v7h-5zM28 38h5v7h-5z" fill="#5d7688"/>`,
  (wall: string, side: string, sign: string) => `<path d="M12 46V12h22v34Z" fill="${wall}"/>
<path d="M34 20h14v26H34Z" fill="${side}"/><path d="M15 16h16v2.600H15zM15 21h16v2.600H15zM15 26h16v2.600H15zM15 31h16v2.600H15z" fill="#6f8c9f"/>
<rect x="36.500" y="23" width="9" height="3.500" rx=".8" fill="${sign}"/><path d="M37 30h8v2.400h-8zM37 35h8v2.400h-8z" fill="#6f8c9f"/>`,
  (wall: string, side: string, sign: string) => `<path d="M4 45V25q24-12 48 0v20Z" fill="${wall}"/>
<path d="M4 25q24-12 48 0v3q-24-12-48 0Z" fill="${side}"/><rect x="17" y="27" width="22" height="4.500" rx="1" fill="${sign}"/>
<path d="M19 35h18v10H19Z" fill="#5d7688"/><path d="M19 38h18M19 41.500h18" stroke="#8ba2b1" stroke-width=".8"/>`,
];

/** The path of such a picture; the number chooses its shape and colour. */
export function worksPicture(company: Company, number: number): string {
  // Stepping by 67 degrees keeps neighbouring numbers apart in colour, and as 67 and 360 share no
  // divisor, hues repeat only after 360 numbers. Number 5 gives 335 and, with three templates, the
  // last shape. The number must be whole and not negative, since its remainder is an index.
  const hue = (number * 67) % 360;
  const [wall, side, sign] = [`hsl(${hue} 24% 85%)`, `hsl(${hue} 22% 74%)`, `hsl(${hue} 62% 36%)`] as const;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="560" height="560" viewBox="0 0 56 56">
<rect width="56" height="56" fill="#c9dfec"/>${buildings[number % buildings.length]!(wall, side, sign)}
<rect y="45" width="56" height="11" fill="#b9c2c4"/><path d="M0 50h56" stroke="#e7ecec" stroke-dasharray="5 4"/></svg>`;
  const path = `works/${number}.svg`;
  return `files/${company.putFile(path, new File([svg], `${number}.svg`, { type: 'image/svg+xml' }))}`;
}
