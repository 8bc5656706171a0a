/**
 * Changes the form's record, at once or when the work has brought its answer; sending waits for it. What comes
 * `byItself`, without anybody's doing, isn't asked about when they leave. What comes `toRead`, such as another record than
 * the one that is shown, doesn't go out with a press that came before it.
 */
export type Patch<Draft> = (change: Partial<Draft> | Promise<Partial<Draft>>, how?: boolean | 'toRead') => void;

interface Turned<Draft> {
  current: () => Draft | undefined;
  apply: (change: Partial<Draft>) => void;
  /** Hears that the person has entered something. */
  onTouch: () => void;
  /** Hears what comes by itself, before it is applied. */
  onFill: (change: Partial<Draft>) => void;
  onChange: (draft: Draft, patch: Patch<Draft>, changed: string) => unknown;
}

/**
 * The changes of a form's record. Each has its turn: what work of an older turn brings late doesn't replace what was entered
 * or found since.
 */
export function inTurns<Draft extends object>({ current, apply, onTouch, onFill, onChange }: Turned<Draft>) {
  let last = 0;
  let news = 0;
  const turnOf = new Map<string, number>();
  const works = new Set<Promise<unknown>>();

  const take = (change: Partial<Draft>, turn: number) => {
    const fresh = Object.entries(change).filter(([name]) => (turnOf.get(name) ?? 0) <= turn);
    if (!current() || !fresh.length) return;
    for (const [name] of fresh) turnOf.set(name, turn);
    apply(Object.fromEntries(fresh) as Partial<Draft>);
  };
  /** Makes sending wait for some work. Whoever started it tells the user when it fails. */
  const hold = (work: Promise<unknown>) => {
    const end = work.catch(() => {}).finally(() => works.delete(end));
    works.add(end);
  };
  const patchIn =
    (turn: number, stillWanted = () => true): Patch<Draft> =>
    (change) => {
      const takeIt = (one: Partial<Draft>) => {
        if (!stillWanted()) return;
        onFill(one);
        take(one, turn);
      };
      if (change instanceof Promise) hold(change.then(takeIt));
      else takeIt(change);
    };

  return {
    hold,
    patch: ((change, how) => {
      if (how !== true) onTouch();
      if (how === 'toRead') hold(Promise.resolve(change).then(() => news++));
      patchIn(++last)(change);
    }) as Patch<Draft>,
    /** A field's new value, or the work that brings it, with what else it changes. */
    change(
      name: string,
      value: unknown,
      also?: (value: unknown, draft: Draft) => Partial<Draft> | undefined,
      byItself?: boolean,
    ) {
      const turn = ++last;
      if (!byItself) onTouch();
      const enter = (next: unknown) => {
        const before = current();
        if ((turnOf.get(name) ?? 0) > turn || !before) return;
        const own = { [name]: next } as Partial<Draft>;
        const more = also?.(next, before) ?? {};
        onFill(byItself ? { ...own, ...more } : more);
        take({ ...own, ...more }, turn);
        // What is worked out from a value goes with it: nothing of customer A reaches customer B.
        const patch = patchIn(turn, () => turnOf.get(name) === turn);
        const work = onChange(current()!, patch, name);
        if (work instanceof Promise) hold(work);
      };
      if (value instanceof Promise) hold(value.then(enter));
      else enter(value);
    },
    /** How often something has come that the person has to read before it is sent. */
    news: () => news,
    /** Once everything has ended that was still working something out. */
    async ended() {
      while (works.size) await Promise.all(works);
    },
  };
}
