/*
 * Checks that the saved canteen decides where ordering starts: with one saved, the meal screen
 * opens and gets it as a parameter; once it is removed, the list of canteens opens instead.
 */
import { expect, it } from 'vitest';
import { routesReady } from '@/navigation/NavigationService';
import { openScreens } from '@/navigation/screens';
import { goCanteenListForVornak } from './menu';
import { selectedCanteen } from './public';

it('orders in the canteen that was chosen last', async () => {
  routesReady(['FSOrderMealsGovListForVornak', 'FSCanteenListForVornak']);
  const canteen = { id: '2', name: '二厂食堂' };
  await selectedCanteen.save(canteen);
  await goCanteenListForVornak();
  await selectedCanteen.remove();
  await goCanteenListForVornak();
  expect(openScreens()).toMatchObject([
    { name: 'FSOrderMealsGovListForVornak', params: { selectedCanteenItem: canteen } },
    { name: 'FSCanteenListForVornak' },
  ]);
});
