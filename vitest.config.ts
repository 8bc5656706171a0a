import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';
import './src/test/clock.ts';

/** Newer versions of Node have a `localStorage` of their own, which would stand in place of the page's. */
const ownStorage = '--experimental-webstorage';
const withoutOwnStorage = process.allowedNodeEnvironmentFlags.has(ownStorage) ? ['--no-experimental-webstorage'] : [];

// Where the sample company is. The threads of the tests can't choose that themselves.
process.env.TZ = 'Asia/Shanghai';

export default defineConfig({
  plugins: [react()],
  resolve: { tsconfigPaths: true },
  test: {
    pool: 'threads',
    execArgv: withoutOwnStorage,
    isolate: false,
    // The first test of a file fetches the screens' code, which a busy machine does slowly.
    testTimeout: 60_000,
    projects: [
      {
        extends: true,
        test: {
          name: 'phone',
          environment: 'happy-dom',
          environmentOptions: { happyDOM: { url: 'http://localhost:3000' } },
          include: ['{src,server/sandbox}/**/*.test.{ts,tsx}'],
          setupFiles: ['src/test/setup.ts'],
          css: false,
        },
      },
      // The server meets real requests, of phones and of back ends on this machine.
      { extends: true, test: { name: 'server', environment: 'node', include: ['server/*.test.ts'] } },
    ],
  },
});
