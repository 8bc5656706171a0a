/*
 * Connects a diagnostics engine to React and draws the record that it publishes. The hook keeps
 * one engine for the life of the component and puts each published record into state. The view
 * gets that record as a prop and holds no state of its own, so a screen calls the hook, starts
 * tests through the returned diagnostics and passes the record down.
 */
import { useEffect, useRef, useState } from 'react';
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { Status, type Tone } from '@/components/Status';
import { DateUtils } from '@/utils/DateUtils';
import {
  createLocationDiagnostics,
  type Diagnostic,
  emptyLocationDiagnostic,
  formatDiagnosticError,
  formatDiagnosticPosition,
  formatDiagnosticTimeline,
  type LocationRequest,
} from './diagnostics';

/** The diagnostics of a screen: they end with it. */
export function useDiagnostics(request: LocationRequest) {
  const [record, setRecord] = useState(emptyLocationDiagnostic);
  const engine = useRef<ReturnType<typeof createLocationDiagnostics>>(undefined);
  // The assignment is reached on every render but builds the engine only on the first, so a
  // running test survives redraws. A different request passed in later has no effect, because the
  // engine keeps the first one.
  engine.current ??= createLocationDiagnostics({ request, onChange: setRecord });
  // With empty dependencies the cleanup waits for the unmount, where dispose cancels the running
  // test and stops further calls of setRecord.
  useEffect(() => () => engine.current?.dispose(), []);
  return { record, diagnostics: engine.current };
}

/**
 * Keyed by the status union, so a new status does not compile until it has a tone and a word here.
 */
const states: Record<Diagnostic['status'], [Tone, string]> = {
  idle: ['withdrawn', '等待测试'],
  running: ['running', '正在测试'],
  completed: ['done', '测试结束'],
  failed: ['refused', '测试失败'],
  cancelled: ['withdrawn', '已取消'],
};

const Lines = ({ children }: { children: string }) => (
  <p className="type-13 rounded-m bg-page p-3 break-words whitespace-pre-wrap">{children}</p>
);

interface DiagnosticViewProps {
  record: Diagnostic;
  /**
   * Gets null for a moment that the test has not reached, so a formatter must handle that too.
   */
  duration: (ms: number | null) => string;
  onClearLogs: () => void;
}

/** How a position test went. */
export const DiagnosticView = ({ record, duration, onClearLogs }: DiagnosticViewProps) => {
  const { label, status, metrics, position, error, stages, logs } = record;
  const [tone, word] = states[status];
  return (
    <>
      <Card title={label} extra={<Status tone={tone}>{word}</Status>}>
        <div className="flex flex-col gap-3">
          <Facts
            rows={[
              ['首个位置', duration(metrics.previewMs)],
              ['新位置', duration(metrics.newMs)],
              ['精度达标', duration(metrics.targetMs)],
              ['总用时', duration(metrics.totalMs)],
            ]}
          />
          <Lines>{formatDiagnosticPosition(position)}</Lines>
          {stages.length > 0 && <Lines>{formatDiagnosticTimeline(stages)}</Lines>}
          {!!error && (
            <p role="alert" className="type-15 break-words whitespace-pre-wrap text-alert">
              {formatDiagnosticError(error)}
            </p>
          )}
        </div>
      </Card>
      {logs.length > 0 && (
        <Card title="日志" more={{ label: '清空', onPress: onClearLogs }}>
          <ul className="type-13 flex flex-col gap-1">
            {logs.map(({ id, time, message, type }) => (
              <li
                key={id}
                className={`break-words whitespace-pre-wrap ${type === 'error' ? 'text-alert' : 'text-soft'}`}
              >
                <span className="text-mute">{DateUtils.format(time, 'HH:mm:ss')}</span> {message}
              </li>
            ))}
          </ul>
        </Card>
      )}
    </>
  );
};
