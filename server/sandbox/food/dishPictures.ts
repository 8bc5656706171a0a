/** Drawn plates in place of photographs. */
type Shape = 'cube' | 'strip' | 'wedge' | 'leaf' | 'floret' | 'ring' | 'egg' | 'bun' | 'grain';
/**
 * Colours are hex values split at single spaces, and a piece picks one of them. The size is in
 * units of the drawing, whose plate is 70 across. Groups are painted in their order here, so a
 * later one lies on top of an earlier one.
 */
type Pieces = [shape: Shape, colours: string, count: number, size: number][];
interface Plate {
  sauce: string;
  pieces: Pieces;
}

/**
 * The keys have to match the plate names that canteen.ts passes in. A dish without an entry, such
 * as 现磨豆浆, gets no picture and keeps an empty imgUrl.
 */
const plates: Record<string, Plate> = {
  番茄牛腩: {
    sauce: '#b3331c',
    pieces: [
      ['cube', '#7a3a20 #8a4527 #6d311a', 13, 9],
      ['wedge', '#e2452c #d93a24', 9, 10],
      ['leaf', '#4e9a3b', 5, 4],
    ],
  },
  红烧肉: {
    sauce: '#5d2410',
    pieces: [
      ['cube', '#a04a22 #8c3c1a #b35a2c', 17, 11],
      ['ring', '#6fae4c', 8, 2.6],
    ],
  },
  宫保鸡丁: {
    sauce: '#8f4517',
    pieces: [
      ['cube', '#d79a58 #cd8b48 #e0a869', 18, 7.5],
      ['grain', '#e9c98f', 12, 5],
      ['strip', '#c62f22', 7, 9],
    ],
  },
  清蒸鲈鱼: {
    sauce: '#8a5a2c',
    pieces: [
      ['leaf', '#e9e4d8 #dcd5c4', 8, 17],
      ['strip', '#5fa544 #7bbb5d', 16, 12],
      ['strip', '#d8402e', 4, 9],
    ],
  },
  清炒西兰花: {
    sauce: '#9fc178',
    pieces: [
      ['floret', '#3f8f3a #4b9c43 #35803a', 15, 10],
      ['ring', '#e8733a', 4, 4],
    ],
  },
  蒜蓉生菜: {
    sauce: '#a9c98a',
    pieces: [
      ['leaf', '#6db14d #84c263 #5ca043 #9ad07a', 18, 16],
      ['grain', '#f5efdc', 24, 2.4],
    ],
  },
  番茄炒蛋: {
    sauce: '#dd5a2c',
    pieces: [
      ['egg', '#f8cc45 #f4bf33 #fbd75f', 13, 12],
      ['wedge', '#df412b #d5371f', 9, 10],
      ['ring', '#5fa544', 7, 2.4],
    ],
  },
  麻婆豆腐: {
    sauce: '#b0301a',
    pieces: [
      ['cube', '#f5ead2 #efe1c4', 18, 9],
      ['grain', '#5b2413', 24, 3],
      ['ring', '#5fa544', 9, 2.4],
    ],
  },
  酸辣土豆丝: {
    sauce: '#e8d087',
    pieces: [
      ['strip', '#f1dc8f #ecd27a #f6e6a8', 38, 18],
      ['strip', '#cf3a28 #5aa446', 12, 12],
    ],
  },
  米饭: { sauce: '#f6f3ec', pieces: [['grain', '#ffffff #f1ede3 #e9e4d8', 120, 3.4]] },
  紫菜蛋花汤: {
    sauce: '#d9c58a',
    pieces: [
      ['leaf', '#37323f #463f4d', 9, 10],
      ['egg', '#f8df87 #fbe9a8', 9, 9],
      ['ring', '#5fa544', 9, 2.2],
    ],
  },
  南瓜小米粥: {
    sauce: '#f0b93f',
    pieces: [
      ['grain', '#f8d77c #f4c85b', 70, 2.6],
      ['cube', '#e8912a', 6, 7],
    ],
  },
  鲜肉小笼包: { sauce: '#e9dcc0', pieces: [['bun', '#faf6ec', 7, 16]] },
};

/**
 * Each shape is drawn around the point 0,0, because drawPlate turns it there and then moves it to
 * its place. Shapes set no fill of their own and take the colour of the group around them.
 */
