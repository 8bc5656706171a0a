/*
 * Runs position tests and other tasks one at a time and describes the current one in a record that
 * is replaced, not modified, at each change. A run begins in start, gathers positions and source
 * reports through addSample and addStage, and closes in finish; these last three ignore a test
 * that is no longer current, which is how late callbacks fall away. Location tests also leave a
 * short summary in a list shared by all engines. The format functions turn errors, positions and
 * stages into Chinese text and hold no state.
 */
import { isNumber, positive } from '../bestFix';
import type { LocationError, LocationOptions, PositionFix, ProviderStatus } from '../types';

type Status = 'idle' | 'running' | 'completed' | 'failed' | 'cancelled';

interface Stage extends ProviderStatus {
  /**
   * Taken when the report reaches the engine, counted from the start of the test.
   */
  elapsedMs: number;
}

interface LogLine {
  /**
   * Drawn from the same counter as the ids of tests, so it stays unique within an engine, even
   * after the logs are cleared.
   */
  id: number;
  time: number;
  message: string;
  type: 'info' | 'error';
}

/** What is known of a test: a new record after each change. */
export interface Diagnostic {
  id: number;
  label: string;
  status: Status;
  /** Milliseconds from the start until: the first position, the first new one, one that is accurate enough, the end. */
  metrics: { previewMs: number | null; newMs: number | null; targetMs: number | null; totalMs: number | null };
  position: PositionFix | null;
  error: unknown;
  /** The result of a task. */
  data: unknown;
  /** What the sources reported, oldest first. */
  stages: Stage[];
  /** Newest first; kept from test to test. */
  logs: LogLine[];
  /** Why it was cancelled. */
  reason?: string;
}

/**
 * A function, so that each caller gets arrays and metrics of its own.
 */
export const emptyLocationDiagnostic = (): Diagnostic => ({
  id: 0,
  label: '尚未开始',
  status: 'idle',
  metrics: { previewMs: null, newMs: null, targetMs: null, totalMs: null },
  position: null,
  error: null,
  data: null,
  stages: [],
  logs: [],
});

const stageLabels: Record<string, string> = {
  starting: '启动定位',
  settings_checking: '检查定位设置',
  settings_ready: '定位设置可用',
  registering: '注册位置更新',
  registered: '已注册，等待位置',
  compatibility_watch: '旧安装包：单系统监听',
  position_received: '收到位置事件',
  sample_evaluated: '检查位置结果',
  failed: '提供者失败，查看错误',
};
const outcomeLabels: Record<string, string> = {
  stale: '旧位置，不满足本次新鲜度要求',
  accuracy_pending: '精度未达标',
  accepted: '符合要求，已采用',
  invalid: '位置数据无效',
};
/**
 * A missing or unlisted outcome falls back to a neutral label.
 */
const outcomeLabel = ({ outcome }: ProviderStatus) => outcomeLabels[outcome ?? ''] ?? '检查位置结果';
const diagnosticStageLabel = (stage: string) => stageLabels[stage] ?? stage;

const known = (value: unknown, unit = '') => (isNumber(value) ? `${value}${unit}` : '未知');

/** An error with its codes, and below it what each source reported. */
export function formatDiagnosticError(error: unknown): string {
  if (!error) return '';
  // Anything may have been thrown, so each field is treated as optional. { code: 3, message: 'x' }
  // gives "3: x", and with nativeCode 7 it gives "3 / 原始码 7: x"; a bare string gets the unknown
  // code and its own text.
  const { code, nativeCode, message, providerErrors } = error as Partial<LocationError>;
  const native = nativeCode === undefined ? '' : ` / 原始码 ${nativeCode}`;
  const sources = Object.entries(providerErrors ?? {}).map(
    ([source, each]) => `${source}: ${each?.code ?? ''} 原始码 ${each?.nativeCode ?? '未知'} ${each?.message ?? ''}`,
  );
  return [`${code ?? '未知错误码'}${native}: ${message || String(error)}`, ...sources].join('\n');
}

