/*
 * Holds back the answer to followPlanId to see where the person ends up: on the plan if they
 * waited, on the page they went back to if they left.
 */
import { act, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { CrmApiService } from '@/api/CrmApiService';
import { NavigationService } from '@/navigation/NavigationService';
import { openScreen } from '@/test/sandbox';
import { openPlanOf } from './openPlanOf';

it.each([
  [false, 'FollowPlanDetail'],
  [true, 'ApplyList'],
])('after an answer that took its time (left meanwhile: %s) shows %s', async (leaves, route) => {
  // Replaced by the promise's own resolve, so that the test decides when the answer comes.
  let answer = (_id: string) => {};
  const asked = vi.spyOn(CrmApiService, 'followPlanId');
  asked.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  await openScreen('ApplyList');
  await act(async () => void NavigationService.push('SearchMenu'));
  // Not awaited here: it cannot end before answer is called below.
  const opening = openPlanOf('reference');
  if (leaves) await act(async () => void NavigationService.goBack());
  await act(async () => {
    answer('1');
    await opening;
  });
  // ApplyList lies under SearchMenu, so going back shows it, and the late answer must not push the
  // plan on top.
  await waitFor(() => expect(NavigationService.currentRoute()).toBe(route));
  asked.mockRestore();
});
