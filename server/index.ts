import { createHash } from 'node:crypto';
import { readFileSync, statSync } from 'node:fs';
import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { except } from 'hono/combine';
import { etag } from 'hono/etag';
import { secureHeaders } from 'hono/secure-headers';
import { companySites } from '../src/config/AppConfig';
import { app } from './app';
import { backEnds, env } from './backEnds';
import { settingFaults, standings } from './settings';

const faults = settingFaults();
if (faults.length) {
  console.error(faults.join('\n'));
  process.exit(1);
}

const server = new Hono();

/** The map service's script fetches the map from its own host. */
const mapHost = env('HUAWEI_MAP_ROUTE_API_BASE_URL');

/** The page's own inline script, by its hash: no other may run. */
function inlineScripts() {
  return [...readFileSync('dist/index.html', 'utf8').matchAll(/<script>([\s\S]*?)<\/script>/g)].map(
    ([, code = '']) => `'sha256-${createHash('sha256').update(code).digest('base64')}'`,
  );
}

/** The company's web applications on other sites: shown in a frame, they may ask where the phone is. */
const hostedOrigins = companySites.filter((site) => URL.canParse(site)).map((site) => new URL(site).origin);

// Those applications load it from here.
server.use('/bridge.js', async (context, next) => {
  await next();
  context.header('Cross-Origin-Resource-Policy', 'cross-origin');
});

// Anybody may upload a file, and answers are data: what they hold must not run with the rights of this site.
for (const prefix of Object.keys(backEnds))
  server.use(`/${prefix}/*`, async (context, next) => {
    await next();
    context.header('Content-Security-Policy', "script-src 'none'; frame-ancestors 'self'");
  });

// The sample company's hosted pages stand for those of other servers, which are made to be framed.
server.use(
  except(
    '/sandbox/pages/*',
    secureHeaders({
      contentSecurityPolicy: {
        defaultSrc: ["'self'"],
        scriptSrc: ["'self'", "'wasm-unsafe-eval'", ...inlineScripts()],
        connectSrc: ["'self'", ...(mapHost ? [new URL(mapHost).origin] : [])],
        imgSrc: ["'self'", 'data:', 'blob:', 'https:'],
        mediaSrc: ["'self'", 'blob:', 'https:'],
        styleSrc: ["'self'", "'unsafe-inline'"],
        workerSrc: ["'self'", 'blob:'],
        frameSrc: ["'self'", 'blob:', 'https:', 'http:'],
        objectSrc: ["'none'"],
        frameAncestors: ["'self'"],
      },
      crossOriginEmbedderPolicy: false,
      crossOriginResourcePolicy: 'same-origin',
      permissionsPolicy: { camera: ['self'], geolocation: ['self', ...new Set(hostedOrigins)], microphone: ['self'] },
    }),
  ),
);

server.route('/', app);

/** The built files, compressed where the build has done that. */
const files = (caching: string, path?: string) =>
  serveStatic({
    root: './dist',
    path,
    precompressed: true,
    onFound(file, context) {
      context.header('Cache-Control', caching);
      context.header('ETag', `W/"${statSync(file).mtimeMs}"`);
    },
  });

/** The names of these files change with their content; one of another build must not be answered with the page. */
const YEAR = 31_536_000;
server.use('/assets/*', files(`public, max-age=${YEAR}, immutable`), async (context) => context.notFound());
// Everything else is asked for anew each time, and sent only if it has changed.
server.use(etag(), files('no-cache'));
server.get('*', files('no-cache', 'index.html'));

const port = Number(process.env.PORT ?? 3000);
serve({ fetch: server.fetch, port }, () => {
  console.log(`Velkor072: http://localhost:${port}`);
  console.log(standings());
});