export function formatDiagnosticPosition(position: PositionFix | null): string {
  if (!position) return '尚未收到位置';
  const { source, provider, latitude, longitude, accuracy, ageMs, coordSystem, quality, mocked, timestamp } = position;
  const degrees = (value: unknown) => (isNumber(value) ? value.toFixed(6) : '未知');
  // Compared with both booleans, so that a missing flag reads as unknown and not as a no.
  const fake = mocked === true ? '是' : mocked === false ? '否' : '未知';
  return [
    `来源 ${source || 'unknown'} / 提供者 ${provider || 'unknown'}`,
    `纬度 ${degrees(latitude)}  经度 ${degrees(longitude)}`,
    `精度估计 ${known(accuracy, 'm')} / 位置年龄 ${known(ageMs, 'ms')}`,
    `坐标系 ${coordSystem || '未知'} / 质量 ${quality || '未知'} / 模拟 ${fake}`,
    `生成时间 ${timestamp ?? '未知'}`,
  ].join('\n');
}

const sourceLabels: Record<string, string> = { system: '系统', hms: 'HMS' };

/** One line for each source: when it was ready, when it answered first, and what became of its last position. */
export function formatDiagnosticTimeline(stages: readonly Stage[]): string {
  // A Set keeps the order of insertion, so the lines follow the order in which the sources first
  // reported.
  return [...new Set(stages.map(({ source }) => source))]
    .map((source) => {
      const own = stages.filter((stage) => stage.source === source);
      const registered = own.find(({ stage }) => stage === 'registered');
      const first = own.find(({ stage }) => stage === 'position_received' || stage === 'sample_evaluated');
      // Exists for certain, because the source was taken from these same stages.
      const last = own.at(-1)!;
      const evaluated = own.findLast(({ stage }) => stage === 'sample_evaluated');
      const parts = [
        registered && `注册完成 ${registered.elapsedMs}ms`,
        first ? `首个回调 ${first.elapsedMs}ms` : '尚未收到位置',
      ];
      // A failure outranks an earlier evaluation only while it is the source's last stage; once
      // the source reports again, its latest evaluation is shown.
      if (last.stage === 'failed') parts.push(`失败：${formatDiagnosticError(last.error)}`);
      else if (evaluated) {
        parts.push(`${evaluated.elapsedMs}ms ${outcomeLabel(evaluated)}`);
        if (isNumber(evaluated.ageMs)) parts.push(`位置年龄 ${Math.round(evaluated.ageMs)}ms`);
        if (isNumber(evaluated.accuracy)) parts.push(`精度估计 ${evaluated.accuracy.toFixed(1)}m`);
      } else parts.push(diagnosticStageLabel(last.stage));
      return `${sourceLabels[source] ?? source}：${parts.filter(Boolean).join('；')}`;
    })
    .join('\n');
}

/** What is kept of the last tests, for the whole application. */
interface RecentTest {
  endedAt: number;
  locationMode?: string;
  status: Status;
  source?: string;
  metrics: Diagnostic['metrics'];
  stages: { source: string; stage: string; elapsedMs: number; outcome?: string; ageMs?: number; accuracy?: number }[];
}
/**
 * Oldest first and at most ten. It lives as long as the module, so it outlasts the screens and
 * their engines.
 */
const recent: RecentTest[] = [];
/**
 * A deep copy, so that callers cannot alter the kept list.
 */
export const getRecentLocationDiagnostics = () => structuredClone(recent);

/**
 * Copies chosen fields only, so the errors in the reports stay out of the list. A source without a
 * label becomes unknown, and an outcome without one is left out.
 */
const reduced = ({ source, stage, elapsedMs, outcome, ageMs, accuracy }: Stage) => ({
  source: sourceLabels[source] ? source : 'unknown',
  stage,
  elapsedMs,
  ...(outcome && outcomeLabels[outcome] && { outcome }),
  ...(isNumber(ageMs) && { ageMs }),
  ...(isNumber(accuracy) && { accuracy }),
});

export type LocationRequest = (
  options: LocationOptions,
  onSuccess: (position: PositionFix) => void,
  onError: (error: unknown) => void,
) => (() => void) | undefined;

