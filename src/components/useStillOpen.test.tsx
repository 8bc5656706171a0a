import { act, screen } from '@testing-library/react';
import { expect, it, onTestFinished } from 'vitest';
import { useScreen } from '@/navigation/useScreen';
import { renderScreen } from '@/test/screen';
import { useStillOpen } from './useStillOpen';

it('a screen that slides away is left already', async () => {
  const { getAnimations } = Element.prototype;
  onTestFinished(() => {
    Element.prototype.getAnimations = getAnimations;
  });
  // As long as it moves, it stays drawn.
  Element.prototype.getAnimations = () => [{} as Animation];
  let isOpen = () => false;
  let back = () => {};
  renderScreen(() => {
    isOpen = useStillOpen();
    ({ back } = useScreen());
    return 'top';
  });
  await screen.findByText('top');
  expect(isOpen()).toBe(true);
  act(() => back());
  expect(screen.getByText('top')).toBeTruthy();
  expect(isOpen()).toBe(false);
});
