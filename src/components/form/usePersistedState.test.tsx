/*
 * Renders one small input again and again under the same 'gate' screen, so that each rendering
 * meets what the one before it left in the store.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, it } from 'vitest';
import { renderScreen } from '@/test/screen';
import { usePersistedState } from './usePersistedState';

const Temperature = () => {
  const [value, setValue] = usePersistedState('temperature', '');
  return <input aria-label="体温" value={value} onChange={({ target }) => setValue(target.value)} />;
};
/** Here the store has no database to wait for: it is done before the next task. */
const settled = () => act(() => new Promise<void>((done) => setTimeout(done)));
const field = () => screen.getByRole<HTMLInputElement>('textbox');

it('what was entered comes back with its page, and goes with its screen', async () => {
  const discarded = renderScreen(Temperature, 'gate');
  fireEvent.change(field(), { target: { value: '36.5' } });
  // Only the DOM node goes: React runs no effect cleanup, so `leave` isn't called and 36.5 stays
  // stored.
  discarded.container.remove();
  const reloaded = renderScreen(Temperature, 'gate');
  await waitFor(() => expect(field().value).toBe('36.5'));
  // Whoever is quicker than the store isn't overruled.
  reloaded.container.remove();
  const again = renderScreen(Temperature, 'gate');
  fireEvent.change(field(), { target: { value: '37.2' } });
  await settled();
  expect(field().value).toBe('37.2');
  // Unlike removing the container, this runs the cleanup, which calls `leave`.
  again.unmount();
  renderScreen(Temperature, 'gate');
  // The field starts empty anyway, so the lookup must finish before '' proves anything.
  await settled();
  expect(field().value).toBe('');
});
