/*
 * Draws a sample repair conversation from three pieces of local state: the messages said, the ids
 * of the chosen faults and the photos. The bar at the bottom feeds two of them. Text and voice
 * become bubbles, while a photo goes into the photo card and not into the conversation. The fault
 * rows only toggle ids and say nothing in the conversation, and the entries at the end name the
 * routes of other screens.
 */
import { ClipboardPen, ListTodo, MessageSquareReply, Timer } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { userUtil } from '@/api/session';
import { Card } from '@/components/Card';
import { EntryList } from '@/components/EntryList';
import type { Photo } from '@/components/form/fields';
import { PhotoStrip } from '@/components/form/PhotoStrip';
import { Page } from '@/components/Page';
import { ChoiceRow } from '@/components/pickers/ChoiceRow';
import { VoiceMessage } from '@/components/sound/VoiceMessage';
import { Mine, Theirs } from '../conversation/Bubbles';
import { SayBar } from '../conversation/SayBar';

/**
 * The `id` is what `selectMap` holds, so it has to be unique here; `code` is the row's title and
 * `content` its note.
 */
const faults = [
  { id: 1, code: 'E-07', content: '屏幕不亮，电源灯正常' },
  { id: 2, code: 'E-12', content: '画面闪烁，或有横纹' },
  { id: 3, code: 'E-21', content: '触摸没有反应' },
];

/** A sample of a repair's detail as a conversation; nothing opens it, and what one says stays here. */
export default function MaintenanceInfoDetail() {
  // Holds finished nodes instead of texts, so that a voice message can stand beside plain words.
  // Messages are only appended, which is why their place can serve as key. Place 0 alone carries
  // the speaker's name, or 我 where no user name is known.
  const [said, setSaid] = useState<ReactNode[]>([]);
  // An array of ids in the order they were chosen, in spite of its name.
  const [selectMap, setSelectMap] = useState<number[]>([]);
  // Changed from two sides: the strip hands over a whole new list, the bar adds a single photo.
  const [pictures, setPictures] = useState<Photo[]>([]);
  // Appends to the newest list and not to the one of this render, so two messages said in quick
  // succession both stay.
  const say = async (message: ReactNode) => setSaid((before) => [...before, message]);
  return (
    <>
      <Page>
        <Card>
          <div className="flex flex-col gap-2">
            <Theirs first>你好，车间看板屏的报修已经收到。</Theirs>
            <Theirs>请说说哪里不对，也可以选择故障类型。</Theirs>
            {said.map((message, place) => (
              <Mine key={place} speaker={place ? undefined : { name: userUtil.getUser()?.userName ?? '我' }}>
                {message}
              </Mine>
            ))}
          </div>
        </Card>
        <Card className="overflow-clip pt-4">
          <h2 className="type-17 px-4 pb-2 font-semibold">选择故障类型</h2>
          <div className="divide-y divide-line border-t border-line">
            {faults.map(({ id, code, content }) => {
              // Decides what a press does: with [1, 3] chosen, pressing 3 leaves [1], and pressing
              // 2 gives [1, 3, 2].
              const checked = selectMap.includes(id);
              return (
                <ChoiceRow
                  key={id}
                  many
                  checked={checked}
                  note={content}
                  onPress={() => setSelectMap(checked ? selectMap.filter((other) => other !== id) : [...selectMap, id])}
                >
                  {code}
                </ChoiceRow>
              );
            })}
          </div>
        </Card>
        <Card title="照片">
          <PhotoStrip photos={pictures} onChange={setPictures} />
        </Card>
        <EntryList
          entries={[
            { icon: MessageSquareReply, hue: 'flow', title: '跟进批示', route: 'ReplyBossTask' },
            { icon: ClipboardPen, hue: 'flow', title: '下发批示', route: 'WriteBossTask' },
            { icon: ListTodo, hue: 'flow', title: '批示列表', route: 'BossTaskList' },
            { icon: Timer, hue: 'make', title: '维修计时', route: 'MaintenanceProcessTime' },
          ]}
        />
      </Page>
      <SayBar
        onText={say}
        onVoice={({ file, seconds }) => say(<VoiceMessage src={URL.createObjectURL(file)} seconds={seconds} />)}
        onPhoto={(photo) => setPictures((before) => [...before, photo])}
      />
    </>
  );
}
