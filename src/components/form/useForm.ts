import { useEffect, useReducer, useRef, useState } from 'react';
import { ApiException, refusal } from '@/api/ApiException';
import { sayOnPage } from '@/api/failures';
import { emit } from '@/events/bus';
import { useOpenAnew } from '@/navigation/route';
import { useRoute } from '@/navigation/screens';
import { useScreen } from '@/navigation/useScreen';
import { isOthers, shownPerson } from '@/platform/shownPerson';
import { translate } from '@/translations';
import { isSameContent, merged } from '@/utils/content';
import { ToastUtils } from '@/utils/toast';
import { CHANGED, changedMeanwhile, changedSince, readAgain } from '../asRead';
import { GAVE_UP } from '../gaveUp';
import { useEntries } from '../overlay/overlay';
import { notCome } from '../useLoad';
import { useOnePress } from '../useOnePress';
import { useReloads } from '../useReloads';
import { useStillOpen } from '../useStillOpen';
import { fateOf } from '../useSureSend';
import { useToday } from '../useToday';
import { nameUnsent, whileHere } from '../whileHere';
import { type Fault, firstFault, type Untyped } from './faults';
import type { Field, FieldGroup } from './fields';
import { type Kept, keepForm } from './keptForm';
import { outgoing } from './outgoing';
import { inTurns, type Patch } from './turns';
import type { OtherWay, Way } from './ways';

export interface FormOptions<Draft> extends Way<Draft> {
  /** What stands in the form at first; a function loads it, and nothing can be sent before it came. */
  initial: Draft | (() => Promise<Draft>);
  /**
   * The form changes a record that stands already, and `initial` loads it as it is now. It is loaded again before it goes
   * out: only what the person has changed is written, all else stays as others have left it meanwhile. Fields that are one
   * thing, such as an address with its place, are named here and go together.
   */
  changes?: boolean | readonly (readonly (keyof Draft)[])[];
  /**
   * The same where somebody decides about the record: what others have changed is shown first, and nothing goes out. A
   * function says whether there is anything left to decide; otherwise the record is only shown.
   */
  decides?: boolean | ((draft: Draft) => boolean);
  /** What the person reads of it; everything by default. Leave out what goes along unseen and changes by their own work. */
  reads?: (draft: Draft) => unknown;
  groups?: FieldGroup<Draft>[];
  /**
   * Runs after each change, to work something out from what was entered. Sending waits for what it returns, and what it
   * patches late counts only while the changed value still stands.
   */
  onChange?: (draft: Draft, patch: Patch<Draft>, changed: string) => unknown;
  /** The record is only shown, and not kept. */
  readOnly?: boolean;
  /** Other ways to end the form, such as refusing or saving what is unfinished. Only their own `check` binds them. */
  others?: OtherWay<Draft>[];
}

/** `docs/architecture.md` says what each state means for the person and for their record. */
type State = 'loading' | 'failed' | 'open' | 'checking' | 'sending' | 'unsure';

interface Form<Draft> extends Partial<Kept<Draft>> {
  state: State;
  /** Why it couldn't be loaded. */
  failed?: Error;
  /** Whether the person has entered anything. */
  isTouched?: boolean;
  /** What went out last, and by which key. */
  sent?: { record: Draft; key: string };
  /** What kept it from being sent, and what stood in it then. */
  refused?: { fault: Fault; draft?: Draft; way: OtherWay<Draft> };
}

/** A value that is merged as a whole, such as a span of days: its beginning and a colleague's end would be nobody's choice. */
const isOneThing = (field: Field) =>
  ['answer', 'link', 'dateRange', 'region', 'department'].includes(field.kind) ||
  ((field.kind === 'record' || field.kind === 'people') && !field.many);

/** Something on the page keeps the form from being sent. */
class Wrong extends Error {
  constructor(readonly fault: Fault) {
    super(fault.text);
  }
}

/**
 * A form from its first letter to its answer: nothing typed is lost, nothing goes out twice, and nothing is decided unread.
 * Whoever leaves it hears what became of it.
 */
