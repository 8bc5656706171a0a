/** The invented town around the sample company, in GCJ-02: its map, and what the map service knows of it. */
export interface Place {
  name: string;
  /** Latitude and longitude. */
  at: [lat: number, lng: number];
  kind: 'work' | 'shop' | 'public' | 'home';
  /** Metres around it that belong to it; without it's a single door. */
  radius?: number;
}

/** Streets from west to east at a latitude, and from south to north at a longitude; the wide ones are main roads. */
const WEST = 120.5695;
const EAST = 120.6045;
const SOUTH = 31.2845;
const NORTH = 31.3135;
const across: [name: string, lat: number, wide?: boolean][] = [
  ['北塘路', 31.31],
  ['青石街', 31.3062],
  ['织云路', 31.3025],
  ['望星大道', 31.2989, true],
  ['精工路', 31.2952],
  ['金桂路', 31.2915],
  ['河滨路', 31.2878],
];
const upward: [name: string, lng: number, wide?: boolean][] = [
  ['西园街', 120.5715],
  ['梧桐街', 120.576],
  ['长乐路', 120.5805],
  ['明月路', 120.5853, true],
  ['启衡路', 120.59],
  ['东仓街', 120.5948],
  ['新渡路', 120.5995],
];

const place = (name: string, lat: number, lng: number, kind: Place['kind'] = 'public', radius?: number): Place => ({
  name,
  at: [lat, lng],
  kind,
  radius,
});

export const places: Place[] = [
  place('启衡精密', 31.29702, 120.58967, 'work', 140),
  place('启衡精密苏州展厅', 31.29721, 120.58991, 'work'),
  place('望星广场', 31.2993, 120.5849, 'public', 60),
  place('望星大道地铁站', 31.29878, 120.58545),
  place('织云购物中心', 31.30085, 120.5829, 'shop', 90),
  place('织云公园', 31.3043, 120.5876, 'public', 170),
  place('青石图书馆', 31.3065, 120.5831),
  place('市民体育馆', 31.3081, 120.5784, 'public', 80),
  place('星湖小学', 31.3047, 120.5786, 'public', 70),
  place('第二人民医院', 31.3006, 120.5923, 'public', 90),
  place('长乐菜场', 31.2971, 120.5801, 'shop'),
  place('梧桐苑', 31.3007, 120.5737, 'home', 110),
  place('金桂花园', 31.2933, 120.5783, 'home', 110),
  place('明月公寓', 31.3079, 120.5858, 'home'),
  place('河滨公园', 31.2862, 120.5832, 'public', 120),
  place('城东客运站', 31.2895, 120.6001, 'public', 70),
  place('东仓物流园', 31.2936, 120.597, 'work', 120),
  place('恒越机电有限公司', 31.3085, 120.5921, 'work', 60),
  place('蓝湾包装厂', 31.3112, 120.5968, 'work', 60),
  place('远岸模具有限公司', 31.3041, 120.5972, 'work', 60),
  place('瑞禾五金商行', 31.2948, 120.5871, 'shop'),
  place('天衡电子有限公司', 31.2897, 120.5917, 'work', 60),
  place('新渡汽修中心', 31.3021, 120.6, 'shop'),
  place('精工路邮局', 31.2956, 120.5826),
  place('望星酒店', 31.2994, 120.5799, 'shop'),
  place('明月路加油站', 31.2911, 120.585, 'shop'),
  place('长乐路派出所', 31.3029, 120.5809),
  place('青石街面馆', 31.3059, 120.5884, 'shop'),
  place('西园茶社', 31.2985, 120.5719, 'shop'),
  place('启衡路咖啡馆', 31.2986, 120.5903, 'shop'),
  place('金桂路药店', 31.2918, 120.5944, 'shop'),
  place('北塘消防站', 31.3103, 120.5752),
];

/** Places of the company elsewhere, so that a faraway position has an address too. */
const cities: [address: string, lat: number, lng: number][] = [
  ['江苏省无锡市梁溪区', 31.4912, 120.3119],
  ['江苏省南京市玄武区', 32.0603, 118.7969],
  ['上海市黄浦区', 31.2304, 121.4737],
  ['浙江省杭州市上城区', 30.2741, 120.1551],
  ['北京市东城区', 39.9042, 116.4074],
  ['广东省深圳市福田区', 22.5431, 114.0579],
  ['湖北省武汉市江岸区', 30.5928, 114.3055],
  ['四川省成都市锦江区', 30.5728, 104.0668],
];

export interface Point {
  lat: number;
  lng: number;
}
const METRES = 111_195;
/** Metres between two points; good enough within a town. */
export function metres(from: Point, to: Point) {
  const wide = Math.cos((((from.lat + to.lat) / 2) * Math.PI) / 180);
  return METRES * Math.hypot(to.lat - from.lat, (to.lng - from.lng) * wide);
}
export const pointOf = ({ at: [lat, lng] }: Place): Point => ({ lat, lng });

