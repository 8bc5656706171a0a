/*
 * Turns the raw positions of two providers into one outcome per request. A position is checked and
 * dated, put into a cache that the requests share, and offered to those waiting; a request ends on
 * an accurate sample, on a timer, or when its last source fails. A provider's stream is opened by
 * the first request that needs it and closed once none does. Callbacks may cancel or start
 * requests while they run, so the code loops over copies and looks again whether a request or
 * stream is still alive.
 */
import type { LocationProvider, ProviderError, RawPosition } from '@/platform/position';
import type { CoordSystem, Point } from './coordinates';
import { type LocationMode, type LocationSource, locationModeSources, normalizeLocationMode } from './locationModes';
import type { LocationError, LocationOptions, PositionFix, ProviderStatus } from './types';

const MINUTE = 60_000;
/** Older samples are forgotten. */
const OLDEST = 5 * MINUTE;
/** How many of the most accurate and of the newest samples of a source are kept. */
const KEPT = 8;

/** A position that passed the checks, in WGS-84. */
export interface LocationSample extends Omit<RawPosition, 'coords' | 'mocked' | keyof Point>, Point {
  accuracy: number;
  timestamp: number;
  receivedAt: number;
  ageMsAtReceipt: number;
  /** When the fix was made, on this engine's clock. */
  generatedAt: number;
  provider: string;
  source: string;
  mocked: boolean | null;
  coordSystem: 'WGS84';
  cached?: boolean;
  cachedSource?: string;
}

export const isNumber = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value);
export const positive = (value: unknown, fallback: number) => (isNumber(value) && value > 0 ? value : fallback);

/** A raw position as a sample, or nothing when it can't be used. */
export function normalizeAndroidPosition(
  raw: RawPosition,
  source: string,
  receivedAt: number,
): LocationSample | undefined {
  const coords = raw.coords ?? raw;
  const { latitude, longitude, accuracy } = coords;
  if (!isNumber(latitude) || !isNumber(longitude) || Math.abs(latitude) > 90 || Math.abs(longitude) > 180) return;
  if (!isNumber(accuracy) || accuracy <= 0) return;
  const timestamp = raw.timestamp ?? raw.time ?? coords.timestamp ?? coords.time;
  if (!isNumber(timestamp) || timestamp <= 0) return;

  const reported = [raw.ageMs, coords.ageMs].find((age) => isNumber(age) && age >= 0);
  // With receivedAt at 10 000, an age of 200 reported by a message serialized at 9 950 gives 250.
  // Without a usable serializedAt, and with a timestamp of 9 700, the larger of 200 and 300
  // counts.
  const sentAt = raw.serializedAt ?? coords.serializedAt;
  const byClock = receivedAt - timestamp;
  let ageMsAtReceipt = byClock;
  if (reported !== undefined)
    ageMsAtReceipt =
      isNumber(sentAt) && sentAt <= receivedAt ? reported + receivedAt - sentAt : Math.max(reported, byClock);
  // Happens only without a reported age, when the timestamp lies in this clock's future.
  if (ageMsAtReceipt < 0) return;

  // The checked fields come after the spread so that they win. generatedAt is counted back from
  // the receipt, which makes it comparable with a request's startedAt, whereas timestamp stays as
  // delivered.
  return {
    ...coords,
    latitude,
    longitude,
    accuracy,
    timestamp,
    receivedAt,
    ageMsAtReceipt,
    generatedAt: receivedAt - ageMsAtReceipt,
    provider: raw.provider || coords.provider || (source === 'hms' ? 'hms' : 'unknown'),
    source,
    mocked: raw.mocked ?? raw.fromMockProvider ?? coords.mocked ?? coords.fromMockProvider ?? null,
    coordSystem: 'WGS84',
  };
}

interface FixClient {
  options: LocationOptions;
  mode: LocationMode;
  sources: readonly LocationSource[];
  failedSources: Set<LocationSource>;
  success: (fix: PositionFix) => void;
  error: (error: LocationError) => void;
  target: CoordSystem;
  startedAt: number;
  deadline: number;
  maxAge: number;
  /** The wanted accuracy in metres. */
  accuracy: number;
  /**
   * Samples that were fresh when offered; they are tested again when one is chosen.
   */
  candidates: LocationSample[];
  providerErrors: Record<string, ProviderError>;
  preview?: LocationSample;
  deadlineTimer?: ReturnType<typeof setTimeout>;
  refineTimer?: ReturnType<typeof setTimeout>;
}

/**
 * One running provider, shared by requests. Once active is false, late calls from the provider are
 * ignored; error and status are kept for requests that join later.
 */
interface ProviderStream {
  active: boolean;
  stop?: () => void;
  error?: ProviderError;
  status?: ProviderStatus;
}