interface Test {
  id: number;
  startedAt: number;
  timer: ReturnType<typeof setTimeout>;
  /**
   * Missing until the request has returned, and for a task throughout.
   */
  cancel?: () => void;
  /** Of a location test only. */
  locationMode?: string;
  isLocation?: boolean;
}

/**
 * Limits the log lines and the stages alike.
 */
const LINES = 80;
/**
 * Positions from these sources never count as new, even without the cached flag.
 */
const rememberedSources = ['memory_cache', 'system_cache', 'wifi_fingerprint'];

/** Runs one position test at a time and tells every step of it. */
export function createLocationDiagnostics({
  request,
  onChange,
  now = () => Date.now(),
}: {
  request: LocationRequest;
  onChange: (record: Diagnostic) => void;
  now?: () => number;
}) {
  let record = emptyLocationDiagnostic();
  let current: Test | undefined;
  let disposed = false;
  let lastId = 0;

  // Makes a new object, so records already published stay as they were. It tells nobody: callers
  // publish after their last update, which keeps half-made changes from showing.
  const update = (change: Partial<Diagnostic>) => {
    record = { ...record, ...change };
  };
  const publish = () => !disposed && onChange(record);
  // New lines go to the front, so the cut removes the oldest.
  const log = (message: string, type: LogLine['type'] = 'info') =>
    update({ logs: [{ id: ++lastId, time: now(), message, type }, ...record.logs].slice(0, LINES) });
  // The system clock may be set back during a test; the result then stays at zero.
  const elapsed = ({ startedAt }: Test) => Math.max(0, now() - startedAt);

  /** Ends what runs; nothing it reports afterwards is heard. */
  function stop(test: Test) {
    // Comes before the cancelling, so that a source which reports an error from within its cancel
    // function is already ignored.
    current = undefined;
    clearTimeout(test.timer);
    // A cancel function that throws must not keep finish or dispose from completing.
    try {
      test.cancel?.();
    } catch {}
  }

  function finish(test: Test, status: Status, more: Partial<Diagnostic> = {}) {
    // The first ending wins: a timeout, an answer and a cancellation may all arrive, but after one
    // of them the test is no longer current.
    if (disposed || current !== test) return;
    stop(test);
    const metrics = { ...record.metrics, totalMs: elapsed(test) };
    update({ ...more, status, metrics });
    if (test.isLocation) {
      const { locationMode } = test;
      // A source is remembered only for a completed test; a failed one may still hold an early
      // position that did not settle it.
      const source = status === 'completed' ? record.position?.source : undefined;
      const stages = record.stages.map(reduced);
      recent.push({ endedAt: now(), locationMode, status, ...(source && { source }), metrics: { ...metrics }, stages });
      // A negative count removes nothing: with 7 entries it is -3, and with 11 it is 1, which
      // drops the oldest.
      recent.splice(0, recent.length - 10);
    }
    if (status === 'failed') log(formatDiagnosticError(more.error), 'error');
    else log(status === 'cancelled' ? more.reason || '已取消' : '本次测试结束');
    publish();
  }

  function start(label: string, limit: number, more: Partial<Test> = {}): Test {
    // Has to precede the new record, so that the old test is summed up with its own metrics and
    // its closing line passes into the logs kept below.
    if (current) finish(current, 'cancelled', { reason: '新测试已替换上一次请求' });
    const test: Test = {
      ...more,
      id: ++lastId,
      startedAt: now(),
      timer: setTimeout(() => {
        // The callback can use test although it is still being built here, because a timer runs
        // only after the current code has ended.
        finish(test, 'failed', { error: { code: 3, message: '测试等待超时，已取消本页请求' } });
      }, limit),
    };
    current = test;
    // Everything starts afresh except the logs.
    record = { ...emptyLocationDiagnostic(), id: test.id, label, status: 'running', logs: record.logs };
    log(`开始：${label}`);
    publish();
    return test;
  }

  function addSample(test: Test, position: PositionFix, target: number) {
    if (disposed || current !== test) return;
    const at = elapsed(test);
    const { source, provider, quality, accuracy, ageMs, timestamp, cached } = position;
    // With a known age, the position must have arisen since the start: 300 ms into a test, an age
    // of 200 is new and one of 400 is not. Without an age, its timestamp must lie between the
    // start and now, so one from the future does not count.
    const isNew =
      !cached &&
      !rememberedSources.includes(source) &&
      (isNumber(ageMs) ? ageMs >= 0 && ageMs <= at : timestamp >= test.startedAt && timestamp <= now());
    // An accuracy of zero or less is not accepted as a measurement.
    const isAccurate = isNew && isNumber(accuracy) && accuracy > 0 && accuracy <= target;
    const { previewMs, newMs, targetMs, totalMs } = record.metrics;
    // The position is replaced by each sample, even by a less accurate one, whereas each time
    // keeps its first value; a first value of 0 holds too, as ?? replaces only null and undefined.
    update({
      position: { ...position },
      metrics: {
        previewMs: previewMs ?? at,
        newMs: newMs ?? (isNew ? at : null),
        targetMs: targetMs ?? (isAccurate ? at : null),
        totalMs,
      },
    });
    const from = `${source || 'unknown'}/${provider || 'unknown'}`;
    log(`位置 ${at}ms · ${from} · ${quality || '未知质量'} · 精度估计 ${known(accuracy, 'm')}`);
    publish();
  }

  function addStage(test: Test, status: ProviderStatus) {
    if (disposed || current !== test) return;
    // Stages run oldest first, so here the cut keeps the end of the list.
    update({ stages: [...record.stages, { ...status, elapsedMs: elapsed(test) }].slice(-LINES) });
    const text = status.stage === 'sample_evaluated' ? outcomeLabel(status) : diagnosticStageLabel(status.stage);
    const error = status.error && ` · ${formatDiagnosticError(status.error)}`;
    log(`${status.source || 'unknown'} · ${text}${error ?? ''}`, error ? 'error' : 'info');
    publish();
  }

  return {
    runLocation(label: string, options: LocationOptions = {}, ask: LocationRequest = request) {
      if (disposed) return;
      const { timeout, accuracyThreshold, locationMode } = options;
      const target = positive(accuracyThreshold, 50);
      // The caller's timeout also limits the test itself, so a request that never answers still
      // ends as failed.
      const test = start(label, positive(timeout, 15_000), { locationMode, isLocation: true });
      try {
        const cancel = ask(
          {
            ...options,
            // Placed after the spread, these two replace callbacks of the same name in the
            // caller's options.
            onLocationProgress: (position) => addSample(test, position, target),
            onProviderStatus: (status) => addStage(test, status),
          },
          (position) => {
            // Must come before finish, after which the sample would be ignored and the closing
            // position would miss the metrics and the summary.
            addSample(test, position, target);
            finish(test, 'completed');
          },
          (error) => finish(test, 'failed', { error }),
        );
        // The request may answer before it returns, when its cancel function is not yet known to
        // stop. The test is then over, and the function is called here so that the source does not
        // run on.
        if (current === test) test.cancel = cancel;
        else cancel?.();
      } catch (error) {
        finish(test, 'failed', { error });
      }
    },
    runTask(label: string, task: () => unknown) {
      if (disposed) return;
      // A task gets no cancel function: once begun it runs to its end, and after 10 seconds or a
      // replacement its result is dropped.
      const test = start(label, 10_000);
      // Starting from a resolved promise turns an error thrown at once into a rejection. It also
      // puts the task off a little, so the test is checked again before the task begins.
      void Promise.resolve()
        .then(() => (current === test ? task() : undefined))
        .then(
          (data) => finish(test, 'completed', { data }),
          (error) => finish(test, 'failed', { error }),
        );
    },
    cancel(reason = '手动取消') {
      if (current) finish(current, 'cancelled', { reason });
    },
    clearLogs() {
      update({ logs: [] });
      publish();
    },
    dispose() {
      // Set before stopping, so nothing more is published. The test is stopped without finish and
      // therefore leaves no summary in the recent list.
      disposed = true;
      if (current) stop(current);
    },
  };
}
