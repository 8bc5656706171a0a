/*
 * Runs scanned codes through the handler and checks what the user then meets: a toast, a bound
 * device or the screen in front. Each test opens SearchMenu first, so the handler has a screen to
 * start from.
 */
import { screen, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { PLM_TOKEN } from '@/api/PlmTokenApiService';
import { AppConstants } from '@/config/AppConstants';
import { routesReady } from '@/navigation/NavigationService';
import { frontScreen } from '@/navigation/screens';
import { company, openScreen } from '@/test/sandbox';
import { gpsDevices } from '../../server/sandbox/attendance/clockIn';
import { handleScanCodeResult } from './handleScanCodeResult';

const scan = (data: string, onEquipmentBound?: () => void) =>
  handleScanCodeResult({ result: { data }, onEquipmentBound });

it('lets a console in once', async () => {
  await openScreen('SearchMenu');
  const code = `${AppConstants.LOGIN_BY_SCAN_IN_BOSS_KANBAN}https://kanban.velkor072.example/confirm?token=t1`;
  await scan(code);
  await screen.findByText('扫码授权成功');
  // The first scan used up t1, so the same code now meets a refusal, and the server's own msg
  // appears in place of the success text.
  await scan(code);
  await screen.findByText('登录请求已过期');
});

it('binds a field device to whoever scans it, and tells the caller only then', async () => {
  await openScreen('SearchMenu');
  const bound = vi.fn();
  await scan(`${AppConstants.WAI_QIN_SHE_BEI_CODE}unknown`, bound);
  await screen.findByText('设备不存在');
  // The refusal makes agreed() yield false, and the handler returns before it reaches the
  // callback.
  expect(bound).not.toHaveBeenCalled();
  await scan(`${AppConstants.WAI_QIN_SHE_BEI_CODE}GPS-0318`, bound);
  await screen.findByText('绑定外勤设备成功');
  expect(bound).toHaveBeenCalledOnce();
  expect(gpsDevices(company()).get('2').operatorGuid).toBe(company().people[0]?.userGuid);
});

it('opens PLM pages with a token, and asks for the sign-in without one', async () => {
  await openScreen('SearchMenu');
  routesReady(['PLMLogin', 'GeneralWebViewBrowser']);
  const page = 'https://plm.velkor072.example/drawings';
  await scan(page);
  await waitFor(() => expect(frontScreen()).toMatchObject({ name: 'PLMLogin', params: { redirectUrl: page } }));
  // With a token kept, the same address skips PLMLogin and opens in the browser screen, token
  // included.
  PLM_TOKEN.set('kept');
  await scan(page);
  await waitFor(() => expect(frontScreen()).toMatchObject({ params: { url: page, plmToken: 'kept' } }));
});
