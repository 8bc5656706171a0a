/*
 * Drives the recording of a plan's talk and holds what the sheet shows of it. Starting waits for a
 * session, whose ticks then flow into the state; the button, an interruption and a sign-out all
 * end it through the same function, which puts the stored recording into the list. Uploads take a
 * recording from that list and replace it as news arrives. Busy keeps these steps apart, and after
 * a wait the code compares the plan or the signal with the one it began with before it touches the
 * state.
 */
import { create } from 'zustand';
import { onSessionEnd } from '@/api/session';
import { loadDay } from '../load';
import type { CalendarPlan } from '../records';
import { cleanupPlanRecordings, keepRecording, type LocalPlanRecording, listPlanRecordings } from './kept';
import { noteRunning } from './running';
import { CUT, createPlanRecording, type PlanRecordingSession, silence } from './session';
import { uploadPlanRecording } from './upload';
import { recordingsOf } from './words';

export type RecordingStatus = 'idle' | 'starting' | 'recording' | 'paused' | 'saving' | 'saved';
/** From its start until it is stored or given up. */
export const isRecordingLive = (status: RecordingStatus) => status !== 'idle' && status !== 'saved';

interface State {
  /** The plan that the sheet is about. */
  plan?: CalendarPlan;
  visible: boolean;
  status: RecordingStatus;
  duration: number;
  waveform: readonly number[];
  /**
   * True while a recording starts or is saved and while one uploads, but not while it records or
   * is paused, or the buttons for pausing and finishing would be locked.
   */
  busy: boolean;
  error?: string;
  /** On this phone, the newest first. */
  recordings: LocalPlanRecording[];
  uploading?: string;
  /** How many the server has. */
  uploadedCount?: number;
  uploadedCountError?: boolean;
}
interface Actions {
  open: (plan: CalendarPlan) => Promise<void>;
  /** A recording goes on without the sheet. */
  minimize: () => void;
  expand: () => void;
  start: () => Promise<void>;
  togglePause: () => void;
  finish: () => Promise<void>;
  upload: (name: string) => Promise<void>;
  refreshUploadedCount: () => Promise<void>;
}

const blank: State = { visible: false, status: 'idle', duration: 0, waveform: silence, busy: false, recordings: [] };
let session: PlanRecordingSession | undefined;
/** Aborted when the person signs out: what they began doesn't go on for the next one. */
let present = new AbortController();
/** Counts the questions how many recordings the server has: only the newest one's answer shows. */
let counts = 0;

