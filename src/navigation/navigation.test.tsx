/*
 * Checks what a person meets when screens open, fail, close and are restored. Some tests draw the
 * app through `openScreen` and then drive it by `openByName` or the browser's history; others draw
 * one piece alone, such as `ScreenBoundary`, `Stack` or a lazy screen. The store of open screens
 * and the browser's storage outlive a single drawing, which is why they are filled or cleared by
 * hand in places.
 */
import { act, render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useLayoutEffect } from 'react';
import { createRoot } from 'react-dom/client';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { signOut } from '@/session/signOut';
import { openScreen } from '@/test/sandbox';
import { restoredScreens, startHistory } from './history';
import { hasRoute, NavigationService, openByName } from './NavigationService';
import { screen as lazyScreen, route } from './route';
import { ScreenBoundary } from './ScreenBoundary';
import { Stack } from './Stack';
import { newScreen, useOpenScreens } from './screens';

it('keeps a fault inside its screen, with a way back and another try', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const onBack = vi.fn();
  let broken = true;
  const Screen = () => {
    if (broken) throw new Error('a field is missing');
    return <p>今天出勤</p>;
  };
  render(
    <ScreenBoundary onBack={onBack}>
      <Screen />
    </ScreenBoundary>,
  );
  await userEvent.click(screen.getByRole('button', { name: '返回' }));
  expect(onBack).toHaveBeenCalledOnce();
  // The mocked `onBack` closes nothing, so the fallback still stands. The fault has to be gone
  // before the next click, because another try draws the same child again.
  broken = false;
  await userEvent.click(screen.getByRole('button', { name: '重试' }));
  expect(screen.getByText('今天出勤')).toBeTruthy();
});

it('does nothing for a screen that this build lacks', async () => {
  await openScreen('AccountSettings');
  expect(hasRoute('NoSuchScreen')).toBe(false);
  expect(openByName('NoSuchScreen')).toBe(false);
});

it('opens nothing over the sign-in for somebody who has signed out meanwhile', async () => {
  await openScreen('AccountSettings');
  await act(signOut);
  await waitFor(() => expect(NavigationService.currentRoute()).toBe('Login'));
  await act(async () => void openByName('CrmMessageCenter'));
  expect(NavigationService.currentRoute()).toBe('Login');
});

it('shows the first screen in the first picture', async () => {
  // Inside `act` nothing is painted between a drawing and its effects.
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', false);
  const page = document.createElement('div');
  // The observer reports in a microtask after the first children are put in, and a promise settles
  // only once. So this keeps the text of the first commit, and what a later effect draws can't
  // mend it.
  const picture = new Promise((resolve) =>
    new MutationObserver(() => resolve(page.textContent)).observe(page, { childList: true }),
  );
  const root = createRoot(page);
  // `true` replaces the state. Merging, the default of zustand, would turn the array into a plain
  // object.
  useOpenScreens.setState([newScreen('Home')], true);
  root.render(<Stack routes={{ Home: { screen: () => <p>今天出勤</p> } }} />);
  expect(await picture).toBe('今天出勤');
  root.unmount();
});

it('follows the back key that was pressed while the screens were being drawn', async () => {
  const { container } = await openScreen('AccountSettings');
  // `replaceState` fires no `popstate`, so that the depth is now 0 can only be learned by reading
  // the history's state.
  history.replaceState({ depth: 0 }, '');
  act(() => startHistory()());
  await waitFor(() => expect(container.querySelector('[data-screen="AccountSettings"]')).toBeNull());
});

it('opens another record over the first one, and the same one only once', async () => {
  // Each call builds a new object, so the second `leave('1')` equals the first by its contents and
  // not by identity.
  const leave = (id: string) => ({ type: 'Proposal', item: { id }, title: '请假单' });
  const { container } = await openScreen('ApplyDetail', leave('1'));
  const opened = () => container.querySelectorAll('[data-screen="ApplyDetail"]').length;
  await act(async () => void openByName('ApplyDetail', leave('1')));
  expect(opened()).toBe(1);
  await act(async () => void openByName('ApplyDetail', leave('2')));
  expect(opened()).toBe(2);
});