interface ServiceOptions {
  system?: LocationProvider | null;
  hms?: LocationProvider | null;
  /** Converts from WGS-84. */
  transform: (point: Point, target: CoordSystem) => Point;
  now?: () => number;
  /** Hears every usable position that comes from a provider. */
  onSample?: (sample: LocationSample) => void;
}

/** Whatever a caller's function does, the engine goes on. */
function guarded<Args extends unknown[]>(callback: ((...args: Args) => unknown) | undefined, ...args: Args) {
  try {
    callback?.(...args);
  } catch (error) {
    console.error('Location callback failed', error);
  }
}

/**
 * A replayed sample names a cache as its source, so cachedSource has to be asked first;
 * 'system_cache' counts as the system.
 */
const sourceOf = ({ cachedSource, source }: LocationSample): LocationSource =>
  (cachedSource ?? source) === 'hms' ? 'hms' : 'system';

const isBetter = (sample: LocationSample, than: LocationSample | undefined) =>
  !than ||
  sample.accuracy < than.accuracy ||
  (sample.accuracy === than.accuracy && sample.generatedAt > than.generatedAt);

/**
 * Gives each request the best position that is fresh enough for it. All requests share the providers' streams and the
 * latest samples: one that is accurate enough ends a request at once; otherwise the request waits a little for a better
 * one and then takes the best it has.
 */
