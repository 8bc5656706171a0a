import { type ReactNode, useRef } from 'react';
import { ApiException } from '@/api/ApiException';
import { tellFailure } from '@/api/failures';
import { type EventName, emit } from '@/events/bus';
import type { RouteName } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import type { PickedPerson } from '@/utils/people';
import { ToastUtils } from '@/utils/toast';
import { asRead } from '../asRead';
import { Missing } from '../Missing';
import { NorBtn } from '../NorBtn';
import { ask } from '../overlay/dialogs';
import { Page } from '../Page';
import { usePeoplePicker } from '../pickers/usePeoplePicker';
import { useLeaving } from '../useLeaving';
import { type LoadOptions, useLoad } from '../useLoad';
import { useOnePress } from '../useOnePress';

interface ActionKey<Data> {
  text: string;
  look?: 'main' | 'plain' | 'danger';
  when?: (data: Data) => unknown;
}

/** A key that only leads on, such as to the form that changes the record. */
export interface Opening<Data> extends ActionKey<Data> {
  opens: (data: Data) => unknown;
}

/** A key that does something with the record: its question, and what follows. */
export interface Deed<Data> extends ActionKey<Data> {
  opens?: undefined;
  /** Chooses people first, in the directory or in the picker `from`; `run` gets them. */
  people?: { many?: boolean; from?: RouteName };
  /** Asked first; without it the button acts at once. */
  question?: string | ((data: Data) => string);
  /** What else one should know, under the question. */
  fact?: string;
  /** A question of the action's own, such as for a reason: `run` gets the words. Without an answer nothing happens. */
  asks?: (data: Data) => Promise<string | boolean | undefined>;
  /** A mark of what was read goes along, and the server refuses what has changed since: the record isn't loaded again. */
  marked?: boolean;
  /**
   * Does it, if the record still says what the person has read. An empty answer counts as done: wrap it in `taken(…)`
   * where it means that nothing happened. `false` means that the person gave up on the way.
   */
  run: (data: Data, people: PickedPerson[], words: string) => unknown;
  /** A short word on what happened, and to whom. */
  toast?: string | ((data: Data, people: PickedPerson[]) => string);
  emit?: EventName | EventName[];
  /**
   * How many screens close afterwards; none by default, the record is then loaded again. A function leads elsewhere, if
   * nothing else has been opened meanwhile.
   */
  close?: number | (() => void);
}

export type DetailAction<Data> = Opening<Data> | Deed<Data>;

interface RecordDetailProps<Data> extends LoadOptions {
  /** Answers nothing when there is no such record. */
  load: () => Promise<Data | null | undefined>;
  children: (data: Data, reload: () => Promise<void>) => ReactNode;
  actions?: DetailAction<Data>[];
  /**
   * What the person reads of it; everything by default. It is loaded again before an action runs, and where it says
   * something else by then, that is shown and nothing runs. Leave out what others' work changes all the time.
   */
  reads?: (data: Data) => unknown;
  /** Stands over the keys in the bottom bar. */
  bar?: (data: Data) => ReactNode;
  /** Whether something was written that leaving would lose. What is being sent isn't asked about. */
  unsaved?: boolean;
  /** Runs what an action does, for whoever keeps what was written until it is sent. */
  whileSending?: (work: () => Promise<void>) => Promise<void>;
  empty?: string;
}

const MAY_BE_DONE = '刚才没有收到回音，可能已经成功';

/** A record with what can be done to it. */
export function RecordDetail<Data>(props: RecordDetailProps<Data>) {
  const {
    load,
    children,
    actions = [],
    reads = (data) => data,
    bar,
    empty,
    unsaved = false,
    whileSending,
    ...options
  } = props;
  const { close, isLeft, isInFront } = useScreen();
  const loaded = useLoad(load, options);
  const { data, reload } = loaded;
  /** The record for which an answer was lost, until it has been loaded again. */
  const unsure = useRef<Data>(undefined);
  const stillSays = (record: Data) =>
    asRead(reads(record), async () => {
      const now = await load();
      return now && reads(now);
    });
  const act = async (action: Deed<Data>, record: Data, people: PickedPerson[]) => {
    const { question, fact, text, look, toast } = action;
    const isUnsure = unsure.current === record;
    const words = { fact: isUnsure ? MAY_BE_DONE : fact, yes: translate(text), danger: look === 'danger' };
    const own = typeof question === 'function' ? question(record) : question;
    const asked = own ?? (isUnsure && '再发送一次？');
    if (asked && !(await ask(translate(asked), words))) return;
    const given = action.asks ? await action.asks(record) : '';
    if (given === undefined || given === false || isLeft()) return;
    try {
      if (!action.marked) await stillSays(record);
      if ((await action.run(record, people, given === true ? '' : given)) === false) return;
    } catch (error) {
      tellFailure(error);
      if (!(error instanceof ApiException)) return;
      // Somebody else may have been faster: the record shows it. After a lost answer it is loaded again by itself.
      if (!error.mayHaveArrived) return reload();
      unsure.current = record;
      return;
    }
    if (toast) ToastUtils.success(translate(typeof toast === 'function' ? toast(record, people) : toast));
    for (const name of [action.emit ?? []].flat()) emit(name);
    const { close: next } = action;
    if (typeof next === 'number' && next) close(next);
    else if (typeof next === 'function' && isInFront()) next();
    else if (!isLeft()) await reload();
  };
  // One for all buttons, so that nobody agrees and refuses in one breath.
  const { press, busy } = useOnePress((action: DetailAction<Data>, record: Data, people: PickedPerson[] = []) => {
    if (action.opens) return action.opens(record);
    const work = () => act(action, record, people);
    return whileSending ? whileSending(work) : work();
  });
  useLeaving(unsaved && !busy);
  if (!data) return <Missing of={loaded} empty={empty ?? '记录不存在或已被删除'} />;
  const open = actions.filter((action) => !action.when || action.when(data));
  return (
    <Page
      onRefresh={reload}
      footer={
        open.length > 0 && (
          <>
            {bar?.(data)}
            {open.map((action) => {
              const key = { action };
              if (action.opens || !action.people)
                return <Key key={action.text} {...key} onPress={() => press(action, data)} />;
              const onPick = (read: Data, people: PickedPerson[]) => press(action, read, people);
              return <PeopleKey key={action.text} {...key} {...action.people} data={data} onPick={onPick} />;
            })}
          </>
        )
      }
    >
      {children(data, reload)}
    </Page>
  );
}

interface KeyProps {
  action: Pick<DetailAction<never>, 'text' | 'look' | 'opens'>;
  onPress: () => unknown;
}

const Key = ({ action: { text, look, opens }, onPress }: KeyProps) => (
  <NorBtn
    text={translate(text)}
    look={look}
    leads={!!opens}
    className={`max-w-full ${look && look !== 'main' ? 'flex-[1_0_auto]' : 'flex-[2_0_auto]'}`}
    onPress={onPress}
  />
);

interface PeopleKeyProps<Data> extends Omit<KeyProps, 'onPress'>, NonNullable<Deed<Data>['people']> {
  data: Data;
  onPick: (read: Data, people: PickedPerson[]) => unknown;
}

/** Acts once somebody has been chosen, about the record as it was read: it may load again under the directory. */
function PeopleKey<Data>({ many, from, data, onPick, ...key }: PeopleKeyProps<Data>) {
  const read = useRef(data);
  const pickPeople = usePeoplePicker((people) => people.length && onPick(read.current, people), {
    field: key.action.text,
    from,
  });
  const open = () => {
    read.current = data;
    pickPeople({ many });
  };
  return <Key {...key} onPress={open} />;
}
