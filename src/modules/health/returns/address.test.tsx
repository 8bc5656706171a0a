import { screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { hasRoute } from '@/navigation/NavigationService';
import { openScreen } from '@/test/sandbox';

vi.mock('@/config/AppConfig', async (original) => {
  const config = await original<typeof import('@/config/AppConfig')>();
  return { ...config, AppConfig: { ...config.AppConfig, RETURN_REGISTER_URL: '' } };
});

it('nobody is led to a form whose address this build lacks', async () => {
  await openScreen('ReturnWorkApplyList');
  await screen.findByRole('heading', { name: '我的返岗单' });
  expect(screen.queryByRole('button', { name: '登记返岗' })).toBeNull();
  expect([hasRoute('ReturnRegister'), hasRoute('MonitoringPlatform')]).toEqual([false, true]);
});
