import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { Server } from 'node:http';
import { serve } from '@hono/node-server';
import { Hono } from 'hono';
import { secureHeaders } from 'hono/secure-headers';
import { companySites } from '../src/config/AppConfig';
import { app } from './app';
import { backEnds, env } from './backEnds';
import { builtFiles } from './files';
import { settingFaults, settingNotes, standings } from './settings';
import { ending } from './stop';
import { join } from './together';

const faults = settingFaults();
if (faults.length) {
  console.error(faults.join('\n'));
  process.exit(1);
}

const server = new Hono();
const { answers: lastAnswers, end } = ending();
server.use(lastAnswers);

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

server.use('/assets/*', async (context, next) => {
  await next();
  context.header('X-Content-Type-Options', 'nosniff');
  context.header('Cross-Origin-Resource-Policy', 'same-origin');
});

const forPages = secureHeaders({
  contentSecurityPolicy: {
    defaultSrc: ["'self'"],
    scriptSrc: ["'self'", "'wasm-unsafe-eval'", ...inlineScripts()],
    connectSrc: ["'self'", 'blob:', ...(mapHost ? [new URL(mapHost).origin] : [])],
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
});
/**
 * On a slow line every header counts: what is no page gets only those that mean something for it. The sample company's
 * hosted pages stand for those of other servers, which are made to be framed.
 */
const noPages = new RegExp(`^/(assets|sandbox/pages|${Object.keys(backEnds).join('|')})/`);
server.use((context, next) => (noPages.test(context.req.path) ? next() : forPages(context, next)));

server.route('/', app);
server.route('/', builtFiles('./dist'));

const port = Number(process.env.PORT || 3000);
// A load balancer, or a phone that thinks for a moment, finds its line still open. Photos may need long over a slow one.
const serverOptions = { keepAliveTimeout: 65_000, requestTimeout: 30 * 60_000, connectionsCheckingInterval: 5000 };
const listening = serve({ fetch: server.fetch, port, serverOptions }, () => {
  // One request that goes wrong in a way that nobody thought of is no reason to leave all others.
  for (const event of ['unhandledRejection', 'uncaughtException'])
    process.on(event, (error) => console.error('Nobody has caught this:', error));
  void join();
  console.log(`Velkor072: http://localhost:${port}`);
  console.log(standings());
  for (const note of settingNotes()) console.warn(note);
}) as Server;

// As the first process of a container it would hear no signal without this.
for (const signal of ['SIGTERM', 'SIGINT']) process.once(signal, () => end(listening, () => process.exit()));
