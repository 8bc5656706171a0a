/** The designs that a banner can be made from: a drawing that leaves its left half to the words. */
export interface Template {
  /**
   * The tests name a draft's template by this title: '新春' is accepted and '旧模板' is answered with
   * 请选择模板. Keep titles distinct and change them with care.
   */
  title: string;
  /** From the upper left to the lower right. */
  colours: [string, string];
  /** Shapes over the background, on a board of 1125 by 375. */
  art: string;
}

/**
 * Gives the fill attributes for a translucent white shape; strength is an opacity from 0 to 1.
 */
const white = (strength: number) => `fill="#fff" fill-opacity="${strength}"`;
/**
 * The outer ring spans x from 680 to 1180, so the board's right edge at 1125 cuts it off, and the
 * words on the left stay clear of it.
 */
const rings = `<circle cx="930" cy="190" r="250" ${white(0.08)}/><circle cx="930" cy="190" r="170" ${white(0.1)}/>`;
/**
 * Runs over the whole width and so lies under the words too, which is why it is this faint.
 */
const hills = `<path d="M0 330Q280 250 560 320T1125 280V375H0Z" ${white(0.12)}/>`;

/**
 * Groups of designs under a heading. Colours and art go into the SVG unescaped, so they must be
 * valid markup, and art must not use the id "g", which belongs to the background gradient.
 */
export const templateTitleArr: { title: string; data: Template[] }[] = [
  {
    title: '节日',
    data: [
      {
        title: '新春',
        colours: ['#b3121d', '#e2452f'],
        art: `${rings}${[820, 1000].map((x) => `<path d="M${x} 0V90" stroke="#ffd27a" stroke-width="6"/><ellipse cx="${x}" cy="165" rx="80" ry="68" fill="#ffb33e"/><path d="M${x - 34} 106Q${x - 60} 165 ${x - 34} 224M${x + 34} 106Q${x + 60} 165 ${x + 34} 224M${x} 98V232" stroke="#d9722b" stroke-width="6" fill="none"/><path d="M${x} 238V300" stroke="#ffd27a" stroke-width="14"/>`).join('')}`,
      },
      {
        title: '中秋',
        colours: ['#14213f', '#31518f'],
        art: `<circle cx="900" cy="160" r="120" fill="#ffe6a3"/><circle cx="860" cy="130" r="18" fill="#f3d27f"/><circle cx="940" cy="190" r="26" fill="#f3d27f"/>${hills}<path d="M560 375Q760 250 1125 320V375Z" fill="#0d1730"/>`,
      },
      {
        title: '劳动节',
        colours: ['#0b6b6b', '#1fa08c'],
        art: `${rings}<path d="M810 250a120 120 0 0 1 240 0z" fill="#ffc54a"/><rect x="780" y="250" width="300" height="30" rx="15" fill="#f0a41c"/><rect x="910" y="120" width="40" height="130" rx="18" fill="#ffdf95"/>`,
      },
    ],
  },
  {
    title: '通知',
    data: [
      {
        title: '安全生产',
        colours: ['#0c5a38', '#1c8f5a'],
        art: `${rings}<path d="M930 70 1050 115V200Q1050 285 930 330 810 285 810 200V115Z" fill="#fff"/><path d="m872 200 42 42 78-86" stroke="#1c8f5a" stroke-width="24" fill="none" stroke-linecap="round" stroke-linejoin="round"/>`,
      },
      {
        title: '会议',
        colours: ['#1d3b8b', '#3f6fd0'],
        art: `${rings}<rect x="800" y="90" width="260" height="170" rx="18" fill="#fff"/><path d="M830 220 890 165 935 200 1025 125" stroke="#3f6fd0" stroke-width="14" fill="none" stroke-linecap="round" stroke-linejoin="round"/><path d="M930 260V325M870 330H990" stroke="#fff" stroke-width="16" stroke-linecap="round"/>`,
      },
      {
        title: '培训',
        colours: ['#5b2a86', '#8c55be'],
        art: `${rings}<path d="M930 110 1080 175 930 240 780 175Z" fill="#fff"/><path d="M850 215V270Q930 320 1010 270V215L930 250Z" fill="#e6d4f7"/><path d="M1080 175V260" stroke="#ffd27a" stroke-width="10"/>`,
      },
    ],
  },
  {
    title: '关怀',
    data: [
      {
        title: '清凉一夏',
        colours: ['#0a6f9c', '#35b0cf'],
        art: `<circle cx="930" cy="150" r="80" fill="#ffd65c"/><circle cx="930" cy="150" r="120" ${white(0.16)}/><path d="M0 310Q140 270 280 310T560 310 840 310 1125 310V375H0Z" ${white(0.22)}/>${hills}`,
      },
      {
        title: '生日快乐',
        colours: ['#a33a63', '#dc6f8b'],
        art: `${rings}<rect x="820" y="190" width="220" height="120" rx="18" fill="#fff"/><path d="M820 235q37 40 74 0t74 0 72 0v-30q0-15-18-15H838q-18 0-18 15z" fill="#ffcf70"/>${[870, 930, 990].map((x) => `<path d="M${x} 190V145" stroke="#fff" stroke-width="10"/><circle cx="${x}" cy="128" r="10" fill="#ffd65c"/>`).join('')}`,
      },
      {
        title: '健康体检',
        colours: ['#1b6e53', '#54ad86'],
        art: `${rings}<path d="M930 310Q780 220 800 145 830 75 930 140 1030 75 1060 145 1080 220 930 310Z" fill="#fff"/><path d="M820 195H890L915 150 945 240 968 195H1040" stroke="#1b6e53" stroke-width="12" fill="none" stroke-linejoin="round"/>`,
      },
    ],
  },
];

