import type { Server } from 'node:http';
import { Server as Listener } from 'node:net';
import type { MiddlewareHandler } from 'hono';
import { endAll } from './notifications';

/** How long a line may say nothing before it is closed, in milliseconds. */
const SILENCE = 5000;

/**
 * The end of a server that is told to stop. Phones and load balancers hold their lines open and may be sending the next
 * request just now, so none is cut: each hears with its next answer that it was the last one.
 */
export function ending() {
  let isEnding = false;
  const answers: MiddlewareHandler = async (context, next) => {
    // A page opens a new stream when its old one ends. An empty one makes it try again, on another line.
    if (isEnding && context.req.path === '/push/events')
      context.res = new Response('', { headers: { 'content-type': 'text/event-stream' } });
    else await next();
    if (isEnding) context.header('Connection', 'close');
  };
  /** Takes no new lines, finishes what is under way, and says when that is done. */
  function end(server: Server, done: () => void, silence = SILENCE) {
    isEnding = true;
    // The server's own way to close would cut the silent lines at once.
    Listener.prototype.close.call(server, done);
    endAll();
    // Those that were opened and never used, and those that are silent from now on.
    server.headersTimeout = silence;
    server.keepAliveTimeout = silence;
    setTimeout(() => server.closeIdleConnections(), silence);
  }
  return { answers, end };
}
