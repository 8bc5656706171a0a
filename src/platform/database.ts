import { promisifyRequest, type UseStore } from 'idb-keyval';

let connection: Promise<IDBDatabase> | undefined;
/** Lends the page its own way to the database, once the page has lost the first one. */
let frame: HTMLIFrameElement | undefined;
/** Whether the browser has given a database at all. Some never do: then nothing lies there either. */
export let isThere = false;

async function open() {
  const asked = (frame?.contentWindow ?? window).indexedDB.open('velkor072');
  asked.onupgradeneeded = () => asked.result.createObjectStore('storage');
  const opened = await promisifyRequest(asked);
  // Another page wants to change or to drop the whole of it, and waits for this one.
  opened.onversionchange = () => opened.close();
  isThere = true;
  return opened;
}

/**
 * An iPhone ends the database of a page in the background now and then. From then on the page's document gets no new
 * connection until it is loaded anew; the document of a frame gets one.
 */
function openAnew() {
  frame?.remove();
  frame = document.head.appendChild(document.createElement('iframe'));
  return open();
}

/** Where the records of the store lie. What fails since the connection is lost is done once more over a new one. */
export const database: UseStore | undefined =
  globalThis.indexedDB &&
  (async (mode, ask) => {
    const work = async () => {
      const rows = (await connection!).transaction('storage', mode).objectStore('storage');
      const answer = ask(rows);
      // A page that goes takes with it what isn't committed yet, so every change is committed as soon as it is asked for.
      if (mode === 'readwrite') rows.transaction.commit();
      // What comes by a frame is made of the frame's own kinds of objects.
      return frame ? structuredClone(await answer) : answer;
    };
    connection ??= open();
    const used = connection;
    try {
      return await work();
    } catch (error) {
      // It's what was to be written, and no other connection takes it either.
      if (/^(QuotaExceeded|DataClone)Error$/.test((error as DOMException | null)?.name ?? '')) throw error;
      if (connection === used) connection = openAnew();
      return work();
    }
  });
