import type { ServerResponse } from 'node:http';
import { onMessage, tellAll } from './together';

/** Whose page it is: the person's guid without "-", and their tenant's number as text. */
interface Reader {
  alias: string;
  tag: string;
  /** The sample company, where one is played. */
  company: string;
}
/** An open page that hears notifications. */
interface Page extends Reader {
  line: ServerResponse;
  turn: number;
  /** Whether its person has signed out meanwhile. */
  isOver: (turn: number) => Promise<boolean>;
}

/** A back end may write its GUIDs in capitals, and its message service the same ones in small letters. */
export const aliasOf = ({ userGuid }: { userGuid: string }) => userGuid.replaceAll('-', '').toLowerCase();

const pages = new Set<Page>();

const PING = 'event: ping\ndata: \n\n';
/** Often enough that no proxy takes a line for dead. */
const OFTEN = 20_000;
setInterval(async () => {
  for (const page of pages)
    void page.isOver(++page.turn).then(
      (isOver) => (isOver ? page.line.end() : page.line.write(PING)),
      () => {},
    );
}, OFTEN).unref();

/** Keeps a page's line open, on which it hears what is for its reader. */
export function listen(line: ServerResponse, reader: Reader, isOver: Page['isOver']) {
  // Its phone may have left while the session was checked.
  if (line.destroyed) return;
  const page = { ...reader, line, isOver, turn: 0 };
  // A proxy would collect what comes until it is worth sending.
  line.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-cache', 'x-accel-buffering': 'no' });
  line.write(PING);
  pages.add(page);
  line.once('close', () => pages.delete(page));
}

/** Ends the lines of all pages, which then open others, at a server that takes them. */
export const endAll = () => {
  for (const { line } of pages) line.end();
};

type Addressee = Partial<Reader>;

onMessage((message) => {
  const { to, text } = message as { to: Addressee; text: string };
  const wanted = Object.entries(to).filter(([, value]) => value) as [keyof Reader, string][];
  const reached = [...pages].filter((page) => wanted.every(([name, value]) => page[name] === value));
  for (const { line } of reached) line.write(text);
  return reached.length;
});

/** Tells the open pages whose readers fit, at whichever server they hang; returns how many there were. */
export function notify(to: Addressee, { title, content, extras }: Record<string, unknown>): Promise<number> {
  const messageID = crypto.randomUUID();
  const notification = { notificationEventType: 'notificationArrived', messageID, title, content, extras };
  return tellAll({ to, text: `data: ${JSON.stringify(notification)}\n\n` });
}
