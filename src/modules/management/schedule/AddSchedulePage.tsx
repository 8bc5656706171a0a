/*
 * Shows one form for a new appointment and for changing an existing one, depending on whether the
 * route brings a schedule. An existing one is fetched again with scheduleNow before draftOf turns
 * it into the draft, because the copy from the route may be out of date. A spoken or typed
 * sentence goes through useSpeech to readSentence, and its result is patched into that same draft.
 * On saving, bodyOf turns the draft back into what is sent, and draft.stored decides between
 * editing and creating.
 */
import { useRef } from 'react';
import { refusal, taken } from '@/api/ApiException';
import { Remark } from '@/components/claims/Remark';
import type { Field } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import type { Patch } from '@/components/form/turns';
import { HeldKey } from '@/components/sound/HeldKey';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import dayjs from '@/utils/dayjs';
import { getCurrentOperatorId, ScheduleApi, scheduleNow } from './api';
import { bodyOf, draftOf, endDayAfter, endDayOfWhole, endsTooEarly, type ScheduleDraft, withOwn } from './draft';
import { Sentence } from './Sentence';
import { eventTypes, idOf, isLocked, reminders, typeOf } from './schedule';
import { readSentence } from './spoken';
import { useSpeech } from './useSpeech';

/** What is to be said of the names that don't say who is meant, right under the people. */
const unclearNames = (name: 'unclearMembers' | 'unclearVisible'): Field<ScheduleDraft> => ({
  name,
  label: '',
  kind: 'custom',
  // A missing list and an empty one both hide the remarks. The people fields below set their list
  // to [] through `also`, so choosing somebody by hand takes the remarks away.
  when: (draft) => draft[name]?.length,
  // The count picks the words: 0 bearers means the address book lacks the name, while 2 means that
  // two people share it. Either way the person has to choose.
  draw: (draft) => (
    <div className="flex flex-col gap-1 py-2">
      {draft[name]?.map(({ name, bearers }) => (
        <Remark key={name} tone="lacks">
          {bearers ? `有 ${bearers} 位“${name}”` : `通讯录里没有“${name}”`}，请自己选
        </Remark>
      ))}
    </div>
  ),
});

/** When it is, is one thing. */
const timeNames = ['day', 'start', 'end', 'endDay', 'wholeDay'] as const;

