import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { openScreen } from '@/test/sandbox';
import { hasRoute, openByName } from './NavigationService';
import { ScreenBoundary } from './ScreenBoundary';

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
  broken = false;
  await userEvent.click(screen.getByRole('button', { name: '重试' }));
  expect(screen.getByText('今天出勤')).toBeTruthy();
});

it('does nothing for a screen that this build lacks', async () => {
  await openScreen('AccountSettings');
  expect(hasRoute('NoSuchScreen')).toBe(false);
  expect(openByName('NoSuchScreen')).toBe(false);
});
