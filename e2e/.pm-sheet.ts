/*
 * Lays the given images side by side on one page and saves a picture of it under the first
 * argument.
 */
import { chromium } from '@playwright/test';
import { readFileSync } from 'node:fs';
import { chromiumPath } from './browser';
const [, , out, ...files] = process.argv;
const browser = await chromium.launch({ executablePath: chromiumPath() });
/**
 * 400 pixels for each image: one of 390 and the gap of 10, so three files make 1200.
 */
const page = await browser.newPage({ viewport: { width: 400 * files.length, height: 850 } });
await page.setContent(`<body style="margin:0;background:#888;display:flex;gap:10px">${files.map((f) => `<img src="data:image/png;base64,${readFileSync(f).toString('base64')}">`).join('')}`);
await page.screenshot({ path: out });
await browser.close();
