import { defineConfig } from '@playwright/test';
import { launchOptions } from './e2e/browser';
import { pageClock } from './src/test/clock.ts';

const port = Number(process.env.TEST_PORT ?? 3100);
/** The tests and the server live where the phones are: their days begin together. */
process.env.TZ = 'Asia/Shanghai';

/** The tests use the application as a phone would, started by the command of the README. */
export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  workers: 5,
  // A busy machine takes many times as long as a phone. What is missing is named where it is missing.
  timeout: 300_000,
  expect: { timeout: 40_000 },
  reporter: 'list',
  use: {
    baseURL: `http://localhost:${port}`,
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    actionTimeout: 40_000,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    permissions: ['geolocation'],
    geolocation: { latitude: 31.3011, longitude: 120.5811 },
    screenshot: 'only-on-failure',
    launchOptions: launchOptions(),
  },
  webServer: {
    command: 'npm start',
    env: { PORT: String(port), VITE_TESTABLE: '1' },
    url: `http://localhost:${port}`,
    reuseExistingServer: !process.env.CI && !pageClock,
    timeout: 300_000,
  },
});
