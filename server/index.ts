import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { except } from 'hono/combine';
import { secureHeaders } from 'hono/secure-headers';
import { companySites } from '../src/config/AppConfig';
import { app } from './app';
import { backEnds, env } from './backEnds';

const real = Object.values(backEnds).filter(({ address }) => env(address));
if (real.length && !env('SESSION_SECRET')) {
  console.error('VELKOR_SESSION_SECRET is missing: real back ends need a secret of your own to sign sessions with.');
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

// Anybody may upload a file; what it holds must not run with the rights of this site.
server.use('/pictures/*', async (context, next) => {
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

const YEAR = 31_536_000;
/** The names of these files change with their content; one of another build must not be answered with the page. */
server.use(
  '/assets/*',
  serveStatic({
    root: './dist',
    onFound(_, context) {
      context.header('Cache-Control', `public, max-age=${YEAR}, immutable`);
    },
  }),
  async (context) => context.notFound(),
);
server.use(serveStatic({ root: './dist' }));
server.get('*', serveStatic({ path: './dist/index.html' }));

const port = Number(process.env.PORT ?? 3000);
serve({ fetch: server.fetch, port }, () => {
  console.log(
    `Velkor072: http://localhost:${port}${real.length ? '' : '  (sample company, nothing is sent anywhere)'}`,
  );
});
