/*
 * Plays one grant through on the authorization screen, with a simulated camera that sees the same
 * person's pass before and after it.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { fakeCamera } from '@/test/camera';
import { fakePhone } from '@/test/phone';
import { company, openScreen } from '@/test/sandbox';
import { issuePass } from '../../../../server/sandbox/base/passes';

const now = new Date();
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));

it('somebody allowed to report late isn’t proposed again while their pass stays before the camera', async () => {
  fakePhone();
  const camera = fakeCamera();
  // Each call issues a pass anew, so recognizing the person can't rest on an unchanged code.
  const shown = () => [issuePass(company(), company().person(company().guidOf('20418'))!).code];
  await openScreen('PGSweepCodeAuthorization', undefined, 'leader');
  camera.sees = shown();
  await screen.findByText('林晓梅');
  await press(/^截止日期/);
  // Today's button is found by how its name starts: on 5 March the pattern is "^3月5日".
  await userEvent.click(
    (await screen.findAllByRole('button', { name: new RegExp(`^${now.getMonth() + 1}月${now.getDate()}日`) }))[0]!,
  );
  camera.sees = shown();
  await press('确认授权');
  await screen.findByText('刚授权过林晓梅，请下一位');
  // The name is matched as a whole text, so the toast that contains it doesn't count.
  expect(screen.queryByText('林晓梅')).toBeNull();
});
