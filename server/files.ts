import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { etag } from 'hono/etag';

const YEAR = 31_536_000;

/** Hands out what was built into a folder, compressed where the build has done that. */
export function builtFiles(root: string) {
  const files = (caching: string, path?: string) =>
    serveStatic({
      root,
      path,
      precompressed: true,
      onFound: (_, context) => context.header('Cache-Control', caching),
    });
  return (
    new Hono()
      // The names of these files change with their content; one of another build must not be answered with the page.
      .use('/assets/*', files(`public, max-age=${YEAR}, immutable`), async (context) => context.notFound())
      // Everything else is asked for anew each time, and sent only if its content has changed, whatever its file's time.
      .use(etag(), files('no-cache'))
      .get('*', files('no-cache', 'index.html'))
  );
}
