/*
 * Shows the shared recording store as a sheet, and as a floating key while a recording is live and
 * the sheet is put away. The host holds no state of its own: presses go to the store's actions,
 * and what they change comes back through the subscription, so hiding the sheet leaves a recording
 * going. Each row reads the store again for upload and busy, and loads its own sound from the
 * phone into an object URL for its player.
 */
import { ChevronUp } from 'lucide-react';
import { useEffect, useState } from 'react';
import { RetryRow } from '@/components/EmptyView';
import { NorBtn } from '@/components/NorBtn';
import { Sheet } from '@/components/overlay/Sheet';
import { Status, type Tone } from '@/components/Status';
import { usePageSeen } from '@/components/scanner/useAwake';
import { VoiceMessage } from '@/components/sound/VoiceMessage';
import { DateUtils } from '@/utils/DateUtils';
import { titleOf } from '../planState';
import { type LocalPlanRecording, soundOf } from './kept';
import { isRecordingLive, PlanRecordingStore, type RecordingStatus } from './store';
import { formatRecordingTime, kilobytes } from './words';

/**
 * The word serves twice, in the sheet's status and in the spoken label of the floating key. The
 * Record type makes a status without an entry here a type error.
 */
const labels: Record<RecordingStatus, [word: string, tone: Tone]> = {
  idle: ['准备录音', 'withdrawn'],
  starting: ['正在启动', 'running'],
  recording: ['正在录音', 'refused'],
  paused: ['已暂停', 'waiting'],
  saving: ['正在保存', 'running'],
  saved: ['已保存到本机', 'done'],
};

/** Recording the talk about a plan: a sheet over every screen, and a small key while it goes on without the sheet. */
export const PlanRecordingHost = () => {
  // The whole store is read without a selector, because the time and the wave change with each
  // tick.
  const store = PlanRecordingStore();
  const { plan, visible, status, duration, busy, error, recordings } = store;
  const live = isRecordingLive(status);
  const [word, tone] = labels[status];
  // Narrower than live: while starting or saving there is nothing yet, or nothing any more, to
  // pause or finish. In those two states the start button is drawn instead, disabled by busy.
  const running = status === 'recording' || status === 'paused';
  // The list runs from new to old, so this is the newest recording that hasn't reached the server.
  // With one uploaded and two older ones still here, it is the second. While there is one, its
  // upload button gets the main look and the start button turns plain.
  const waiting = recordings.find(({ remote }) => !remote);
  return (
    <>
      {live && !visible && (
        <button
          type="button"
          aria-label={`${word}，打开录音`}
          onClick={store.expand}
          className="type-15 fixed right-4 bottom-24 z-[900] flex min-h-12 items-center gap-2 rounded-full bg-card px-4 font-semibold shadow-bar"
        >
          <span aria-hidden className={`size-2 rounded-full ${status === 'recording' ? 'bg-alert' : 'bg-mute'}`} />
          {formatRecordingTime(duration)}
          <ChevronUp aria-hidden className="box-16" />
        </button>
      )}
      <Sheet visible={visible} title="现场录音" onClose={store.minimize}>
        <div className="flex flex-col gap-3 px-4 pb-4">
          {plan && <p className="type-15 text-soft">{titleOf(plan)}</p>}
          <div className="flex flex-col items-center gap-2 rounded-m bg-page p-4">
            <Status tone={tone}>{word}</Status>
            <span role="timer" className="type-28 font-semibold">
              {formatRecordingTime(duration)}
            </span>
            <RecordingWave levels={store.waveform} />
            <p className="type-13 text-center text-soft">
              {live ? '可以收起继续使用，请保持屏幕亮着' : '录音前请先征得对方同意'}
            </p>
          </div>
          <div className="flex flex-wrap gap-2">
            {running ? (
              <>
                <NorBtn
                  text={status === 'paused' ? '继续录音' : '暂停'}
                  look="plain"
                  btnDisabled={busy}
                  onPress={store.togglePause}
                  className="min-h-12 flex-1"
                />
                <NorBtn text="结束并保存" btnDisabled={busy} onPress={store.finish} className="min-h-12 flex-[2]" />
              </>
            ) : (
              <NorBtn
                text={recordings.length ? '再录一段' : '开始录音'}
                look={waiting ? 'plain' : 'main'}
                btnDisabled={busy}
                onPress={store.start}
                className="min-h-12 flex-1"
              />
            )}
          </div>
          {error && (
            <p role="alert" className="type-15 font-semibold text-alert">
              {error}
            </p>
          )}
          <section>
            <h3 className="type-17 flex flex-wrap items-baseline gap-2 font-semibold">
              本机录音
              <span className="type-13 font-normal text-soft">
                {store.uploadedCount !== undefined && `计划里已有 ${store.uploadedCount} 段`}
              </span>
            </h3>
            {store.uploadedCountError && (
              <RetryRow error={undefined} text="没有查到已上传的段数，点此重试" onRetry={store.refreshUploadedCount} />
            )}
            {recordings.length ? (
              <ul className="divide-y divide-line">
                {recordings.map((recording) => (
                  <Row key={recording.name} recording={recording} isNext={recording === waiting} />
                ))}
              </ul>
            ) : (
              <p className="type-15 py-2 text-soft">还没有录音</p>
            )}
            <p className="type-13 text-mute">上传后在本机再保留 7 天</p>
          </section>
        </div>
      </Sheet>
    </>
  );
};

