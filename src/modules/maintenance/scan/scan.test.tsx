import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { Overlays } from '@/components/overlay/overlay';
import { fakeCamera } from '@/test/camera';
import { fakePhone } from '@/test/phone';
import { openScreen } from '@/test/sandbox';
import { WBApiService } from '../api';

const press = async (name: string) => userEvent.click(await screen.findByRole('button', { name }));

it('after a refusal the camera takes no other code, and what was typed stays to be mended', async () => {
  fakePhone();
  const camera = fakeCamera();
  const report = vi.spyOn(WBApiService, 'ReportError');
  camera.sees = ['ZS-9999'];
  await openScreen('ScanEquipmentCode');
  render(<Overlays />);
  await vi.waitFor(() => expect(report).toHaveBeenCalledOnce());
  camera.sees = ['ZS-0217'];
  await screen.findByText('返回后可以再扫，也可以手动输入', undefined, { timeout: 5000 });
  expect(report).toHaveBeenCalledOnce();

  await press('手动输入');
  await userEvent.type(await screen.findByRole('textbox', { name: '请输入编码' }), 'ZS-021');
  await press('查找');
  await press('手动输入');
  await userEvent.type(await screen.findByRole('textbox', { name: '请输入编码' }), '7');
  await press('查找');
  await screen.findByRole('heading', { name: /故障/ });
  expect(report.mock.calls.map(([{ code }]) => code)).toEqual(['ZS-9999', 'ZS-021', 'ZS-0217']);
});
