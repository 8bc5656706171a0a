/*
 * Checks that the picture paths in two dashboard answers, one on staff and one on projects, become
 * addresses under `getAvatarUrl` that really deliver an image.
 */
import { expect, it } from 'vitest';
import { company, signIn } from '@/test/sandbox';
import { samplePicture } from '../../../../server/sandbox/base/pictures';
import { ProjectFigureApi } from '../figures/projects/api';
import { StaffFigureApi } from '../figures/staff/api';
import { getAvatarUrl } from './avatar';

it('finds the photo of whoever a dashboard names', async () => {
  await signIn('administrator');
  // Everybody gets a picture, so the test doesn't depend on whom the answers name first.
  for (const person of company().people) person.image = samplePicture(person.realName);
  const [person] = await StaffFigureApi.GetMatchScorePersons({ level: 'HIGH', yearMonth: '2027-03' });
  const [project] = (await ProjectFigureApi.GetProjectMobileStatusList({ overdueOnly: false }, 1, 1)).rows;
  for (const path of [person?.avatar, project?.members?.[0]?.faceImgUrl])
    expect((await fetch(getAvatarUrl(path) ?? '')).headers.get('content-type')).toBe('image/svg+xml');
});
