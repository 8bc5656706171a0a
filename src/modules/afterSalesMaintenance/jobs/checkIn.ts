import { AsmApiService } from '@/api/AsmApiService';
import { filesRootOf, uploadInto } from '@/api/fileGroups';
import { getLegacyTravelModeParams } from '@/api/travelModes';
import type { Answer } from '@/navigation/NavigationService';
import { stored } from '@/platform/store';
import { AsmApi } from '../api';

/** A field sign-in as the attendance server has accepted it. */
type SignIn = Answer<'WorkOutsideSignRedesign'>;

/** Longer than a repair takes. */
const MONTH = 30 * 86_400_000;
/**
 * The last sign-in for each work order: "told" once the after-sales service knows of it. Until then it is kept whole, so
 * that it can be sent again without another one.
 */
const signIns = stored<SignIn | 'told'>('asmSignIn', 'unfinished', MONTH);

export const signInFor = (jobId: string) => signIns.load(jobId);
export const keepSignIn = (jobId: string, signIn: SignIn) => signIns.save(signIn, jobId);

/** Tells the after-sales service of the sign-in that was kept. */
export async function tellSignIn(jobId: string) {
  const signIn = await signIns.load(jobId);
  if (!signIn || signIn === 'told') return;
  const { address, lastSignTime, pictures } = signIn;
  const group = pictures.length ? await AsmApi.controlId() : undefined;
  if (group) await uploadInto(AsmApi, group, pictures);
  await AsmApiService.fieldCheckInForVelkor({
    ...{ jobId, address, lastSignTime, ...getLegacyTravelModeParams(signIn) },
    ...(group && { filesRoot: filesRootOf(group) }),
  });
  await signIns.save('told', jobId);
}
