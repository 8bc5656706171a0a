/*
 * Shows the box for the sentence, with its state below it and a button that fills the form. Speech
 * and typing share one text, held by the `speech` object from the page; this component keeps no
 * state of its own. Enter and the button both hand the text to `read`, under the same condition.
 */
import { Mic } from 'lucide-react';
import { useFailure } from '@/components/EmptyView';
import { NorBtn } from '@/components/NorBtn';
import type { VoiceStatus } from '@/components/sound/pushToTalk';
import type { Speech } from './useSpeech';

/**
 * Also stands in the invisible copy while the text is empty, so the box is high enough for the
 * placeholder's example.
 */
const EXAMPLE = '明天三点和陈志远开会';

/**
 * Statuses without an entry give no words, and the status line hides while it is empty. An error
 * gets its words from useFailure instead.
 */
const states: Partial<Record<VoiceStatus, string>> = {
  listening: '正在听，松手结束',
  recognizing: '正在识别…',
  parsing: '正在填写…',
  done: '已填到下面，请核对',
};

/** The sentence from which the form fills itself in: what was heard, or what somebody types. */
export const Sentence = ({ speech }: { speech: Speech }) => {
  const { voiceStatus, text, setText, failed, read, hold } = speech;
  const { words } = useFailure(failed);
  // Blank text can't be read, nor can anything while listening, recognizing or parsing is under
  // way. As 'done' is not listed either, the button is gone once the form has been filled.
  const mayRead = text.trim() && ['idle', 'error'].includes(voiceStatus);
  return (
    <section className="flex flex-none flex-col gap-2 rounded-l bg-picked px-4 py-3">
      <label className="flex gap-2">
        <Mic aria-hidden className="box-20 mt-0.5 flex-none text-link" />
        {/* The text itself gives the box its height. */}
        <span className="type-15 relative min-w-0 flex-1">
          <span aria-hidden className="invisible block min-h-[1lh] wrap-anywhere whitespace-pre-wrap">
            {`${text || EXAMPLE} `}
          </span>
          <textarea
            aria-label="用一句话说日程"
            placeholder={`${hold ? '说或写' : '写'}一句：${EXAMPLE}`}
            value={text}
            readOnly={['listening', 'recognizing', 'parsing'].includes(voiceStatus)}
            onChange={({ target }) => setText(target.value)}
            enterKeyHint="done"
            onKeyDown={(event) => {
              // The Enter that ends the choice of a Chinese word belongs to the keyboard.
              if (event.key !== 'Enter' || event.nativeEvent.isComposing) return;
              // Comes before the check, so Enter adds no line break even when there is nothing to
              // read.
              event.preventDefault();
              if (mayRead) void read(text);
            }}
            className="absolute inset-0 size-full resize-none overflow-hidden bg-transparent wrap-anywhere outline-none placeholder:text-mute"
          />
        </span>
      </label>
      <div role="status" className="type-13 text-soft empty:hidden">
        {failed && voiceStatus === 'error' ? `没有填成：${words}` : states[voiceStatus]}
      </div>
      {mayRead && <NorBtn look="light" text="填到表单" onPress={() => read(text)} className="self-end" />}
    </section>
  );
};
