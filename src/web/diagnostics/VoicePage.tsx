/*
 * Runs a push-to-talk session for a test page and shows its status, volume and text. Pressing and
 * releasing the button drive one `talk` object, which reports changes through `show` and hands the
 * final text to the page's `use`; typed text enters by `talk.take`. That object is made once and
 * outlives many renders, so whatever it needs fresh is read through refs. Microphone permission is
 * asked for on mount, and `talk.close` runs on unmount.
 */
import { Keyboard, Mic } from 'lucide-react';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Card } from '@/components/Card';
import { IconKey } from '@/components/IconKey';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { pushToTalk, silence, type Voice, type VoiceStatus } from '@/components/sound/pushToTalk';
import { TextInput } from '@/components/TextInput';
import { requestMicrophonePermission } from '@/platform/microphone';
import { canRecogniseSpeech, createSpeechRecogniser } from '@/platform/speech';
import { TestLog, useTestLog } from './TestLog';

/**
 * `Record` demands a colour for each status. Listening and error share one, so the label has to
 * tell them apart.
 */
const dots: Record<VoiceStatus, string> = {
  idle: 'bg-mute',
  listening: 'bg-alert',
  recognizing: 'bg-action',
  parsing: 'bg-[oklch(.56_.13_var(--hue-people))]',
  done: 'bg-good',
  error: 'bg-alert',
};

interface VoicePageProps {
  /**
   * A status without an entry is shown with its dot alone.
   */
  labels: Partial<Record<VoiceStatus, string>>;
  example: string;
  tag?: string;
  fail: (text: string) => void;
  /** What is done with the final text. `become` shows a status meanwhile; the answer is the last one. */
  use: (
    text: string,
    log: (tag: string, text: string) => void,
    become: (status: VoiceStatus) => void,
  ) => VoiceStatus | Promise<VoiceStatus>;
  /**
   * Called on a press that may start a new recording, before `talk.press`. Typed text does not
   * come this way.
   */
  onStart?: () => void;
  /** What came of the text. */
  children: ReactNode;
}

/** A test of push-to-talk: the recogniser's state, what it heard, and the button. People may type instead. */
export function VoicePage({ labels, example, tag, fail, use, onStart, children }: VoicePageProps) {
  const [voice, setVoice] = useState<Voice>(silence);
  // Where speech cannot be recognised the page starts with the text field, and the key for
  // switching is not rendered, so it stays that way.
  const [typing, setTyping] = useState(!canRecogniseSpeech());
  // While this holds only spaces the parse button has no action; otherwise the text is passed on
  // untrimmed.
  const [text, setText] = useState('');
  const { log, ...shown } = useTestLog();
  // A ref, because `talk` asks for the value at the time of the call. It is false until the
  // permission has been answered.
  const micGranted = useRef(false);
  const latest = useRef({ use, onStart });
  // Renewed on each render; without it `talk` would go on calling the `use` of the first render.
  latest.current = { use, onStart };

  // The initialiser runs once per mounted page, so a render in the middle of a recording does not
  // replace the session.
  const [talk] = useState(() => {
    // Merges a partial change: `{ voiceStatus: 'parsing' }` leaves the recognised text and the
    // volume as they were.
    const show = (change: Partial<Voice>) => setVoice((before) => ({ ...before, ...change }));
    return pushToTalk({
      createRecogniser: createSpeechRecogniser,
      micGranted: () => micGranted.current,
      show,
      log,
      use: (said) => latest.current.use(said, log, (voiceStatus) => show({ voiceStatus })),
      tag,
      fail,
    });
  });
  // Permission is asked for only where there is a recogniser to use it. The list of dependencies
  // is empty because `talk` stays the same object.
  useEffect(() => {
    if (canRecogniseSpeech())
      void requestMicrophonePermission().then((granted) => {
        micGranted.current = granted;
      });
    return talk.close;
  }, []);

  // `inputLevel` is printed as it comes, but the bar keeps it between 0 and 1: a level of 1.4
  // fills 100%, and -0.2 fills nothing.
  const { voiceStatus, recognisedText, inputLevel } = voice;
  const press = () => {
    // With permission, a press after "done" clears the old result, while one during "parsing"
    // leaves it alone. `talk.press` is called in both cases.
    const mayStart = micGranted.current && !['listening', 'recognizing', 'parsing'].includes(voiceStatus);
    // What came of the last text stays until there is another one.
    if (mayStart) latest.current.onStart?.();
    void talk.press();
  };
  return (
    <Page
      footer={
        <>
          {canRecogniseSpeech() && (
            <IconKey
              icon={typing ? Mic : Keyboard}
              label={typing ? '改用语音' : '改用键盘'}
              onPress={() => setTyping(!typing)}
              className="text-soft"
            />
          )}
          {typing ? (
            <>
              <TextInput
                label="要解析的文字"
                placeholder={example}
                value={text}
                onChangeText={setText}
                className="type-15 min-h-11 flex-1 basis-[9em] bg-fill px-3"
              />
              <NorBtn text="解析" onPress={text.trim() ? () => talk.take(text) : undefined} />
            </>
          ) : (
            <button
              type="button"
              aria-label="按住说话"
              onPointerDown={(event) => {
                // Letting go counts wherever the finger is by then.
                event.currentTarget.setPointerCapture?.(event.pointerId);
                press();
              }}
              onPointerUp={talk.release}
              onPointerCancel={talk.release}
              onContextMenu={(event) => event.preventDefault()}
              className="mx-auto grid size-18 touch-none place-items-center rounded-full bg-action text-on-action shadow-edge select-none active:scale-105"
            >
              <Mic aria-hidden className="box-32" />
            </button>
          )}
          {canRecogniseSpeech() && !typing && <span aria-hidden className="min-w-11" />}
        </>
      }
    >
      <Card>
        <p role="status" className="type-17 flex items-center gap-2 font-semibold">
          <span aria-hidden className={`size-2.5 rounded-full ${dots[voiceStatus]}`} />
          {labels[voiceStatus]}
        </p>
        <p className="type-13 mt-2 flex items-center gap-2 text-soft">
          音量 {inputLevel}
          <span aria-hidden className="h-1.5 flex-1 overflow-hidden rounded-full bg-fill">
            <span
              className="block h-full bg-select"
              style={{ width: `${Math.min(Math.max(inputLevel, 0), 1) * 100}%` }}
            />
          </span>
        </p>
        <p className="type-15 mt-3 break-words">
          <span className="text-soft">识别文字：</span>
          {recognisedText || (
            <span className="text-mute">{typing ? '请在下面输入' : '按住下面的按钮说话，松手结束'}</span>
          )}
        </p>
        <p className="type-13 mt-2 text-soft">例如“{example}”</p>
        {!canRecogniseSpeech() && (
          <p className="type-13 mt-2 text-soft">这个浏览器不能把语音变成文字，请用键盘输入。</p>
        )}
      </Card>
      {children}
      <TestLog {...shown} empty="还没有记录" />
    </Page>
  );
}