/**
 * Measures in full-width letters: codes below 256, such as Latin letters, digits and the space,
 * count 0.56, and others 1. An emoji made of two code units is judged by its first, which is far
 * above 256, and counts 1.
 */
const width = (letter: string) => (letter.charCodeAt(0) < 256 ? 0.56 : 1);

/** Breaks a text into at most `most` lines that are `room` full-width letters long; what is too much ends in "…". */
export function lines(text: string, room: number, most: number): string[] {
  const broken: string[] = [];
  let line = '';
  let used = 0;
  // Runs of white space, line breaks included, become one space first. Going through the string
  // with for...of keeps the two halves of an emoji together.
  for (const letter of text.replace(/\s+/g, ' ').trim()) {
    // A line may fill the room exactly: with a room of 4, four Chinese letters fit and the fifth
    // starts a new line.
    if (used + width(letter) > room) {
      // The last permitted line is overflowing, so its final letter gives way to the "…" and the
      // rest of the text is dropped. With room 4 and most 3, a third line of 九十一二 followed by
      // another letter becomes 九十一….
      if (broken.length + 1 === most) return [...broken, `${line.slice(0, -1)}…`];
      broken.push(line);
      line = '';
      used = 0;
    }
    line += letter;
    used += width(letter);
  }
  // The line is empty here just for an empty text, since a letter follows each break; the result
  // is then an empty list.
  return line ? [...broken, line] : broken;
}

/**
 * Makes "&" into "&#38;" and "<" into "&#60;" in a single pass, so the "&" of a new reference
 * isn't escaped again. This is enough for text between tags, not for attribute values, as quotes
 * stay.
 */
const escaped = (text: string) => text.replace(/[<&]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** The banner as an SVG picture of 1125 by 375. */
export function bannerPicture({ colours, art }: Template, title = '', content = ''): string {
  // Nine full-width letters of size 68 take 612, so a full line runs from x 64 to 676, just short
  // of the rings.
  const heading = lines(title, 9, 2);
  // A heading of two lines leaves room for one line of content, so there are three lines at most.
  const below = lines(content, 20, heading.length > 1 ? 1 : 2);
  // The sizes must match the steps of 84 and 46 used for y below. One heading line and two of
  // content give 84 + 92 + 10 = 186.
  const height = heading.length * 84 + below.length * 46 + 10;
  // Centres the block: a height of 186 starts at 94.5, which puts the heading's baseline at 160.5
  // and the content's at 224.5 and 270.5.
  const top = (375 - height) / 2;
  const words = [
    ...heading.map(
      (line, index) =>
        `<text x="64" y="${top + 66 + index * 84}" font-size="68" font-weight="600">${escaped(line)}</text>`,
    ),
    ...below.map(
      (line, index) =>
        `<text x="66" y="${top + heading.length * 84 + 46 + index * 46}" font-size="32" fill-opacity=".86">${escaped(line)}</text>`,
    ),
  ];
  // Later elements cover earlier ones, so the background comes first, then the art, then the
  // words.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="1125" height="375" viewBox="0 0 1125 375">
<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${colours[0]}"/><stop offset="1" stop-color="${colours[1]}"/></linearGradient></defs>
<rect width="1125" height="375" fill="url(#g)"/>${art}
<g fill="#fff" font-family="PingFang SC,Noto Sans SC,Noto Sans CJK SC,sans-serif">${words.join('')}</g></svg>`;
}
