/*
 * Lays out one appointment as it came with the route and loads nothing itself. The helpers from
 * ./schedule turn its fields into words, and the lock decides both the notice and whether the
 * footer with the edit button is there.
 */
import { Lock } from 'lucide-react';
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useScreen } from '@/navigation/useScreen';
import { formatScheduleTime, getMemberNames, isLocked, knownTypeOf, notesOf, placeOf, reminderOf } from './schedule';

/** One appointment to read, and the way to change it unless it is settled. */
export default function ScheduleDetailPage() {
  // The edit button uses `replace`, so the form takes the place of this page, whose schedule would
  // be the old one after a change.
  const { params, replace } = useScreen<'ScheduleDetailPage'>();
  // The appointment may come under either name, and `schedule` wins. With neither, the empty
  // object still lets the page draw, with 未命名日程 as its title.
  const schedule = params.schedule ?? params.item ?? {};
  const { icon: Sign, label } = knownTypeOf(schedule);
  const locked = isLocked(schedule);
  return (
    <Page footer={!locked && <NorBtn text="编辑日程" opens={() => replace('AddSchedulePage', { schedule })} />}>
      <Card>
        <h2 className="type-22 font-semibold wrap-anywhere">{schedule.title || '未命名日程'}</h2>
        <p className="type-13 mt-1 mb-3 flex items-center gap-1 text-soft">
          <Sign aria-hidden className="box-16" />
          {label}
        </p>
        <p className="type-13 mb-4 flex items-start gap-2 rounded-m bg-page px-3 py-2 text-soft">
          {locked && <Lock aria-hidden className="box-16 mt-0.5 flex-none" />}
          {locked ? '已锁定·日程已确定，解锁后才能编辑或删除' : '未锁定'}
        </p>
        <Facts
          rows={[
            ['日程时间', formatScheduleTime(schedule)],
            ['地点', placeOf(schedule) || '无'],
            ['日程说明', notesOf(schedule) || '无'],
            ['参与人', getMemberNames(schedule.memberInfos)],
            ['可见人', getMemberNames(schedule.visibleMemberInfos)],
            ['提醒', reminderOf(schedule).label],
          ]}
        />
      </Card>
    </Page>
  );
}
