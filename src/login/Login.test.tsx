/*
 * Opens a screen in the sandbox and waits until its text for an empty list appears.
 */
import { fireEvent, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { openScreen } from '@/test/sandbox';

it('opens a screen for a signed-in person', async () => {
  await openScreen('SearchMenu');
  expect(await screen.findAllByText('No_content_yet')).toBeTruthy();
  void fireEvent;
});
