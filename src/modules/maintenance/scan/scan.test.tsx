/*
 * Runs the scan screen with a fake camera and a fake phone on sandbox data. The first test follows
 * a report through two refused codes to an accepted one, the second a repair from the scan to its
 * closing form. What the camera sees is changed only after the screen has reached the state that
 * the step depends on.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { fakeCamera } from '@/test/camera';
import { fakePhone } from '@/test/phone';
import { company, openScreen } from '@/test/sandbox';
import { sheets } from '../../../../server/sandbox/maintenance/sheets';
import { WBApiService } from '../api';

/**
 * Waits for the button to appear, so it can follow a step that changes the screen.
 */
const press = async (name: string) => userEvent.click(await screen.findByRole('button', { name }));

it('after a refusal the camera takes no other code, and what was typed stays to be mended', async () => {
  fakePhone();
  const camera = fakeCamera();
  const report = vi.spyOn(WBApiService, 'ReportError');
  camera.sees = ['ZS-9999'];
  await openScreen('ScanEquipmentCode');
  // The first code must have been sent before the camera sees another, or the refusal would not be
  // what stops it.
  await vi.waitFor(() => expect(report).toHaveBeenCalledOnce());
  camera.sees = ['ZS-0217'];
  await screen.findByText('返回后可以再扫，也可以手动输入', undefined, { timeout: 5000 });
  // Still one call although a good code has been in view since: the camera's second code wasn't
  // taken.
  expect(report).toHaveBeenCalledOnce();

  await press('手动输入');
  await userEvent.type(await screen.findByRole('textbox', { name: '请输入编码' }), 'ZS-021');
  await press('查找');
  await press('手动输入');
  // Only the 7 is typed, so the third call can be ZS-0217 only if the refused ZS-021 was still in
  // the field.
  await userEvent.type(await screen.findByRole('textbox', { name: '请输入编码' }), '7');
  await press('查找');
  await screen.findByRole('heading', { name: /故障/ });
  expect(report.mock.calls.map(([{ code }]) => code)).toEqual(['ZS-9999', 'ZS-021', 'ZS-0217']);
});

it('says which order runs where the code of an upkeep finds the open repair of its machine', async () => {
  // Drops the id of sheet 3 and adds the rest again under another machine, which makes an open
  // repair for the code KY-0011.
  const { id: _, ...running } = sheets(company()).get('3');
  sheets(company()).add({ ...running, code: 'KY-0011', name: '1号螺杆空压机', content: '排气温度高' });
  const phone = fakePhone();
  const camera = fakeCamera();
  await openScreen('ScanEquipmentCode', { isRepairMan: false }, 'leader');
  // The move below needs a listener, so the test waits until the screen listens for the position.
  await vi.waitFor(() => expect(phone.listening).toBeGreaterThan(0));
  phone.move({});
  camera.sees = ['KY-0011'];
  await screen.findByText('排气温度高');
  expect(screen.getByText('维修')).toBeTruthy();
  await press('维修完成后，点这里');
  await screen.findByRole('textbox', { name: '维修心得' });
  expect(screen.getAllByText('排气温度高')).toHaveLength(2);
});