const nearest = <Item>(items: Item[], distance: (item: Item) => number) =>
  items.reduce((best, item) => (distance(item) < distance(best) ? item : best));

const inTown = ({ lat, lng }: Point) => lat > SOUTH && lat < NORTH && lng > WEST && lng < EAST;

/** The way that a car takes: along the street up to the other street, then along that one. */
export function wayBetween(from: Point, to: Point): Point[] {
  if (!inTown(from) || !inTown(to)) return [from, to];
  const [, lng] = nearest(upward, ([, each]) => Math.abs(each - from.lng));
  const [, lat] = nearest(across, ([, each]) => Math.abs(each - to.lat));
  return [from, { lat: from.lat, lng }, { lat, lng }, { lat, lng: to.lng }, to];
}
export const lengthOf = (way: Point[]) =>
  way.reduce((sum, point, index) => sum + (index ? metres(way[index - 1]!, point) : 0), 0);

const PARTS = { country: '中国', adminArea: '江苏省', city: '苏州市', subLocality: '望星区' };

/** The street and house number at a point of the town; the nearest known city elsewhere. */
function streetAddress(point: Point) {
  if (!inTown(point)) {
    const [address, lat, lng] = nearest(cities, ([, lat, lng]) => metres(point, { lat, lng }));
    return metres(point, { lat, lng }) < 80_000 ? address : undefined;
  }
  const [row, lat] = nearest(across, ([, each]) => Math.abs(each - point.lat));
  const [column, lng] = nearest(upward, ([, each]) => Math.abs(each - point.lng));
  const alongRow = Math.abs(lat - point.lat) < Math.abs(lng - point.lng);
  const number = Math.round((alongRow ? (point.lng - WEST) * 4000 : (point.lat - SOUTH) * 4000) + 1);
  return `江苏省苏州市望星区${alongRow ? row : column}${number}号`;
}

/** A place as the map service lists it. */
const siteOf = (place: Place) => ({
  siteId: `site-${places.indexOf(place) + 1}`,
  name: place.name,
  formatAddress: streetAddress(pointOf(place)),
  location: pointOf(place),
  address: PARTS,
});

/** What lies at a point: an area or a door first, then the bare address. */
export function sitesAt(point: Point) {
  const here = places
    .filter((place) => metres(pointOf(place), point) <= (place.radius ?? 20))
    .sort((a, b) => metres(pointOf(a), point) - metres(pointOf(b), point))
    .map((place) => ({ ...siteOf(place), aoiFlag: !!place.radius }));
  const formatAddress = streetAddress(point);
  if (!formatAddress) return here;
  return [...here, { formatAddress, location: point, address: inTown(point) ? PARTS : {} }];
}

/** The places with these words in their name or address, the near ones first. */
export function findSites(query = '', near?: Point, radius = Number.POSITIVE_INFINITY) {
  const found = places.map(siteOf).filter(({ name, formatAddress }) => `${name}${formatAddress}`.includes(query));
  if (!near) return found;
  return found
    .filter(({ location }) => metres(location, near) <= radius)
    .sort((a, b) => metres(a.location, near) - metres(b.location, near));
}

/** The streets go on where the town ends. */
const MARGIN = 0.02;

/** What the map draws. */
export const townMap = {
  streets: [
    ...across.map(([name, lat, wide]) => ({
      name,
      wide: !!wide,
      line: [
        [lat, WEST - MARGIN],
        [lat, EAST + MARGIN],
      ],
    })),
    ...upward.map(([name, lng, wide]) => ({
      name,
      wide: !!wide,
      line: [
        [SOUTH - MARGIN, lng],
        [NORTH + MARGIN, lng],
      ],
    })),
  ],
  water: [
    [
      [31.2645, 120.603],
      [31.2845, 120.6022],
      [31.2905, 120.6036],
      [31.2965, 120.6018],
      [31.304, 120.6035],
      [31.3135, 120.6015],
      [31.3335, 120.603],
      [31.3335, 120.6065],
      [31.3135, 120.6045],
      [31.304, 120.6065],
      [31.2965, 120.6048],
      [31.2905, 120.6064],
      [31.2845, 120.605],
      [31.2645, 120.606],
    ],
    [
      [31.3036, 120.5867],
      [31.3049, 120.5862],
      [31.3052, 120.5876],
      [31.3043, 120.5884],
      [31.3034, 120.5878],
    ],
  ],
  green: [
    [
      [31.30285, 120.5857],
      [31.3058, 120.5857],
      [31.3058, 120.5896],
      [31.30285, 120.5896],
    ],
    [
      [31.2847, 120.581],
      [31.2874, 120.581],
      [31.2874, 120.5894],
      [31.2847, 120.5894],
    ],
  ],
  places: places.map(({ name, at, kind }) => ({ name, at, kind })),
};
