import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  plugins: [react()],
  resolve: { tsconfigPaths: true },
  test: {
    pool: 'threads',
    isolate: false,
    // The first test of a file fetches the screens' code, which a busy machine does slowly.
    testTimeout: 20_000,
    // As the browser tests: a machine that is busy elsewhere may cost one more try, a fault fails both.
    retry: process.env.CI ? 1 : 0,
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