/** How loud it is, bar by bar; the newest at the right. */
const RecordingWave = ({ levels }: { levels: readonly number[] }) => (
  <span aria-hidden className="flex h-[50px] items-center gap-1">
    {levels.map((level, place) => (
      <span key={place} className="w-1 rounded-full bg-select" style={{ height: 4 + 36 * level }} />
    ))}
  </span>
);

/** `isNext` marks the one that is to be uploaded next. */
function Row({ recording, isNext }: { recording: LocalPlanRecording; isNext: boolean }) {
  // Busy is shared by all rows: while one recording uploads, the upload buttons of the others are
  // disabled and their players silent.
  const { status, busy, uploading, upload } = PlanRecordingStore();
  const { name, createdAt, duration, size, remote, uploadError } = recording;
  const [src, setSrc] = useState<string>();
  const seen = usePageSeen();
  // Reads the sound once for a name. An upload replaces the recording object several times under
  // the same name, and depending on the object would read all its pieces again each time.
  useEffect(() => {
    let url = '';
    // Both outcomes are handled, so this promise fulfils even when reading fails, and the cleanup
    // below can rely on it.
    const made = soundOf(recording).then(
      (sound) => {
        // A sound with a missing piece gets no URL, so the row appears without a player.
        if (!sound) return;
        url = URL.createObjectURL(sound);
        setSrc(url);
      },
      () => {},
    );
    // Waits for the reading to end before it revokes, since the row may go while the pieces are
    // still loading; revoking at once would miss a URL made afterwards. Where none was made,
    // revoking the empty string does nothing.
    return () => void made.then(() => URL.revokeObjectURL(url));
  }, [name]);
  const title = `录音 ${DateUtils.timeWords(createdAt)}`;
  const isUploading = uploading === name;
  // The order decides: a running upload comes before everything, and a recording that has its
  // remote reads as uploaded even if it carries an error. Only without both does the error
  // separate a failed upload from one not yet tried.
  const state = isUploading ? '上传中…' : remote ? '已上传' : uploadError ? '上传失败' : '待上传';
  return (
    <li className="flex flex-wrap items-center gap-2 py-3">
      <span className="min-w-0 flex-1 basis-[9em]">
        <span className="type-15 block font-semibold">{title}</span>
        <span className="type-13 block text-soft">
          {formatRecordingTime(duration)} · {kilobytes(size)}
        </span>
        <span className="type-13 block text-soft">{state}</span>
        {uploadError && (
          <span role="alert" className="type-13 block text-alert">
            {uploadError}
          </span>
        )}
      </span>
      {src && (
        <VoiceMessage
          src={src}
          seconds={Math.floor(duration)}
          spoken={[`试听${title}`, `停止${title}`]}
          silent={isRecordingLive(status) || busy || !seen}
        />
      )}
      {!remote && (
        <NorBtn
          text={isUploading ? '上传中…' : uploadError ? '重试' : '上传'}
          spoken={`${uploadError ? '重试上传' : '上传'}${title}`}
          look={isNext ? 'main' : 'plain'}
          btnDisabled={busy || isRecordingLive(status)}
          onPress={() => upload(name)}
          className="ml-auto"
        />
      )}
    </li>
  );
}
