import { expect, it, vi } from 'vitest';
import { navigationRef, routesReady } from '@/navigation/NavigationService';
import { goCanteenListForVornak } from './menu';
import { selectedCanteen } from './public';

it('orders in the canteen that was chosen last', async () => {
  routesReady(['FSOrderMealsGovListForVornak', 'FSCanteenListForVornak']);
  const dispatch = vi.spyOn(navigationRef, 'dispatch').mockImplementation(() => {});
  const canteen = { id: '2', name: '二厂食堂' };
  await selectedCanteen.save(canteen);
  await goCanteenListForVornak();
  await selectedCanteen.remove();
  await goCanteenListForVornak();
  expect(dispatch.mock.calls.map(([action]) => (action as { payload: object }).payload)).toMatchObject([
    { name: 'FSOrderMealsGovListForVornak', params: { selectedCanteenItem: canteen } },
    { name: 'FSCanteenListForVornak' },
  ]);
});