export function useForm<Draft extends object>(props: FormOptions<Draft>) {
  const { initial, groups = [], others = [], changes, decides, reads = (draft) => draft, readOnly } = props;
  const latest = useRef(props);
  latest.current = props;
  const { close } = useScreen();
  const isOpen = useStillOpen();
  const route = useRoute();
  const [phone] = useState(() => keepForm<Draft>(route));
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const isLoaded = typeof initial === 'function';
  const form = useRef<Form<Draft>>(
    isLoaded ? { state: 'loading' } : { state: 'open', draft: initial, filled: initial },
  );

  /** Every change of the form: it is drawn, and the phone keeps what the person has entered until it was taken. */
  const go = async (change: Partial<Form<Draft>>) => {
    form.current = { ...form.current, ...change };
    redraw();
    const { state, draft, before, filled, isTouched, sent } = form.current;
    const unsure = state === 'sending' ? sent?.key : form.current.unsure;
    const isKept = draft && !readOnly && (isTouched || unsure !== undefined);
    await phone.save(isKept ? { draft, before, filled, unsure } : undefined);
  };
  /** Nobody has typed or pressed anything yet. */
  const isPristine = () => !form.current.isTouched && ['loading', 'failed', 'open'].includes(form.current.state);
  /** As long as no answer came to a sending, only its own key sends again. */
  const rest = () => go({ state: form.current.unsure === undefined ? 'open' : 'unsure' });

  const [turns] = useState(() =>
    inTurns<Draft>({
      current: () => form.current.draft,
      apply: (change) => void go({ draft: { ...form.current.draft, ...change } as Draft }),
      onTouch: () => void (form.current.isTouched || go({ isTouched: true })),
      onFill: (change) => Object.assign(form.current, { filled: { ...form.current.filled, ...change } }),
      onChange: (...change) => latest.current.onChange?.(...change),
    }),
  );

  const load = async () => {
    noteAsked();
    try {
      if (form.current.state === 'failed') void go({ state: 'loading' });
      // What was typed meanwhile stands.
      const found = readOnly ? undefined : await phone.find(isPristine);
      if (found) {
        const { isOfEarlier, ...kept } = found;
        void go({ ...kept, isTouched: true });
        if (isOfEarlier && found.unsure === undefined) ToastUtils.info('已恢复上次没有提交的内容');
        // Whoever decides is shown what others have changed when the form goes out.
        if (changes && !decides && found.unsure === undefined && isLoaded) initial().then(catchUp, () => {});
      } else if (isLoaded) {
        const draft = await initial();
        void go({ draft, filled: draft, before: changes || decides ? draft : undefined });
      } else return;
      void rest();
    } catch (error) {
      const failed = notCome(error);
      if (!form.current.draft) void go({ state: 'failed', failed });
    }
  };
  // What is only shown is asked for again like any other record.
  const noteAsked = useReloads(() => readOnly && isLoaded && load());
  useEffect(() => {
    void load();
    return () => void phone.leave();
  }, []);

  // A pristine form begins anew with the day: all that it proposes, such as today or a position, is yesterday's. What
  // somebody is choosing for it over midnight still arrives.
  const openAnew = useOpenAnew();
  const today = useToday();
  const [openedOn] = useState(today);
  const isCovered = useEntries((open) => open.length > 0);
  useEffect(() => {
    if (today !== openedOn && isPristine() && !isCovered && !readOnly) openAnew();
  }, [today, isCovered]);

  /** What the person has changed, laid onto the record as it is now. */
  const laidOnto = (now: Draft, { draft: shown, before, unsure } = form.current): Draft => {
    if (!shown) return now;
    // After a lost answer the record may have the person's changes already. Taken as wholes, no added line comes twice.
    const whole =
      unsure === undefined
        ? (groups.flatMap(({ fields }) => fields) as Field[]).filter(isOneThing).map(({ name }) => name)
        : Object.keys(shown);
    const things = [...(Array.isArray(changes) ? changes : []), ...whole.map((name) => [name])] as (keyof Draft)[][];
    const own = things.filter((names) => names.some((name) => !isSameContent(before?.[name], shown[name]))).flat();
    return { ...merged(before, shown, now), ...Object.fromEntries(own.map((name) => [name, shown[name]])) };
  };
  const catchUp = (now: Draft) => go({ draft: laidOnto(now), before: now });

  const untyped = (): Untyped => {
    const { before, filled } = form.current;
    return { stored: before && [before], filled: filled && [filled] };
  };
  /** A key that only takes something away sends nothing of what is entered. */
  const faultIn = (draft: Draft, way: OtherWay<Draft>) =>
    firstFault(way.look === 'danger' ? [] : groups, draft, way.check, !way.text, untyped());

  /** All that has to be known before the record goes out. Answers nothing where the person thinks better of it. */
  const ready = async (way: OtherWay<Draft>, isLeft: () => boolean) => {
    const news = turns.news();
    const entered = async () => {
      await whileHere(turns.ended, isLeft);
      const draft = form.current.draft!;
      const fault = turns.news() === news ? faultIn(draft, way) : { text: CHANGED };
      if (fault) throw new Wrong(fault);
      return draft;
    };
    const draft = await entered();
    if (way.asks && !(await way.asks(draft))) return;
    // Photos may take minutes, in which others go on with the record.
    await whileHere(() => outgoing(groups, draft), isLeft);
    if ((changes || decides) && isLoaded) {
      const shown = form.current;
      let now = draft;
      const look = async () => {
        now = await initial();
        return [reads(laidOnto(now, shown))];
      };
      // Whoever deletes it decides about it too.
      const isDecision = decides || way.look === 'danger';
      const changed = isDecision
        ? await changedSince([reads(shown.draft!)], look, isLeft)
        : await readAgain(look, isLeft);
      void catchUp(now);
      if (isDecision && changed.includes(true)) throw changedMeanwhile();
    }
    const record = await whileHere(async () => outgoing(groups, await entered()), isLeft);
    const { prepare, sendParts, send } = way;
    const itself = () => (sendParts ? sendParts(record, turns.patch) : send?.(record));
    const request = prepare ? await whileHere(() => prepare(record), isLeft) : itself;
    return request && { record, request };
  };

  const submit = async (way: OtherWay<Draft>) => {
    const person = shownPerson;
    const { toast, emit: events = [], close: count = 1 } = { ...props.done, ...way.done };
    const key = way.text ?? '';
    void go({ state: 'checking', refused: undefined });
    try {
      const all = await ready(way, () => isOthers(person) || !isOpen());
      if (!all) return;
      const { record, request } = all;
      // The phone may drop the page while it sends, and knows of it before; a slow one isn't waited for.
      const noted = go({ state: 'sending', sent: { record, key } });
      await Promise.race([noted, new Promise((done) => setTimeout(done, 1000))]);
      let words = '';
      const fate = await fateOf(async () => {
        try {
          if ((await request()) === GAVE_UP) throw GAVE_UP;
        } catch (error) {
          if (error !== GAVE_UP) words = sayOnPage(error);
          throw error;
        }
      });
      if (fate === 'lost') throw refusal('没有网络，还没有提交。联网后请再试一次');
      void go(
        fate === 'done' ? { state: 'open', unsure: undefined, isTouched: false } : { state: 'unsure', unsure: key },
      );
      // The record may be there: the lists look.
      for (const name of [events].flat()) emit(name);
      if (fate === 'done') {
        if (toast) ToastUtils.success(translate(typeof toast === 'function' ? toast(record) : toast));
        close(count);
      } else if (!isOpen()) ToastUtils.fail(words, 4);
      // Of several requests some may surely have arrived: that stands in the failure's own words.
      else if (way.sendParts) void go({ refused: { fault: { text: words }, draft: form.current.draft, way } });
    } catch (error) {
      if (error === GAVE_UP) return;
      nameUnsent(error, '刚才的内容');
      const isKnown = error instanceof ApiException;
      // The sign-in opens, and the form comes back after it; or somebody else has signed in.
      if (isKnown && (error.tokenRefused || error.isOthers) && !isOpen()) return;
      if (!isKnown && !(error instanceof Wrong)) console.error(error);
      const fault = error instanceof Wrong ? error.fault : { text: sayOnPage(error) };
      if (!isOpen()) return void ToastUtils.fail(`刚才没有提交成功：${fault.text}`, 4);
      // What was taken of several requests has left the form meanwhile.
      await turns.ended();
      void go({ refused: { fault, draft: form.current.draft, way } });
    } finally {
      void rest();
    }
  };
  const { press } = useOnePress((way: OtherWay<Draft>) => phone.whileSending(() => submit(way)));

  const { state, failed, refused, sent, isTouched = false } = form.current;
  const draft = readOnly && !isLoaded ? initial : form.current.draft;
  const ways: OtherWay<Draft>[] = [...others, props];
  /** The way whose sending got no answer: another one is the person's own decision. */
  const unsure = ways.find(({ text = '' }) => text === form.current.unsure);
  const { list } = { ...props.done, ...unsure?.done };
  const isRefused =
    draft && refused && (refused.draft === draft || faultIn(draft, refused.way)?.text === refused.fault.text);
  return {
    state,
    draft,
    failed,
    load,
    patch: turns.patch,
    change: turns.change,
    hold: turns.hold,
    /** What stands in it that nobody has typed. */
    untyped,
    /** Whether leaving would lose what the person has entered. */
    isUnsaved: isTouched && ['open', 'unsure'].includes(state),
    ways,
    unsure,
    press,
    /** What keeps the form from being sent, until that is mended. */
    fault: isRefused ? refused.fault : undefined,
    /** Opens the screen on which the record stands if it has arrived. */
    look: draft && typeof list === 'function' ? () => list(sent?.record ?? draft) : undefined,
  };
}