export function createAndroidLocationService({
  system,
  hms,
  transform,
  now = () => Date.now(),
  onSample,
}: ServiceOptions) {
  const providers = { system, hms };
  const clients = new Set<FixClient>();
  const streams = new Map<LocationSource, ProviderStream>();
  let cache: LocationSample[] = [];

  // A sample received at an age of 200 ms is 1200 ms old a second later. If the clock is set back,
  // it keeps at least the age it came with.
  const ageOf = (sample: LocationSample) => sample.ageMsAtReceipt + Math.max(0, now() - sample.receivedAt);

  const isFresh = (client: FixClient, sample: LocationSample) => {
    if (sample.cached && client.options.skipCache) return false;
    // An age limit of 0 would refuse a sample even a millisecond old, so it asks for a live one
    // made since the request began.
    if (client.maxAge === 0) return !sample.cached && sample.generatedAt >= client.startedAt;
    return ageOf(sample) <= client.maxAge;
  };

  const bestOf = (client: FixClient) =>
    client.candidates
      .filter((sample) => isFresh(client, sample))
      .reduce<LocationSample | undefined>((best, sample) => (isBetter(sample, best) ? sample : best), undefined);

  const isAccurate = (client: FixClient, sample: LocationSample) => sample.accuracy <= client.accuracy;

  const needs = (source: LocationSource) =>
    [...clients].some((client) => client.sources.includes(source) && !client.failedSources.has(source));

  function stopStream(source: LocationSource) {
    const stream = streams.get(source);
    if (!stream) return;
    // Deactivated and unlisted before stop runs, so whatever the provider still sends meanwhile is
    // dropped and a new stream can be opened.
    stream.active = false;
    streams.delete(source);
    guarded(stream.stop);
  }

  /** Takes a request out; false when it had ended before. */
  function remove(client: FixClient) {
    // The delete succeeds once, and this is what keeps a request from ending twice when timers,
    // samples and errors compete.
    if (!clients.delete(client)) return false;
    clearTimeout(client.deadlineTimer);
    clearTimeout(client.refineTimer);
    for (const source of [...streams.keys()]) if (!needs(source)) stopStream(source);
    return true;
  }

  function toFix(client: FixClient, sample: LocationSample, quality: PositionFix['quality']): PositionFix {
    // The two bookkeeping fields are left out. fields still holds the WGS-84 position, which
    // originalCoords keeps while transform overwrites it at the top level.
    const { ageMsAtReceipt, generatedAt, ...fields } = sample;
    return {
      ...fields,
      ...transform(sample, client.target),
      originalCoords: { ...fields },
      coordSystem: client.target,
      ageMs: ageOf(sample),
      quality,
      locationMode: client.mode,
    };
  }

  const succeed = (client: FixClient, sample: LocationSample) =>
    guarded(client.success, toFix(client, sample, isAccurate(client, sample) ? 'accurate' : 'best_available'));

  const acceptable = (client: FixClient, sample: LocationSample | undefined) =>
    sample && (isAccurate(client, sample) || !client.options.requireAccuracy) ? sample : undefined;

  function finishBest(client: FixClient) {
    const best = acceptable(client, bestOf(client));
    if (!remove(client)) return;
    if (best) return succeed(client, best);
    const { providerErrors } = client;
    const reported = Object.keys(providerErrors).length > 0;
    guarded(client.error, {
      code: 3,
      message: '未在限定时间内获取到符合要求的新位置',
      ...(reported && { providerErrors }),
    });
  }

  /** Shows a sample to a request, which may take it, keep it for later, or end with it. */
  function offer(client: FixClient, sample: LocationSample) {
    if (!clients.has(client) || !client.sources.includes(sourceOf(sample))) return;
    const fresh = isFresh(client, sample);
    const { provider, accuracy } = sample;
    guarded(client.options.onProviderStatus, {
      source: sample.cachedSource ?? sample.source,
      stage: 'sample_evaluated',
      outcome: !fresh ? 'stale' : isAccurate(client, sample) ? 'accepted' : 'accuracy_pending',
      elapsedMs: now() - client.startedAt,
      provider,
      accuracy,
      ageMs: ageOf(sample),
    });
    if (!clients.has(client)) return;

    const { preview } = client;
    // A fresh sample also replaces a preview that has gone stale, even a more accurate one: 60 m
    // fresh beats 20 m expired.
    const improves = isBetter(sample, preview) || (fresh && preview && !isFresh(client, preview));
    if (improves && ageOf(sample) <= OLDEST) {
      client.preview = sample;
      guarded(client.options.onLocationProgress, toFix(client, sample, fresh ? 'refining' : 'preview'));
    }
    // A stale sample may serve as a preview but never as the result.
    if (!fresh || !clients.has(client)) return;

    client.candidates.push(sample);
    if (isAccurate(client, sample)) {
      remove(client);
      return succeed(client, sample);
    }
    // Without a refinement timer the request goes on waiting for an accurate sample, at most until
    // the deadline.
    if (client.options.requireAccuracy) return;
    // With the deadline 3 seconds away the wait is 3 seconds, not the default 5. Only the first
    // candidate starts the timer, so later ones don't prolong it.
    const wait = Math.min(positive(client.options.accuracyWaitTime, 5000), Math.max(0, client.deadline - now()));
    client.refineTimer ??= setTimeout(finishBest, wait, client);
  }

  function remember(samples: LocationSample[]) {
    const recent = [...cache, ...samples].filter((sample) => ageOf(sample) <= OLDEST);
    // Sources are thinned apart, so a busy one can't crowd out the other. The accurate and the
    // newest eight may overlap; at most 16 per source remain, in their order of arrival.
    cache = (['system', 'hms'] as const).flatMap((source) => {
      const own = recent.filter((sample) => sourceOf(sample) === source);
      const accurate = own.toSorted((a, b) => a.accuracy - b.accuracy).slice(0, KEPT);
      const newest = own.toSorted((a, b) => b.generatedAt - a.generatedAt).slice(0, KEPT);
      return own.filter((sample) => accurate.includes(sample) || newest.includes(sample));
    });
  }

  function ingest(raw: RawPosition, source: LocationSource) {
    const sample = normalizeAndroidPosition(raw, source, now());
    if (!sample) {
      for (const client of [...clients])
        if (client.sources.includes(source))
          guarded(client.options.onProviderStatus, {
            source,
            stage: 'sample_evaluated',
            outcome: 'invalid',
            elapsedMs: now() - client.startedAt,
          });
      return;
    }
    remember([sample]);
    guarded(onSample, sample);
    // A request begun by a callback during this loop is not in the copy; unless it skips the
    // cache, it meets the sample in replay.
    for (const client of [...clients]) offer(client, sample);
  }

  /** Offers a new request what is known already. */
  async function replay(client: FixClient) {
    // Lets request return first, so the caller holds the cancel function before a cached sample
    // can reach a callback.
    await undefined;
    let lastKnown: RawPosition[] = [];
    if (client.sources.includes('system'))
      try {
        lastKnown = (await system?.readLastKnown?.()) ?? [];
      } catch (error) {
        client.providerErrors.system_cache = error as ProviderError;
      }
    if (!clients.has(client)) return;
    remember(lastKnown.flatMap((raw) => normalizeAndroidPosition(raw, 'system_cache', now()) ?? []));
    // Most accurate first: if a fresh one ends the request, offer ignores the rest. The cached
    // mark goes on a copy, leaving the shared entry as it was.
    for (const sample of cache.toSorted((a, b) => a.accuracy - b.accuracy)) {
      const source = sample.source === 'system_cache' ? 'system_cache' : 'memory_cache';
      offer(client, { ...sample, cached: true, cachedSource: sample.source, source });
    }
  }

  function report(source: LocationSource, stream: ProviderStream, status: { stage: string; error?: ProviderError }) {
    if (!stream.active) return;
    stream.status = { ...status, source } as ProviderStatus;
    for (const client of [...clients])
      if (client.sources.includes(source)) guarded(client.options.onProviderStatus, stream.status);
  }

  // Notes an error for the requests concerned; a terminal one also closes the stream and ends
  // those with no source left. In mode auto, a failure of hms alone leaves the request waiting for
  // the system. A background error strikes every request, whatever its sources.
  function providerError(error: ProviderError, source: LocationSource) {
    const permission = String(error?.code) === '1' || error?.code === 'LOCATION_PERMISSION';
    const background = error?.code === 'LOCATION_BACKGROUND';
    const terminal =
      source === 'hms' ||
      permission ||
      background ||
      error?.terminal === true ||
      error?.code === 'LOCATION_PROVIDER_UNAVAILABLE';
    const affected = [...clients].filter((client) => background || client.sources.includes(source));
    for (const client of affected) {
      if (background) client.providerErrors.lifecycle = { code: error.code, message: error.message };
      else client.providerErrors[source] = error;
      if (terminal) for (const failed of background ? client.sources : [source]) client.failedSources.add(failed);
    }
    if (!terminal) return;
    stopStream(source);
    if (permission) cache = cache.filter((sample) => sourceOf(sample) !== source);

    // All are judged and removed before the first success or error callback runs, so a callback
    // can't disturb the others' outcome.
    const ended = affected
      .filter((client) => client.sources.every((each) => client.failedSources.has(each)))
      .map((client) => ({ client, best: acceptable(client, bestOf(client)) }))
      .filter(({ client }) => remove(client));
    for (const { client, best } of ended) {
      if (best && !background && !permission) succeed(client, best);
      else
        guarded(client.error, {
          ...(background ? {} : error),
          code: permission ? 1 : background ? 2 : (error?.code ?? 2),
          message: error?.message ?? '',
          providerErrors: { ...client.providerErrors },
        });
    }
  }

  function startProvider(source: LocationSource) {
    if (!needs(source)) return;
    const provider = providers[source];
    if (!provider) {
      const message = `${source}定位接口不可用`;
      return providerError({ code: 'LOCATION_PROVIDER_UNAVAILABLE', source, message }, source);
    }
    const running = streams.get(source);
    if (running) {
      if (running.error) providerError(running.error, source);
      return;
    }
    const stream: ProviderStream = { active: true };
    // Registered before start, because a provider may call back before it returns and stopStream
    // must find the entry.
    streams.set(source, stream);
    const fail = (error: ProviderError) => {
      if (!stream.active) return;
      stream.error = error;
      report(source, stream, { stage: 'failed', error });
      // The status callback may have cancelled the last request and with it this stream.
      if (stream.active) providerError(error, source);
    };
    try {
      stream.stop = provider.start(
        (position) => stream.active && ingest(position, source),
        fail,
        (status) => report(source, stream, status),
      );
      // If the stream was closed while start was still running, stopStream had no stop to call
      // yet; it is called now.
      if (!stream.active) guarded(stream.stop);
    } catch (error) {
      fail(error as ProviderError);
    }
  }

  return {
    /** Starts a request. One of the callbacks follows, unless the returned function cancels it. */
    request(
      options: LocationOptions,
      success: (fix: PositionFix) => void,
      error: (error: LocationError) => void,
      target: CoordSystem = 'GCJ02',
    ): () => void {
      const startedAt = now();
      const limit = Math.min(positive(options.timeout, 15_000), MINUTE);
      const mode = normalizeLocationMode(options.locationMode);
      // A maximumAge of 0 is kept, while a missing or negative one becomes 30 seconds, or 5 when
      // the cache is skipped.
      const { maximumAge } = options;
      const client: FixClient = {
        options,
        mode,
        sources: locationModeSources(mode),
        failedSources: new Set(),
        success,
        error,
        target,
        startedAt,
        deadline: startedAt + limit,
        maxAge: isNumber(maximumAge) && maximumAge >= 0 ? maximumAge : options.skipCache ? 5000 : 30_000,
        accuracy: positive(options.accuracyThreshold, options.enableHighAccuracy ? 50 : 150),
        candidates: [],
        providerErrors: {},
      };
      clients.add(client);
      for (const [source, { status }] of [...streams])
        if (status && client.sources.includes(source)) guarded(options.onProviderStatus, { ...status, shared: true });
      // Set before the providers start, because an immediate answer ends the request, and remove
      // can only clear a timer that exists.
      client.deadlineTimer = setTimeout(finishBest, limit, client);
      for (const source of client.sources) startProvider(source);
      if (!options.skipCache && clients.has(client)) void replay(client);
      // Cancelling calls neither success nor error, and does nothing once the request has ended.
      return () => void remove(client);
    },
  };
}
