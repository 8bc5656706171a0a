type Send = (notification: object) => void;

/** The open pages that hear notifications, and whose they are. */
export const streams = new Map<Send, { alias: string; tag: string; company: string }>();

/** Tells the open pages of a person, or of everybody; returns how many there were. */
export const notify = (company: string, alias: string | undefined, notification: object) => {
  let reached = 0;
  for (const [send, stream] of streams)
    if (stream.company === company && (!alias || stream.alias === alias)) {
      send({ notificationEventType: 'notificationArrived', messageID: crypto.randomUUID(), ...notification });
      reached++;
    }
  return reached;
};
