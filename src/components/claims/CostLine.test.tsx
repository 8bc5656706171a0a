/*
 * Clicks the checkbox words and then the circle beside them, expecting onPress from both.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { CostLine } from './CostLine';

it('is ticked by a press on its circle, too', () => {
  const onPress = vi.fn();
  const { container } = render(<CostLine title="住宿" checked={false} onPress={onPress} />);
  fireEvent.click(screen.getByRole('checkbox', { name: /住宿/ }));
  // The circle is aria-hidden, so no role finds it; its click bubbles up from Tick.
  fireEvent.click(container.querySelector('li')!.firstElementChild!.firstElementChild!);
  expect(onPress).toHaveBeenCalledTimes(2);
});
