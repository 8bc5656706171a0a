import { forgetPositions } from '@/location/LocationUtils';

/**
 * The phone's positioning in a test: it says nothing until the test does.
 *
 *     const phone = fakePhone();
 *     phone.move({ latitude: 31.2989, longitude: 120.5853 });
 */
export function fakePhone() {
  forgetPositions();
  type Listener = { hear: PositionCallback; fail?: PositionErrorCallback | null; once: boolean };
  const listeners = new Map<number, Listener>();
  let last = 0;
  const listen = (once: boolean) => (hear: PositionCallback, fail?: PositionErrorCallback | null) => {
    listeners.set(++last, { hear, fail, once });
    return last;
  };
  const phone = {
    /** How often a single position was asked for. */
    asked: 0,
    /** How many wait for a position. */
    get listening() {
      return listeners.size;
    },
    move(coords: Partial<GeolocationCoordinates>, timestamp = Date.now()) {
      const position = { coords: { latitude: 31, longitude: 120, accuracy: 20, ...coords }, timestamp };
      phone.tell(({ hear }) => hear(position as GeolocationPosition));
    },
    /** 1 no permission, 2 no position, 3 too late. */
    fail: (code: 1 | 2 | 3) =>
      phone.tell(({ fail }) => fail?.({ code, message: '', PERMISSION_DENIED: 1 } as GeolocationPositionError)),
    tell(say: (listener: Listener) => void) {
      for (const [id, listener] of [...listeners]) {
        if (listener.once) listeners.delete(id);
        say(listener);
      }
    },
    geolocation: {
      watchPosition: listen(false),
      clearWatch: (id: number) => void listeners.delete(id),
      getCurrentPosition(hear, fail) {
        phone.asked++;
        listen(true)(hear, fail);
      },
    } as Geolocation,
  };
  // Nobody has been asked yet.
  Object.defineProperty(navigator, 'permissions', { configurable: true, value: undefined });
  Object.defineProperty(navigator, 'geolocation', { configurable: true, value: phone.geolocation });
  return phone;
}
