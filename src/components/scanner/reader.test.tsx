/*
 * Checks, with a fake camera, the tip for a code that is still held up on return.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { expect, it } from 'vitest';
import { NavigationService } from '@/navigation/NavigationService';
import { fakeCamera } from '@/test/camera';
import { openScreen } from '@/test/sandbox';

// The tip needs 13 pictures without news, at least 12 pauses of 120 ms, which is longer than the
// second `findByText` waits by default.
it('tells whoever comes back with the code still before the camera to take it away first', async () => {
  const camera = fakeCamera();
  camera.sees = ['no pass'];
  await openScreen('FSScanDepartureAccount', undefined, 'administrator');
  await waitFor(() => expect(NavigationService.currentRoute()).toBe('FSDepartureFinishedSettlement'));
  await act(async () => NavigationService.goBack());
  await screen.findByText('这个码刚扫过，移开后可以再扫', undefined, { timeout: 5000 });
});
