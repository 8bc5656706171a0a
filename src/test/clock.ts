/**
 * `TEST_NOW=2028-02-29T23:57 npm test` lets the tests, their server and their pages live at another moment, company
 * time, from which their clocks go on. The configurations of the tests load this first: it hands the shifted `Date` to
 * every process and thread that they start.
 */
const { TEST_NOW, NODE_OPTIONS = '' } = process.env;

/** Sets the clock ahead by some milliseconds. It also runs elsewhere, as a text, and so needs nothing from here. */
export function shiftClock(ahead: number) {
  const { now } = Date;
  Date.now = () => now() + ahead;
  globalThis.Date = new Proxy(Date, {
    construct: (Own, given, called) => Reflect.construct(Own, given.length ? given : [Date.now()], called),
    apply: () => new Date().toString(),
  });
}

/** A browser notes by its own clock when the phone was somewhere. */
function shiftPositions(ahead: number) {
  const { prototype } = Geolocation;
  for (const way of ['getCurrentPosition', 'watchPosition'] as const) {
    const ask = prototype[way] as Geolocation['watchPosition'];
    prototype[way] = function (this: Geolocation, tell, ...more) {
      return ask.call(
        this,
        ({ coords, timestamp }) => tell({ coords, timestamp: timestamp + ahead } as never),
        ...more,
      );
    };
  }
}

/** Node writes its own time into answers, and the phones go by it. */
const answers = `
  import { subscribe } from 'node:diagnostics_channel';
  subscribe('http.server.request.start', ({ response }) => response.setHeader('date', new Date().toUTCString()));
`;

if (TEST_NOW) {
  const ahead = Date.parse(`${TEST_NOW}+08:00`) - Date.now();
  if (Number.isNaN(ahead)) throw new Error(`TEST_NOW is no moment such as 2028-02-29T23:57: ${TEST_NOW}`);
  const script = `(${shiftClock})(${ahead});`;
  process.env.TEST_CLOCK = `${script}(${shiftPositions})(${ahead});`;
  process.env.NODE_OPTIONS = `${NODE_OPTIONS} --import=data:text/javascript,${encodeURIComponent(script + answers)}`;
  // What they start in turn has the shifted clock already.
  delete process.env.TEST_NOW;
}

/** The script that shifts a page's clock, if it is to be shifted. */
export const pageClock = process.env.TEST_CLOCK;