/** An appointment, new or to be changed. It fills itself in from a sentence. */
export default function AddSchedulePage() {
  const { schedule } = useScreen<'AddSchedulePage'>().params;
  useHeader({ title: schedule ? '编辑日程' : '新日程' });
  // Holds the latest draft and patch, which exist only inside RecordForm. The `top` callback
  // refills it whenever it runs, so a sentence that is finished later is read against what the
  // form holds by then. It has to have run once before the speech callback, which relies on the
  // value being there.
  const form = useRef<{ draft: ScheduleDraft; patch: Patch<ScheduleDraft> }>(undefined);
  const speech = useSpeech((text) => {
    const { draft, patch } = form.current!;
    const work = readSentence(text, draft);
    patch(work, 'toRead');
    return work;
  });
  // Without `hold` the key for speaking is left out below, and only the typed sentence remains.
  const { hold, letGo, voiceStatus } = speech;

  // Sends the draft. Whatever it throws rejects the promise that RecordForm gets from `send`.
  async function handleSave(draft: ScheduleDraft) {
    const { stored } = draft;
    // Goes by the appointment loaded into the draft, not by the route's copy, and stops before
    // anything is sent.
    if (stored && isLocked(stored)) throw refusal('日程已锁定，请解锁后再编辑');
    // The operator is added here because bodyOf leaves it out of its result.
    const body = { operatorId: await getCurrentOperatorId(), ...bodyOf(draft) };
    // An edit names the stored id and says nothing of isTop; only a new appointment sends it, as
    // false.
    if (stored) await ScheduleApi.EditBossCalendar({ ...body, id: idOf(stored) });
    else await ScheduleApi.CreateBossCalendar({ ...body, isTop: false });
  }

  return (
    <RecordForm<ScheduleDraft>
      initial={
        schedule ? async () => draftOf(taken(await scheduleNow(schedule), '日程已被删除，或改到了别的日期')) : draftOf()
      }
      changes={!!schedule && [timeNames]}
      top={(draft, patch) => {
        form.current = { draft, patch };
        return <Sentence speech={speech} />;
      }}
      groups={[
        { fields: [{ name: 'title', label: '标题', kind: 'text', required: '请输入日程标题' }] },
        {
          boxes: true,
          fields: [
            {
              name: 'day',
              label: '日期',
              kind: 'date',
              required: '请选择正确的日程时间',
              // It stays as long as it was.
              also: (day: string, before) => {
                // Counts the nights from the old dates and carries them over. From 2027-03-09 to
                // 2027-03-10 is 1 night, so choosing 2027-03-12 moves the end to 2027-03-13.
                const nights = dayjs(before.endDay).diff(before.day, 'day');
                return { endDay: dayjs(day).add(nights, 'day').format('YYYY-MM-DD') };
              },
            },
            {
              name: 'start',
              label: '开始',
              kind: 'time',
              required: '请选择正确的日程时间',
              // A later or earlier start can bring a night back into one day. With 22:00 to 01:00
              // on the next day, a start of 00:30 lies before 01:00, so endDay becomes the first
              // day.
              also: (start: string, before) => endDayAfter({ start }, before),
              when: (draft) => !draft.wholeDay,
            },
            {
              name: 'end',
              label: '结束',
              kind: 'time',
              required: '请选择正确的日程时间',
              // With 22:00 to 01:00 on the next day, an end of 23:00 brings endDay back to the
              // first day. For 10:00 to 11:00 on one day, an end of 09:00 leaves endDay alone, and
              // `check` then reports the end as too early.
              also: (end: string, before) => endDayAfter({ end }, before),
              // For a whole day both times are hidden but stay in the draft; bodyOf sends 00:00
              // and 23:59 in their place.
              when: (draft) => !draft.wholeDay,
            },
            { name: 'endDay', label: '结束日期', kind: 'date', when: ({ day, endDay }) => endDay !== day },
            { name: 'wholeDay', label: '全天', kind: 'switch', also: endDayOfWhole },
            { name: 'addressName', label: '地点', kind: 'text' },
            {
              name: 'eventType',
              label: '类型',
              required: true,
              kind: 'choice',
              look: 'sheet',
              // Adds the stored type if the table lacks it, so that an appointment with such a
              // type still has its own choice to show.
              options: ({ stored }) => withOwn(eventTypes, typeOf(stored ?? {})),
            },
            {
              name: 'reminder',
              label: '提醒',
              required: true,
              kind: 'choice',
              look: 'sheet',
              // Reads the reminder from the stored appointment and not from the current draft, so
              // its choice remains after another one was picked. If 25 minutes are stored and the
              // table has no 25, the list ends with 提前25分钟.
              options: ({ stored }) => {
                const { reminder } = draftOf(stored);
                return withOwn(reminders, { value: reminder, label: `提前${reminder}分钟` });
              },
            },
          ],
        },
        {
          title: '参与人',
          note: ({ members }) => (members.length ? `${members.length} 人` : ''),
          fields: [
            { name: 'members', label: '参与人', kind: 'people', many: true, also: () => ({ unclearMembers: [] }) },
            unclearNames('unclearMembers'),
          ],
        },
        {
          title: '可见人',
          note: ({ visible }) => (visible.length ? `${visible.length} 人` : ''),
          fields: [
            { name: 'visible', label: '可见人', kind: 'people', many: true, also: () => ({ unclearVisible: [] }) },
            unclearNames('unclearVisible'),
          ],
        },
        { title: '日程说明', fields: [{ name: 'notes', label: '日程说明', kind: 'memo' }] },
      ]}
      check={(draft) =>
        endsTooEarly(draft) ? { [draft.wholeDay ? 'endDay' : 'end']: '结束时间必须晚于开始时间' } : undefined
      }
      beside={
        hold && (
          <HeldKey
            text={speech.text ? '按住再说' : '按住说日程'}
            active={voiceStatus === 'listening'}
            onHold={hold}
            onLetGo={letGo}
            onLost={letGo}
          />
        )
      }
      submitText="保存日程"
      send={handleSave}
      done={{
        toast: schedule ? '日程修改成功' : '日程创建成功',
        // Leads to the day in the saved draft, which may differ from the one the appointment had
        // before.
        list: ({ day }) => void push('ScheduleListPage', { day }),
      }}
    />
  );
}
