const STORE = 'tab';
let name: Promise<string> | undefined;

/** The name of this browser tab: a reload keeps it, and no other open tab has it. */
export const thisTab = () => {
  name ??= findName();
  return name;
};

async function findName() {
  const found = (await nameBefore()) ?? freshName();
  const note = () => {
    try {
      sessionStorage.setItem(STORE, found);
    } catch {}
  };
  note();
  // An iPhone forgets it now and then while nobody looks.
  document.addEventListener('visibilitychange', note);
  return found;
}

function freshName() {
  const fresh = Math.random().toString(36).slice(2);
  void claim(fresh);
  return fresh;
}

async function nameBefore() {
  try {
    const before = sessionStorage.getItem(STORE);
    // A duplicated tab starts with a copy of the other one's session, and so with its name.
    return before && (await claim(before)) ? before : undefined;
  } catch {}
}

/** Holds a name as long as the page lives. Right after a reload the old page may have it for a moment longer. */
async function claim(wanted: string, tries = 5): Promise<boolean> {
  const isFree = await new Promise<boolean>((tell) => {
    if (!navigator.locks) return tell(true);
    const hold = (lock: Lock | null) => {
      tell(!!lock);
      return lock ? new Promise<void>(() => {}) : undefined;
    };
    navigator.locks.request(`${STORE}/${wanted}`, { ifAvailable: true }, hold).catch(() => tell(true));
  });
  if (isFree || tries === 1) return isFree;
  await new Promise((resolve) => setTimeout(resolve, 100));
  return claim(wanted, tries - 1);
}