it('shows the shape of a screen at once, and the screen when its code has come', async () => {
  // Does nothing until the screen's effect asks for the code; from then on it is what delivers the
  // module.
  let come: (code: object) => void = () => {};
  const { screen: Screen } = route({ screen: () => new Promise((resolve) => (come = resolve)) });
  render(<Screen />);
  expect(screen.getByRole('status', { name: /加载中/ })).toBeTruthy();
  await act(async () => come({ default: () => <p>请假</p> }));
  expect(screen.getByText('请假')).toBeTruthy();
  expect(screen.queryByRole('status')).toBeNull();
});

it('shows a screen whose code comes while its shape is being drawn', async () => {
  const Shape = () => {
    // Sets `Ready` after `Screen` has drawn without it but before its passive effect. That effect
    // goes by what was drawn, so it still calls `load`, which finds the code there and draws
    // again. Going by `Ready` instead, it would leave the shape standing.
    useLayoutEffect(() => void Screen.preload(), []);
    return null;
  };
  const Screen = lazyScreen(async () => ({ default: () => <p>请假</p> }), <Shape />);
  // Inside `act` nothing comes between a drawing and its effects.
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', false);
  // `screen` searches the document's body, so the container has to hang in it.
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  root.render(<Screen />);
  expect(await screen.findByText('请假')).toBeTruthy();
  root.unmount();
});

describe('a screen whose code does not come', () => {
  const reload = vi.fn();
  const openLost = (answer: () => Promise<Response>) => {
    vi.spyOn(location, 'reload').mockImplementation(reload);
    vi.stubGlobal('fetch', answer);
    // Fails at the first call and delivers from the second on. Each `openLost` makes a new one, so
    // each screen loses its first try.
    const code = vi
      .fn()
      .mockRejectedValueOnce(new TypeError('lost'))
      .mockResolvedValue({ default: () => <p>请假</p> });
    const Screen = lazyScreen(code);
    return render(<Screen />);
  };
  beforeEach(() => localStorage.removeItem('reloadedForMissingFiles'));
  afterEach(() => {
    // The mock is shared by these tests, and calls left from one would count in the next.
    reload.mockClear();
    vi.unstubAllGlobals();
  });

  it('offers another try while the server is out of reach', async () => {
    openLost(() => Promise.reject(new TypeError('offline')));
    await userEvent.click(await screen.findByRole('button', { name: '重新加载' }));
    expect(await screen.findByText('请假')).toBeTruthy();
    expect(reload).not.toHaveBeenCalled();
  });

  it('reloads the page for a new build, but not again and again', async () => {
    const reached = async () => new Response('');
    // The load goes on after the unmounting, so the reload comes although the screen is gone.
    openLost(reached).unmount();
    await waitFor(() => expect(reload).toHaveBeenCalledOnce());
    // What the first round left in storage still stands, since `beforeEach` runs only between
    // tests. The code fails again, but now the button appears and the count of reloads stays at 1.
    openLost(reached);
    expect(await screen.findByRole('button', { name: '重新加载' })).toBeTruthy();
    expect(reload).toHaveBeenCalledOnce();
  });
});

// The first value is no JSON, the second has a screen without a `key`, and the third begins with
// `Login` where `TabScreen` is asked for.
it.each(['{broken', '{"screens":[{"name":"TabScreen"}]}', '{"screens":[{"key":"a","name":"Login"}]}'])(
  'opens on the first screen where the last ones are unknown: %s',
  (kept) => {
    sessionStorage.setItem('navigation', kept);
    expect(restoredScreens('TabScreen')).toBeUndefined();
    sessionStorage.clear();
  },
);
