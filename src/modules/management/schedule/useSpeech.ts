import { useEffect, useRef, useState } from 'react';
import { usePersistedState } from '@/components/form/usePersistedState';
import { pushToTalk, silence, type Voice } from '@/components/sound/pushToTalk';
import { asError } from '@/components/useLoad';
import { requestMicrophonePermission } from '@/platform/microphone';
import { canRecogniseSpeech, createSpeechRecogniser } from '@/platform/speech';
import { ToastUtils } from '@/utils/toast';

const words = {
  noMicrophone: '需要麦克风权限，请在系统设置中开启',
  notStarted: '语音启动失败：',
  notRecognised: '语音识别失败：',
  nothing: '未识别到内容，请重新录入',
};

/** A sentence, spoken while a key is held or typed, and what `use` makes of it. */
export function useSpeech(use: (text: string) => Promise<unknown>) {
  const [{ voiceStatus }, setVoice] = useState<Voice>(silence);
  const [text, setText] = usePersistedState('sentence', '');
  const [failed, setFailed] = useState<Error>();
  const latest = useRef(use);
  latest.current = use;
  const held = useRef(false);
  const micGranted = useRef(false);

  const [talk] = useState(() => {
    const show = (change: Partial<Voice>) => {
      setVoice((before) => ({ ...before, ...change }));
      if (change.recognisedText !== undefined) setText(change.recognisedText);
    };
    return pushToTalk({
      createRecogniser: (events) => createSpeechRecogniser(events, 'zh-CN'),
      micGranted: () => micGranted.current,
      show,
      fail: (text) => ToastUtils.show(text),
      words,
      async use(text) {
        show({ voiceStatus: 'parsing' });
        setFailed(undefined);
        try {
          await latest.current(text);
          return 'done';
        } catch (error) {
          setFailed(asError(error));
          return 'error';
        }
      },
    });
  });
  useEffect(() => talk.close, [talk]);

  return {
    voiceStatus,
    /** What was heard or typed. */
    text,
    setText(typed: string) {
      setVoice(silence);
      setText(typed);
    },
    failed,
    /** Nothing where this phone can't turn speech into text: people type then. */
    hold: canRecogniseSpeech()
      ? async () => {
          held.current = true;
          micGranted.current ||= await requestMicrophonePermission();
          // The finger may be gone by the time that the question for the microphone is answered.
          if (held.current) await talk.press();
        }
      : undefined,
    letGo() {
      held.current = false;
      talk.release();
    },
    read: (text: string) => talk.take(text),
  };
}
export type Speech = ReturnType<typeof useSpeech>;