/** The one recording of a plan's talk, over all screens. While it runs, the sheet stays with its plan. */
export const PlanRecordingStore = create<State & Actions>((set, get) => {
  // Matches by name: a known recording keeps its place, a new one goes to the front, which keeps
  // the newest first.
  const replace = (recording: LocalPlanRecording) =>
    set(({ recordings }) => ({
      recordings: recordings.some(({ name }) => name === recording.name)
        ? recordings.map((each) => (each.name === recording.name ? recording : each))
        : [recording, ...recordings],
    }));
  const words = (error: unknown, otherwise: string) => (error as Error).message || otherwise;

  /** Ends what runs; the phone may have done so already. */
  const end = async (notice?: string) => {
    const ending = session;
    if (!ending) return;
    // Cleared before the first wait, so a second call finds nothing to end. Each part that arrives
    // after a failed write reports the cut again.
    session = undefined;
    void noteRunning();
    set({ busy: true, status: 'saving', error: undefined });
    // Whoever has put the sheet away would go on talking.
    if (notice) set({ visible: true });
    try {
      replace(await ending.finish());
      // The notice of an interruption is shown as the error although the recording was saved;
      // after an ordinary finish it is undefined.
      set({ status: 'saved', error: notice });
    } catch (error) {
      set({ status: 'idle', error: words(error, '录音保存失败，请重试') });
    } finally {
      set({ busy: false });
    }
  };
  onSessionEnd(() => {
    present.abort();
    // An aborted signal stays aborted, so the next person needs a new controller. Work under way
    // took its signal before it waited and still sees the old one.
    present = new AbortController();
    void end().then(() => set({ ...blank, plan: undefined, error: undefined }));
  });

  return {
    ...blank,
    async open(plan) {
      const { busy, status } = get();
      // The plan handed in is ignored here: the sheet comes back with the one being recorded or
      // uploaded.
      if (busy || isRecordingLive(status)) return get().expand();
      // Setting merges, and blank leaves out the optional fields, so error and uploading must be
      // named to be cleared.
      set({ ...blank, plan, visible: true, error: undefined, uploading: undefined });
      void get().refreshUploadedCount();
      await cleanupPlanRecordings().catch(() => {});
      const listed = await listPlanRecordings(plan).catch(() => undefined);
      // Another opening or a sign-out may have changed the plan during the waits; this list would
      // then belong to the wrong sheet.
      if (get().plan !== plan) return;
      if (!listed) return set({ error: '本地录音读取失败，请重新打开后重试' });
      const known = new Set(get().recordings.map(({ name }) => name));
      // Leaves out what the state already shows, and an open recording while a session runs, since
      // that one is still being recorded and joins the list when it ends.
      const older = listed.filter(({ name, isOpen }) => !known.has(name) && !(isOpen && session));
      // The page was lost while these were recorded.
      const cut = older.filter(({ isOpen }) => isOpen);
      // Stored without the mark, or the next opening would report the same interruption again.
      for (const recording of cut) await keepRecording({ ...recording, isOpen: undefined });
      set(({ recordings, error }) => ({ recordings: [...recordings, ...older], error: cut.length ? CUT : error }));
    },
    minimize: () => set({ visible: false }),
    expand() {
      set({ visible: true });
      void get().refreshUploadedCount();
    },
    async start() {
      const { busy, status, plan } = get();
      if (busy || isRecordingLive(status) || !plan) return;
      const { signal } = present;
      set({ busy: true, status: 'starting', error: undefined, duration: 0, waveform: silence });
      try {
        session = await createPlanRecording(plan, { tick: set, cut: (reason) => void end(reason) }, signal);
        void noteRunning(plan);
        set({ status: 'recording', busy: false });
      } catch (error) {
        // After a sign-out the state has been reset and may already serve the next person.
        if (!signal.aborted) set({ status: 'idle', busy: false, error: words(error, '无法开始录音，请重试') });
      }
    },
    togglePause() {
      const { busy, status } = get();
      if (busy || !session) return;
      if (status === 'paused') session.resume();
      else session.pause();
      set({ status: status === 'paused' ? 'recording' : 'paused', error: undefined });
    },
    async finish() {
      if (!get().busy) await end();
    },
    async upload(name) {
      const { busy, status, recordings, plan } = get();
      const recording = recordings.find((each) => each.name === name);
      if (busy || isRecordingLive(status) || !recording || recording.remote) return;
      const { signal } = present;
      set({ busy: true, uploading: name, error: undefined });
      replace({ ...recording, uploadError: undefined });
      try {
        await uploadPlanRecording(
          { ...recording, uploadError: undefined },
          (news) => !signal.aborted && replace(news),
          plan?.date,
          signal,
        );
        if (get().plan === plan) void get().refreshUploadedCount();
      } catch (error) {
        if (signal.aborted) return;
        // The upload may have reported progress before it failed. The error is added to that newer
        // entry, as the copy taken at the start would undo it.
        const now = get().recordings.find((each) => each.name === name) ?? recording;
        replace({ ...now, uploadError: words(error, '录音上传失败，请重试') });
      } finally {
        if (!signal.aborted) set({ busy: false, uploading: undefined });
      }
    },
    async refreshUploadedCount() {
      const { plan } = get();
      if (!plan?.dispatchId) return;
      const asked = ++counts;
      set({ uploadedCount: undefined, uploadedCountError: false });
      // A failed request becomes undefined, which below turns into the error flag and so into the
      // row for trying again.
      const detail = await loadDay(plan, plan.date).catch(() => undefined);
      if (get().plan !== plan || asked !== counts) return;
      set(detail ? { uploadedCount: recordingsOf(detail).length } : { uploadedCountError: true });
    },
  };
});
