/*
 * Runs the request forms against the sandbox and counts the documents it holds before and after.
 * Failures are staged by replacing fetch for certain addresses, while other calls go through to
 * the real one. The tests rely on sandbox documents 2 and 3, and on the newest document standing
 * first in the list.
 */
import { screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { NavigationService } from '@/navigation/NavigationService';
import { company, openScreen } from '@/test/sandbox';
import { comingHour } from '@/utils/comingHour';
import { documents } from '../../../../server/sandbox/approvals/documents';

/**
 * Waits for a button that isn't busy, so a second press can't land while the first submission is
 * still running.
 */
const press = async (name: string | RegExp) =>
  userEvent.click(await screen.findByRole('button', { name, busy: false }));
const filed = () => documents(company()).all;

it('a refused request is filed anew with its files, and not at all while one of them is missing', async () => {
  const before = filed().length;
  // Gives the refused request a file to carry over, before the screen opens and reads it.
  Object.assign(documents(company()).get('2'), { attachmentIds: ['1'] });
  await openScreen('AdministrativeVehicleRequest', { copyFromApplicationId: '2' });
  await screen.findByDisplayValue('昆山华阳模具');
  screen.getByText('赵海涛');
  const real = globalThis.fetch;
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    String(url).includes('UploadFormFile') ? Promise.reject(new TypeError()) : real(url, init),
  );
  await press('提交申请');
  await screen.findByText('附件上传或登记失败，请重试');
  // The upload failed before anything was submitted, so no document may have been added.
  expect(filed()).toHaveLength(before);

  vi.stubGlobal('fetch', real);
  await press('提交申请');
  await waitFor(() => expect(filed()).toHaveLength(before + 1));
  const [request] = filed();
  expect(request).toMatchObject({ status: 'IN_APPROVAL', title: '二厂东门 到 昆山华阳模具' });
  expect(request!.attachmentIds).toHaveLength(1);
  // The file was uploaded again and has an id of its own; the old one isn't reused.
  expect(request!.attachmentIds).not.toEqual(['1']);
});

it('a request whose answer was lost is filed once, even if it is sent again', async () => {
  const before = filed().length;
  await openScreen('AdministrativeVehicleRequest', { copyFromApplicationId: '2' });
  await screen.findByDisplayValue('昆山华阳模具');
  const real = globalThis.fetch;
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    // The real call comes first, so the sandbox has already filed the request when the error is
    // thrown. Throwing before it would only test a request that never arrived.
    const answer = await real(url, init);
    if (String(url).includes('applications/vehicle')) throw new TypeError('the line broke');
    return answer;
  });
  await press('提交申请');
  await screen.findByText(/没有收到回音/);
  vi.stubGlobal('fetch', real);
  await press('再次提交');
  await screen.findByText('用车申请提交成功');
  // Two submissions, one document: the second is recognised as the same request.
  expect(filed()).toHaveLength(before + 1);
});

it('a request that was agreed to starts no new one', async () => {
  await openScreen('AdministrativeSealRequest', { copyFromApplicationId: '3' });
  await screen.findByText('该单据不能编辑生成新申请');
  // The refusal also leaves the screen, and not only shows its message.
  await waitFor(() => expect(NavigationService.currentRoute()).not.toBe('AdministrativeSealRequest'));
});

it('a journey like an earlier one takes one press, and is at a time of its own', async () => {
  const before = filed().length;
  const earlier = documents(company()).get('2');
  await openScreen('AdministrativeVehicleRequest');
  await press(earlier.title);
  await screen.findByDisplayValue('昆山华阳模具');
  await press('提交申请');
  await waitFor(() => expect(filed()).toHaveLength(before + 1));
  const { departure, participantIds, startTime } = filed()[0]!.businessData as Record<string, string>;
  expect(departure).toBe('二厂东门');
  expect(company().person(participantIds![0]!)?.realName).toBe('赵海涛');
  // The start is the suggested coming hour, not the time of the earlier journey, because reuse
  // leaves the times out.
  expect(startTime).toBe(`${comingHour().replace(' ', 'T')}:00`);
});
