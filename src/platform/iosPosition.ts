/*
 * Searches for one position of an iPhone and reports the outcome at most once. A watch and single
 * requests feed the same receiver, which drops unusable positions and remembers the best. An
 * accurate one ends the search at once; otherwise timers end it with the best so far, or with an
 * error at the limit. Where watching fails or doesn't exist, single requests follow each other
 * with a pause between them.
 */
import { askFirst } from './position';

type Outcome = 'accurate' | 'best_available';

interface BestPositionRequest {
  geolocation: Pick<Geolocation, 'getCurrentPosition'> & Partial<Geolocation>;
  onSuccess?: (position: GeolocationPosition, outcome: Outcome) => void;
  onError?: (error: { code: number | string; message: string }) => void;
  /** Each position that is better than those before. */
  onProgress?: (position: GeolocationPosition) => void;
  /** Metres that end it at once. */
  accuracyThreshold?: number;
  /** After this many milliseconds the best position so far will do. */
  accuracyWaitTime?: number;
  timeout?: number;
  maximumLocationAge?: number;
  retryDelay?: number;
  requestTimeout?: number;
}

/**
 * Refuses NaN, infinite numbers and anything that isn't a number; both ends of the range belong to
 * it.
 */
const within = (value: unknown, from: number, to: number) =>
  typeof value === 'number' && Number.isFinite(value) && value >= from && value <= to;

/**
 * Keeps asking an iPhone until a position is accurate enough, or takes the best one after a while. The returned
 * function ends it without a word.
 */
export function requestBestAvailableIOSPosition({
  geolocation,
  onSuccess,
  onError,
  onProgress,
  accuracyThreshold = 150,
  accuracyWaitTime = 5000,
  timeout = 15_000,
  maximumLocationAge = 5000,
  retryDelay = 1000,
  requestTimeout = 4000,
}: BestPositionRequest): () => void {
  const start = Date.now();
  // The limit is never shorter than the wait for accuracy: a timeout of 3000 with a wait of 5000
  // ends after 5000.
  const span = Math.max(timeout, accuracyWaitTime);
  const timeLeft = () => start + span - Date.now();
  const timers = new Set<ReturnType<typeof setTimeout>>();
  let best: GeolocationPosition | undefined;
  let lastError: { code: number | string; message: string } | undefined;
  let finished = false;
  let waited = false;
  let asking = false;
  let retrying = false;
  let watching = !!geolocation.watchPosition;
  let watch: number | undefined;

  // True for the first caller only. Callbacks hang on that answer, so a late timer or position
  // can't report a second outcome.
  function end() {
    if (finished) return false;
    finished = true;
    for (const timer of timers) clearTimeout(timer);
    if (watch !== undefined) geolocation.clearWatch?.(watch);
    return true;
  }
  const take = (position: GeolocationPosition, outcome: Outcome) => end() && onSuccess?.(position, outcome);
  const fail = () => end() && onError?.(lastError ?? { code: 3, message: '无法获取当前位置' });
  const takeBest = () => (best ? take(best, 'best_available') : fail());

  // A position without a timestamp passes. One with a timestamp may be up to maximumLocationAge
  // older than the start of the search, and five seconds ahead of the clock.
  const isUsable = ({ coords, timestamp }: GeolocationPosition) =>
    within(coords?.latitude, -90, 90) &&
    within(coords.longitude, -180, 180) &&
    within(coords.accuracy, 0, Number.MAX_VALUE) &&
    (typeof timestamp !== 'number' || within(timestamp, start - maximumLocationAge, Date.now() + 5000));

  const isBetter = ({ coords, timestamp }: GeolocationPosition) =>
    !best ||
    coords.accuracy < best.coords.accuracy ||
    (coords.accuracy === best.coords.accuracy && (timestamp ?? 0) > (best.timestamp ?? 0));

  const options = (limit: number) => ({ enableHighAccuracy: true, maximumAge: 0, timeout: limit });

  function askOnce() {
    if (asking || finished) return;
    if (timeLeft() <= 0) return takeBest();
    asking = true;
    geolocation.getCurrentPosition(receive, receiveError, options(Math.min(requestTimeout, timeLeft())));
  }
  // Also serves while a watch runs, after an unusable position. The flags keep it to one pending
  // retry, however many bad positions arrive.
  function askAgain() {
    if (finished || asking || retrying) return;
    if (timeLeft() <= 0) return takeBest();
    retrying = true;
    after(Math.min(retryDelay, timeLeft()), () => {
      retrying = false;
      askOnce();
    });
  }
  const after = (delay: number, action: () => void) => void timers.add(setTimeout(action, delay));

  function receive(position: GeolocationPosition) {
    if (finished) return;
    asking = false;
    if (!isUsable(position)) return askAgain();
    if (isBetter(position)) {
      best = position;
      onProgress?.(position);
      // The listener for progress may have cancelled the search just now.
      if (finished) return;
    }
    if (position.coords.accuracy <= accuracyThreshold) take(position, 'accurate');
    else if (waited) takeBest();
    else if (!watching) askAgain();
  }
  function receiveError(error: { code: number | string; message: string }) {
    if (finished) return;
    asking = false;
    lastError = error;
    // Code 1 means that the user refused; asking again wouldn't help. Other errors are remembered
    // for the end.
    if (String(error.code) === '1') fail();
    else if (!watching) askAgain();
  }

  after(accuracyWaitTime, () => {
    // If nothing usable has come yet, this lets the next usable position end the search, however
    // inaccurate it is.
    waited = true;
    if (best) takeBest();
  });
  after(span, takeBest);
  try {
    watch = askFirst(() => geolocation.watchPosition?.(receive, receiveError, options(span)));
  } catch (error) {
    watching = false;
    lastError = error as GeolocationPositionError;
  }
  // A position may arrive while watchPosition is still being called. The search then ended before
  // the watch had its number, so the watch is cleared here.
  if (finished && watch !== undefined) geolocation.clearWatch?.(watch);
  else if (!watching) askOnce();
  else geolocation.getCurrentPosition(receive, receiveError, options(Math.min(requestTimeout, span)));
  return () => void end();
}
