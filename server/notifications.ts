type Send = (notification: object) => void;

/** Whose page it is: the person's guid without "-", and their tenant's number as text. */
interface Reader {
  alias: string;
  tag: string;
  /** The sample company, where one is played. */
  company: string;
  /** Ends the stream. The page opens another one, at a server that takes it. */
  end: () => void;
}

export const aliasOf = ({ userGuid }: { userGuid: string }) => userGuid.replaceAll('-', '');

/** The open pages that hear notifications. */
export const streams = new Map<Send, Reader>();

/** Tells the open pages whose readers fit; returns how many there were. */
export function notify(to: Partial<Omit<Reader, 'end'>>, { title, content, extras }: Record<string, unknown>) {
  const wanted = Object.entries(to).filter(([, value]) => value) as [keyof typeof to, string][];
  const open = [...streams].filter(([, reader]) => wanted.every(([name, value]) => reader[name] === value));
  const messageID = crypto.randomUUID();
  for (const [send] of open) send({ notificationEventType: 'notificationArrived', messageID, title, content, extras });
  return open.length;
}
