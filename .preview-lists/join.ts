/*
 * Puts several PNG files side by side in one picture: the first argument is the file to write, the
 * others are embedded in a page that is then photographed.
 */
import { chromium } from '@playwright/test';
import { chromiumPath } from '../e2e/browser';
import { readFileSync } from 'node:fs';
const [out, ...files] = process.argv.slice(2);
const b = await chromium.launch({ executablePath: chromiumPath() });
/**
 * A picture of 390 by 844 and its gap take 398 of these 400 pixels.
 */
const p = await b.newPage({ viewport: { width: 400 * files.length, height: 850 } });
await p.setContent(`<body style="margin:0;background:#889;display:flex;gap:8px">${files.map((f) => `<img style="height:844px" src="data:image/png;base64,${readFileSync(f).toString('base64')}">`).join('')}</body>`);
await p.screenshot({ path: out });
await b.close(); process.exit(0);
