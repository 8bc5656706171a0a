/*
 * Opens screens in the sandbox to check when `WebContainer` renders its iframe: not while the
 * address has failed to load or is no web address.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, it } from 'vitest';
import { cacheClear } from '@/api/session';
import { openByName } from '@/navigation/NavigationService';
import { openScreen, setMood } from '@/test/sandbox';

const frame = () => document.querySelector<HTMLIFrameElement>('iframe');
beforeEach(cacheClear);

it.each(['error', 'empty'] as const)('asks again for an account that did not come: %s', async (mood) => {
  await openScreen('SearchMenu', undefined, 'administrator');
  setMood(mood);
  openByName('SupplyChainManagement');
  await screen.findByText('数据加载失败');
  expect(frame()).toBeNull();
  setMood();
  // Reloading raises the container's attempt, which runs `addressWithToken` again. An empty
  // account fails like an error does, because that function throws without one.
  fireEvent.click(screen.getByRole('button', { name: '重新加载' }));
  await waitFor(() => expect(frame()?.src).toMatch(/\?token=[\w.-]{20,}$/));
});

// The store link is refused too, but off iOS a toast points to the app market.
it.each([
  ['javascript:alert(1)', '打不开这个地址'],
  ['itms-appss://apps.apple.com/app/id1', '请到应用市场下载'],
])('does not load %s', async (url, text) => {
  await openScreen('GeneralWebViewBrowser', { url });
  await screen.findByText(text);
  expect(frame()).toBeNull();
});
