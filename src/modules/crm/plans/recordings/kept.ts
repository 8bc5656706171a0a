import { stored } from '@/platform/store';
import type { CalendarPlan } from '../records';

/** A recorded talk on this phone, and how far it has come on its way to the plan. */
export interface LocalPlanRecording {
  planId: string;
  dispatchId: string;
  /** The sound's own name, by which it is known. */
  name: string;
  type: string;
  size: number;
  /** Seconds. */
  duration: number;
  createdAt: string;
  recordingStartTime: string;
  recordingEndTime: string;
  /** The name that the server gives it. */
  fileName: string;
  /** The sound is stored in so many pieces, as it came. */
  parts: number;
  /** It is being recorded; where nobody records any more, the page was lost meanwhile. */
  isOpen?: boolean;
  uploadControlId?: string;
  fileUploaded?: boolean;
  remote?: { dispatchId?: string; fileUrl?: string; filePath?: string };
  uploadedAt?: string;
  /** Why the last upload failed; it isn't stored. */
  uploadError?: string;
}

const KEPT = 7 * 24 * 3600 * 1000;
const index = stored<LocalPlanRecording[]>('crm-recordings', 'person');
const sounds = stored<Blob>('crm-recordings.sound', 'person');

/** The recordings of whoever is signed in now: what goes on after they have left still lands there. */
export const ownRecordings = () => index.at();
type Recordings = ReturnType<typeof ownRecordings>;

let turn: Promise<unknown> = Promise.resolve();
/** Changes the list; one change waits for the other, so that none is lost. Answers whether it is stored. */
const change = (own: Recordings, how: (all: LocalPlanRecording[]) => LocalPlanRecording[]) => {
  const changed = turn.then(async () => own.save(how((await own.loadSurely()) ?? [])));
  turn = changed.catch(() => {});
  return changed;
};

export const keepPart = ({ name }: LocalPlanRecording, number: number, part: Blob) =>
  sounds.save(part, `${name}/${number}`);
export const keepRecording = ({ uploadError, ...recording }: LocalPlanRecording, own = ownRecordings()) =>
  change(own, (all) => [recording, ...all.filter(({ name }) => name !== recording.name)]);

export async function dropRecording({ name, parts }: LocalPlanRecording, own = ownRecordings()) {
  await change(own, (all) => all.filter((each) => each.name !== name));
  for (let number = 0; number < parts; number++) await sounds.remove(`${name}/${number}`);
}

/** The whole sound, or nothing where a piece is missing. */
export async function soundOf({ name, type, fileName, parts }: LocalPlanRecording): Promise<File | undefined> {
  const pieces = await Promise.all(
    Array.from({ length: parts }, (_, number) => sounds.loadSurely(`${name}/${number}`)),
  );
  return pieces.length && pieces.every((piece) => !!piece) ? new File(pieces, fileName, { type }) : undefined;
}

/** The recordings of a plan, the newest first. */
export async function listPlanRecordings({ planId, dispatchId }: CalendarPlan): Promise<LocalPlanRecording[]> {
  await turn;
  return ((await index.loadSurely()) ?? [])
    .filter((each) => each.planId === planId && each.dispatchId === dispatchId && each.size > 0)
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
}

export const isExpired = ({ remote, uploadedAt }: LocalPlanRecording, now = Date.now()) =>
  !!remote && !!uploadedAt && Date.parse(uploadedAt) <= now - KEPT;

/** Removes what reached its plan a week ago; everything else stays. */
export async function cleanupPlanRecordings() {
  for (const recording of (await index.load()) ?? []) if (isExpired(recording)) await dropRecording(recording);
}