const draw: Record<Shape, (size: number) => string> = {
  cube: (s) => `<rect x="${-s / 2}" y="${-s / 2}" width="${s}" height="${s * 0.84}" rx="${s * 0.22}"/>`,
  // The thickness is fixed, so the size changes only the length.
  strip: (s) => `<rect x="${-s / 2}" y="-1.2" width="${s}" height="2.5" rx="1.2"/>`,
  wedge: (s) => `<path d="M${-s / 2} 0A${s / 2} ${s / 2} 0 0 1 ${s / 2} 0Z"/>`,
  leaf: (s) => `<ellipse rx="${s / 2}" ry="${s * 0.25}"/>`,
  // Three overlapping circles, the middle one raised by a fifth of the size. Together they are
  // about 1.34 times the size wide.
  floret: (s) =>
    [-0.34, 0, 0.34].map((x) => `<circle cx="${x * s}" cy="${x ? 0 : -0.2 * s}" r="${s * 0.33}"/>`).join(''),
  // The size is the outer radius here, not the width: 2.6 gives a ring 5.2 across. The even-odd
  // rule leaves the inner circle, of half that radius, open.
  ring: (s) =>
    `<path fill-rule="evenodd" d="M${-s} 0a${s} ${s} 0 1 0 ${2 * s} 0a${s} ${s} 0 1 0 ${-2 * s} 0M${-s / 2} 0a${s / 2} ${s / 2} 0 1 0 ${s} 0a${s / 2} ${s / 2} 0 1 0 ${-s} 0"/>`,
  egg: (s) =>
    `<path d="M${-s / 2} 0C${-s / 2} ${-s * 0.55} ${s * 0.1} ${-s / 2} ${s / 2} ${-s * 0.14}S${-s * 0.2} ${s * 0.46} ${-s / 2} 0Z"/>`,
  // The folds have fixed lengths and don't grow with the size; they fit the radius of 8 that the
  // one plate of buns uses.
  bun: (s) => `<circle r="${s / 2}"/><path d="M-4-3L4 3M-4 3L4-3M0-5V5" stroke="#d8cbb0" stroke-width=".8"/>`,
  grain: (s) => `<ellipse rx="${s / 2}" ry="${s * 0.3}"/>`,
};

/** The picture of a dish, or nothing for one that nobody has drawn. */
export const dishPicture = (name: string) => plates[name] && drawPlate(name, plates[name]);

/** Ingredients before they are cooked: one kind of pieces, so large. */
const raw: Record<string, [shape: Shape, colours: string, size: number]> = {
  牛腩: ['cube', '#8f3328 #a5453a #d9a59a', 13],
  五花肉: ['cube', '#e2a296 #f3d9d0 #c96f63', 13],
  鸡腿肉: ['egg', '#efc1a6 #e8b090', 16],
  鲈鱼: ['leaf', '#9aa7b0 #b8c4cb #7f8c95', 22],
  猪肉馅: ['grain', '#d98f86 #e5a79e #c67a70', 6],
  鸡蛋: ['egg', '#e9c39b #f1d3b0', 17],
  排骨: ['cube', '#c9675b #f0e3d6', 13],
  牛里脊: ['cube', '#a33a33 #8c2d28', 15],
  鸡翅: ['leaf', '#eec39f #e2ad84', 19],
  虾仁: ['wedge', '#f2a58c #f7c2ad', 13],
  带鱼: ['strip', '#c9d2d8 #aeb9c1', 24],
  番茄: ['wedge', '#e2452c #d93a24', 15],
  西兰花: ['floret', '#3f8f3a #4b9c43', 13],
  生菜: ['leaf', '#6db14d #84c263', 20],
  北豆腐: ['cube', '#f5ead2 #efe1c4', 15],
  土豆: ['egg', '#d9b26a #cfa55a', 17],
  南瓜: ['wedge', '#e8912a #f0a63c', 17],
  黄瓜: ['ring', '#5fa544 #7bbb5d', 6],
  胡萝卜: ['ring', '#ec7a2b #e36c1c', 6],
  洋葱: ['ring', '#b86a94 #d9a3c0', 7],
  青椒: ['wedge', '#4e9a3b #3f8730', 14],
  大葱: ['strip', '#7bbb5d #e6efd5', 22],
  生姜: ['egg', '#d8b36c #e4c788', 13],
  大蒜: ['egg', '#f3ead9 #e9dcc6', 11],
  大米: ['grain', '#ffffff #f1ede3 #e9e4d8', 5],
  小米: ['grain', '#f8d77c #f4c85b', 4],
  面粉: ['grain', '#fdfaf3 #f6f0e3', 7],
  黄豆: ['egg', '#e8cc86 #dcbb6c', 7],
  花生米: ['grain', '#c98a62 #b87550', 9],
  紫菜: ['leaf', '#37323f #463f4d', 18],
};

