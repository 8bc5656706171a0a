import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import type { MapMarker } from '@/location/map/HuaweiMapWebView';
import { openScreen, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../../../server/sandbox/base/people';
import { TeamApi } from '../api';

interface MapProps {
  markers?: MapMarker[];
  onMarkerPress?: (id: MapMarker['id']) => void;
}
vi.mock('@/location/map/HuaweiMapWebView', () => ({
  HuaweiMapWebView: ({ markers = [], onMarkerPress }: MapProps) =>
    markers.map(({ id, name }) => (
      <button key={id} type="button" onClick={() => onMarkerPress?.(id)}>
        {name}
      </button>
    )),
}));

it('leads to where the marker stands, whichever names the plan has for its place', async () => {
  const plan = { id: '7', customerName: '恒越机电', content: '回访', customerLat: 31.3, customerLng: 120.6 };
  await openScreen('CrmTodayFieldPlanViewLocationDetail', { preData: { visitList: [plan] } });
  await userEvent.click(await screen.findByRole('button', { name: '恒越机电' }));
  await userEvent.click(await screen.findByRole('radio', { name: '导航到客户' }));
  await screen.findByRole('radio', { name: '高德地图' });
});

it('asks for the marks of the present month without naming it, and for another one by its first day', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  const ask = vi.spyOn(TeamApi, 'saleGetFollowPlanTotalInfo');
  await openScreen('CrmTodayFieldPlanList', undefined, 'administrator');
  await userEvent.click(await screen.findByRole('button', { name: '下个月' }));
  expect(ask.mock.calls[0]).toEqual([{ date: '' }]);
  expect(ask.mock.lastCall?.[0].date).toMatch(/^\d{4}-\d\d-01$/);
});
