import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { pathToFileURL } from 'node:url';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** The browser for the tests: the setting CHROMIUM, else one on PATH, else (nothing) the test library's own. */
export function chromiumPath(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(':');
  return names.flatMap((name) => folders.map((folder) => `${folder}/${name}`)).find((path) => existsSync(path));
}

/**
 * Left out are pages that newer Chromiums load with each window for their address bar: they take a third of the processor's
 * time. The test library's own list counts no more beside another one, so it is repeated.
 */
const without = [
  ...['WebUIOmniboxPopup', 'WebUIOmniboxAimPopup', 'AimEnabled', 'LensOverlay', 'MediaRouter'],
  ...['AvoidUnnecessaryBeforeUnloadCheckSync', 'AvoidCorsURLLoaderRestartOnRedirect', 'DestroyProfileOnBrowserClose'],
  ...['HttpsFirstBalancedModeAutoEnable', 'HttpsUpgrades', 'NetworkTimeServiceQuerying', 'OptimizationHints'],
  ...['PaintHolding', 'PreconnectToSearch', 'SuppressFullscreenFromUnfocusedView', 'ThirdPartyStoragePartitioning'],
];
/** How the tests start the browser. */
export const launchOptions = (...args: string[]) => ({
  executablePath: chromiumPath(),
  args: [`--disable-features=${without}`, ...args],
});

const run = (command: string, ...args: string[]) => execFileSync(command, args, { stdio: 'inherit' });

/** Gets a browser where there is none: the system's package where it may be installed, else the library's download. */
function getBrowser() {
  if (chromiumPath()) return;
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    run('apt-get', 'update', '-qq');
    run('apt-get', 'install', '-yqq', 'chromium', 'fonts-noto-cjk');
  } else run('npx', 'playwright', 'install', 'chromium');
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) getBrowser();
