/*
 * Lists the person's sign-ins as checkboxes and hands the ticked ones to the asking screen when
 * this one unmounts. The selection is one Map changed in place, so the cleanup registered on mount
 * still sees the last state of it.
 */
import { useEffect, useReducer, useState } from 'react';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { Tick } from '@/components/Tick';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { type LoginLog, LoginTimes, loadLoginLogs, loginLogId } from './LoginLog';

export type LoginDeviceParams = { selectMap?: ReadonlyMap<string, LoginLog> } | undefined;

/** Some of the person's sign-ins, chosen for the screen that asked. The server keeps no names of the devices. */
export default function LoginDeviceManagementList() {
  const { params } = useScreen<'LoginDeviceManagementList'>();
  // Copied once, so toggling leaves the asking screen's Map as it was; without a selectMap it
  // starts empty.
  const [selection] = useState(() => new Map(params.selectMap));
  // React doesn't notice a Map that changes in place, so this counter forces the render that moves
  // the ticks.
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const answer = useAnswer<'LoginDeviceManagementList'>();
  // Leaving is choosing.
  useEffect(() => () => void answer.soFar([...selection.values()]), []);

  const toggle = (log: LoginLog) => {
    // delete returns true if the row was ticked, which unticks it; only otherwise is it added.
    if (!selection.delete(loginLogId(log))) selection.set(loginLogId(log), log);
    redraw();
  };
  return (
    <ListScreen<LoginLog>
      joined
      load={loadLoginLogs}
      rowKey={loginLogId}
      row={(log) => (
        <button
          type="button"
          role="checkbox"
          aria-checked={selection.has(loginLogId(log))}
          onClick={() => toggle(log)}
          className="flex w-full items-center gap-3 px-4 py-3 text-left"
        >
          <span className="min-w-0 flex-1">
            <LoginTimes {...log} />
          </span>
          <Tick checked={selection.has(loginLogId(log))} />
        </button>
      )}
      empty={<EmptyView title="暂无登录记录" />}
    />
  );
}
