import { stored } from '@/platform/store';
import { ApiException } from './ApiException';
import { AsmApiService, afterSales } from './AsmApiService';
import { somethingChanged } from './changes';
import { erpFiles, filesRootOf, uploadInto } from './fileGroups';
import { getLegacyTravelModeParams, type LegacyTravelMode } from './travelModes';

/** A field sign-in for a work order, as the attendance server has accepted it. */
interface JobSignIn extends LegacyTravelMode {
  address: string;
  lastSignTime?: string;
  tenantId?: string;
  pictures: File[];
}

/** Longer than a repair takes. */
const MONTH = 30 * 86_400_000;
/**
 * The last sign-in for each work order: "told" once the after-sales service knows of it. Until then it is kept whole, so
 * that it can be sent again without another one.
 */
const signIns = stored<(JobSignIn & { maybeTold?: boolean }) | 'told'>('asmSignIn', 'unfinished', MONTH);
/** Those that are being told, by their orders. */
const telling = new Map<string, Promise<void>>();

const files = erpFiles(afterSales);

async function tell(jobId: string) {
  // Theirs, whoever has signed in by the time an answer comes.
  const own = signIns.at(jobId);
  const signIn = await own.loadSurely();
  if (!signIn || signIn === 'told') return;
  const { address, lastSignTime, tenantId, pictures } = signIn;
  const group = pictures.length ? await files.controlId() : undefined;
  if (group) await uploadInto(files, group, pictures);
  // The phone may drop the page before an answer comes.
  await own.save({ ...signIn, maybeTold: true });
  try {
    await AsmApiService.fieldCheckInForVelkor({
      ...{ jobId, address, lastSignTime, tenantId, ...getLegacyTravelModeParams(signIn) },
      ...(group && { filesRoot: filesRootOf(group) }),
    });
  } catch (error) {
    if (!(error instanceof ApiException && error.mayHaveArrived)) await own.save(signIn);
    throw error;
  }
  await own.save('told');
}

/** Tells the after-sales service of the sign-in that was kept; once, however many ask for it. */
export function tellJobSignIn(jobId: string): Promise<void> {
  const running =
    telling.get(jobId) ??
    tell(jobId).finally(() => {
      telling.delete(jobId);
      somethingChanged();
    });
  telling.set(jobId, running);
  return running;
}

/** Keeps a sign-in for a work order, and tells the after-sales service of it. */
export async function signInForJob(jobId: string, signIn: JobSignIn) {
  const own = signIns.at(jobId);
  // One that is still being told would take this one for its own.
  await telling.get(jobId)?.catch(() => {});
  await own.save(signIn);
  await tellJobSignIn(jobId);
}

/** Whether somebody has signed in for a work order, and whether the after-sales service knows of it. */
export async function jobSignInState(jobId: string): Promise<'none' | 'telling' | 'untold' | 'unsure' | 'told'> {
  const signIn = await signIns.loadSurely(jobId);
  if (!signIn || signIn === 'told') return signIn ?? 'none';
  return telling.has(jobId) ? 'telling' : signIn.maybeTold ? 'unsure' : 'untold';
}
