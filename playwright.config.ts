import { defineConfig } from '@playwright/test';
import { chromiumPath } from './e2e/browser';

const port = Number(process.env.TEST_PORT ?? 3100);
/** The tests and the server live where the phones are: their days begin together. */
process.env.TZ = 'Asia/Shanghai';

/** The tests use the application as a phone would, started by the command of the README. */
export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  workers: 5,
  retries: process.env.CI ? 1 : 0,
  // A busy machine takes several times as long as a phone.
  timeout: 90_000,
  expect: { timeout: 20_000 },
  reporter: 'list',
  use: {
    baseURL: `http://localhost:${port}`,
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    permissions: ['geolocation'],
    geolocation: { latitude: 31.3011, longitude: 120.5811 },
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: chromiumPath() },
  },
  webServer: {
    command: 'npm start',
    env: { PORT: String(port), VITE_TESTABLE: '1' },
    url: `http://localhost:${port}`,
    reuseExistingServer: !process.env.CI,
    timeout: 60_000,
  },
});
