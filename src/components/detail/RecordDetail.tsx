import type { DependencyList, ReactNode } from 'react';
import { ApiException } from '@/api/ApiException';
import { type EventName, emit } from '@/events/bus';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { Bones, EmptyView, FailedView } from '../EmptyView';
import { NorBtn } from '../NorBtn';
import { ask } from '../overlay/dialogs';
import { Page } from '../Page';
import { useLoad } from '../useLoad';
import { useOnePress } from '../useOnePress';

/** Something that can be done with the record: its button, its question, and what follows. */
export interface DetailAction<Data> {
  text: string;
  look?: 'main' | 'plain' | 'danger';
  when?: (data: Data) => unknown;
  /** Asked first; without it the button acts at once. */
  question?: string;
  run: (data: Data) => unknown;
  toast?: string;
  emit?: EventName | EventName[];
  /** How many screens close afterwards; none by default, the record is then loaded again. */
  close?: number;
}

/** For operations whose empty answer means that nothing was done: the user hears it, and the screen stays. */
export function wasDone(answer: unknown): boolean {
  if (!answer) ToastUtils.fail(translate('platform.unknown_error'));
  return !!answer;
}

interface RecordDetailProps<Data> {
  /** Answers nothing when there is no such record. */
  load: () => Promise<Data | null | undefined>;
  deps?: DependencyList;
  events?: EventName<unknown>[];
  children: (data: Data, reload: () => Promise<void>) => ReactNode;
  actions?: DetailAction<Data>[];
  empty?: string;
}

/** A record with what can be done to it. */
export function RecordDetail<Data>({ load, deps, events, children, actions = [], empty }: RecordDetailProps<Data>) {
  const { close } = useScreen();
  const { data, loading, failed, reload } = useLoad(load, { deps, events });
  const act = async (action: DetailAction<Data>, record: Data) => {
    if (action.question && !(await ask(translate(action.question), { danger: action.look === 'danger' }))) return;
    try {
      // "false" means that the user gave up on the way, for instance in a dialog of the action's own.
      if ((await action.run(record)) === false) return;
    } catch (error) {
      // The server's "no" often means that somebody else was faster: the record then shows it.
      if (error instanceof ApiException && error.isRefusal) await reload();
      throw error;
    }
    if (action.toast) ToastUtils.success(translate(action.toast));
    for (const name of [action.emit ?? []].flat()) emit(name);
    if (action.close) close(action.close);
    else await reload();
  };
  // One for all buttons, so that nobody agrees and refuses in one breath.
  const { press } = useOnePress(act);
  if (!data) {
    if (failed) return <FailedView onRetry={reload} />;
    return loading ? <Bones className="p-3" /> : <EmptyView title={empty ?? '记录不存在或已被删除'} />;
  }
  const open = actions.filter((action) => !action.when || action.when(data));
  return (
    <Page
      onRefresh={reload}
      footer={
        open.length > 0 &&
        open.map((action) => (
          <NorBtn
            key={action.text}
            text={translate(action.text)}
            look={action.look}
            className={`max-w-full ${action.look && action.look !== 'main' ? 'flex-[1_0_auto]' : 'flex-[2_0_auto]'}`}
            onPress={() => press(action, data)}
          />
        ))
      }
    >
      {children(data, reload)}
    </Page>
  );
}
