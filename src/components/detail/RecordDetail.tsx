import { type ReactNode, useRef } from 'react';
import type { RouteName } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import type { PickedPerson } from '@/utils/people';
import { asRead } from '../asRead';
import { Missing } from '../Missing';
import { NorBtn } from '../NorBtn';
import { Page } from '../Page';
import { usePeoplePicker } from '../pickers/usePeoplePicker';
import { type Asked, type Deed, useDeed } from '../useDeed';
import { type LoadOptions, useLoad } from '../useLoad';
import { useOnePress } from '../useOnePress';
import { useUnsavedChanges } from '../useUnsavedChanges';

interface ActionKey<Data> extends Pick<Asked<Data>, 'text' | 'look'> {
  when?: (data: Data) => unknown;
}

/** A key that only leads on, such as to the form that changes the record. */
export interface Opening<Data> extends ActionKey<Data> {
  opens: (data: Data) => unknown;
}

/** A key that does something with the record. */
export type DeedKey<Data> = ActionKey<Data> &
  Asked<Data> &
  Deed<Data> & {
    opens?: undefined;
    /** Chooses people first, in the directory or in the picker `from`; `send` gets them. */
    people?: { many?: boolean; from?: RouteName };
  };

export type DetailAction<Data> = Opening<Data> | DeedKey<Data>;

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
  const loaded = useLoad(load, options);
  const { data, reload } = loaded;
  const act = useDeed<Data>({
    reload,
    asRead: (record) =>
      asRead(reads(record), async () => {
        const now = await load();
        return now && reads(now);
      }),
  });
  // One for all buttons, so that nobody agrees and refuses in one breath.
  const { press, busy } = useOnePress((action: DetailAction<Data>, record: Data, people: PickedPerson[] = []) => {
    if (action.opens) return action.opens(record);
    const work = () => act(action, record, people);
    return whileSending ? whileSending(work) : work();
  });
  useUnsavedChanges(unsaved && !busy);
  if (!data) return <Missing of={loaded} empty={empty ?? '记录不存在或已被删除'} />;
  const open = actions.filter((action) => !action.when || action.when(data));
  const over = bar?.(data);
  return (
    <Page
      footer={
        open.length > 0 && (
          <>
            {/* The words go out as they stood when the key was pressed. */}
            {over && (
              <div inert={busy} className="contents">
                {over}
              </div>
            )}
            {open.map((action) => {
              if (action.opens || !action.people)
                return <Key key={action.text} action={action} onPress={() => press(action, data)} />;
              const onPick = (read: Data, people: PickedPerson[]) => press(action, read, people);
              return <PeopleKey key={action.text} action={action} {...action.people} data={data} onPick={onPick} />;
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
    opens={opens && onPress}
    className={`max-w-full ${look && look !== 'main' ? 'flex-[1_0_auto]' : 'flex-[2_0_auto]'}`}
    onPress={onPress}
  />
);

interface PeopleKeyProps<Data> extends Omit<KeyProps, 'onPress'>, NonNullable<DeedKey<Data>['people']> {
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