/** The picture of an ingredient, or nothing for what comes in a bottle. */
export function ingredientPicture(name: string) {
  // The empty list lets an unknown name fall through to undefined, where taking undefined apart
  // would throw.
  const [shape, colours, size] = raw[name] ?? [];
  if (!shape || !colours || !size) return undefined;
  // Smaller pieces come in larger numbers, so that the plate looks about equally full: size 22
  // gives 12 pieces and size 13 gives 29. Size 4 would give 230 and is held at 120.
  const count = Math.round(Math.min(120, 2600 / size ** 1.75));
  return drawPlate(name, { sauce: '#d9d3c6', pieces: [[shape, colours, count, size]] });
}

/**
 * Scatters the pieces with numbers that depend on the name alone, so the same name and plate give
 * the same picture each time. The name also becomes the file's name.
 */
function drawPlate(name: string, plate: Plate): File {
  let seed = [...name].reduce((sum, letter) => sum * 31 + letter.charCodeAt(0), 7) % 99991;
  const next = () => {
    // The product stays far below the largest exact integer of a JavaScript number, so no digits
    // are lost. The result stays below 1.
    seed = (seed * 16807) % 2147483647;
    return seed / 2147483647;
  };
  const pieces = plate.pieces.flatMap(([shape, colours, count, size]) =>
    Array.from({ length: count }, (_, index) => {
      // A step of 2.4 radians is close to the golden angle, which keeps neighbours from lining up
      // in spokes. Each piece takes three numbers, for this, its rotation and its colour; another
      // order would change the pictures.
      const angle = index * 2.4 + next() * 0.7;
      // The square root spreads the pieces evenly over the area instead of crowding the middle.
      // Thirteen cubes of size 9 lie from 5.0 to 22.8 units away from the centre. Of the buns, the
      // first lies in the middle and the others 17 away from it.
      const far = shape === 'bun' ? (index ? 17 : 0) : Math.sqrt((index + 0.6) / count) * (25 - size * 0.2);
      // Six buns stand 60 degrees apart around the first one, whose own angle doesn't matter at
      // distance 0.
      const turn = shape === 'bun' ? ((index - 1) / 6) * Math.PI * 2 : angle;
      // The rotation comes last in the text but works first, so a piece turns about its own centre
      // and not about the corner of the drawing.
      const at = `translate(${(40 + Math.cos(turn) * far).toFixed(1)} ${(40 + Math.sin(turn) * far).toFixed(1)}) rotate(${(next() * 360).toFixed(0)})`;
      const all = colours.split(' ');
      return `<g transform="${at}" fill="${all[Math.floor(next() * all.length)]}" filter="url(#s)">${draw[shape](size)}</g>`;
    }),
  );
  // The pieces name the shadow filter by its id "s", so both have to change together. What reaches
  // beyond the sauce, a circle of radius 27, is cut off by the clip path.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="4 4 72 72"><filter id="s" x="-30%" y="-30%" width="160%" height="160%"><feDropShadow dx="0" dy=".9" stdDeviation=".4" flood-opacity=".35"/></filter><clipPath id="c"><circle cx="40" cy="40" r="27"/></clipPath><path fill="#e2d8ca" d="M0 0h80v80H0z"/><ellipse cx="42" cy="44" rx="35" ry="34" fill="#8f7f68" opacity=".22"/><circle cx="40" cy="40" r="35" fill="#fbfbfa"/><circle cx="40" cy="40" r="29" fill="#e3e2dd"/><circle cx="40" cy="40" r="27" fill="${plate.sauce}"/><g clip-path="url(#c)">${pieces.join('')}</g></svg>`;
  return new File([svg], `${name}.svg`, { type: 'image/svg+xml' });
}
