/*
 * Lets users report their own work of today. The screen's params fill a first draft, the field
 * groups edit it, and `todayReport` turns it into the request. A stop of a trip can bring its
 * task, its memo and its photos, which are fetched before the form gets its draft. The note, the
 * check and the request all read that one draft through the helpers of `./workReport`, so they
 * have to agree on its fields.
 */
import type { Trip } from '@/api/trackTypes';
import type { FieldGroup } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { AppConfig } from '@/config/AppConfig';
import { PGEventNames } from '@/events/pg';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { ToastUtils } from '@/utils/toast';
import { PGApiService } from '../api';
import { noteTime } from '../parts/filled';
import type { DispatchedTask } from '../records';
import { contentFields, natureField, ownQuantity } from './reportFields';
import {
  countsAt,
  daysOf,
  emptyReport,
  isSpecial,
  leftWords,
  quantityFault,
  type TodayDraft,
  taskOfStop,
  todayReport,
} from './workReport';

/**
 * The two groups titled 报工内容 exclude each other through `isSpecial`: a special task gets the one
 * with its own message for missing content, and loses the nature of the work.
 */
const groups: FieldGroup<TodayDraft>[] = [
  {
    fields: [
      {
        name: 'selectedTaskItem',
        label: '派工任务',
        required: '请选择派工任务',
        // Another task clears the quantity, as a figure typed for pieces would otherwise pass for
        // hours. Picking the same task again keeps it.
        also: (task, { selectedTaskItem }) => (task.id === selectedTaskItem?.id ? {} : { workTimeOrNumber: undefined }),
        ...pickedOn('PGDispatchTaskTypeList', {
          params: ({ selectedTaskItem }: TodayDraft) => ({ item: selectedTaskItem as DispatchedTask, type: 2 }),
          text: ({ jobName }) => jobName,
        }),
      },
    ],
  },
  {
    title: '报工时间',
    // An empty part is dropped together with its dot.
    note: (draft) => [DateUtils.daysWords(...daysOf(draft)), leftWords(draft)].filter(Boolean).join(' · '),
    boxes: true,
    fields: [
      { name: 'StartTime', label: '开始时间', kind: 'time', required: '请选择开始时间' },
      {
        name: 'EndTime',
        label: '结束时间',
        kind: 'time',
        required: '请选择结束时间',
        blocked: ({ StartTime }) => (StartTime ? undefined : 'attendance.select_start_time_first_tips'),
      },
      ...ownQuantity(),
    ],
  },
  { title: '报工性质', when: (draft) => !isSpecial(draft), fields: [natureField('boxes')] },
  { title: '报工内容', when: (draft) => !isSpecial(draft), fields: contentFields() },
  { title: '报工内容', when: isSpecial, fields: contentFields('请输入报工内容') },
];

/** The photos that somebody took at a stop of their way, as new ones. */
async function photosOf({ imgList }: Trip): Promise<File[]> {
  // `allSettled` keeps one lost photo from costing the others: of five with two failing, three are
  // attached and the toast names 2.
  const taken = await Promise.allSettled(
    (imgList ?? []).map(async ({ filePath }) => {
      const answer = await fetch(AppConfig.PIC_URL + filePath);
      // `fetch` resolves on a 404 as well, and without this the error's body would be attached as
      // a photo.
      if (!answer.ok) throw new Error(filePath);
      return new File([await answer.blob()], filePath.split('/').at(-1) ?? 'photo.jpg', { type: 'image/jpeg' });
    }),
  );
  const photos = taken.flatMap((one) => (one.status === 'fulfilled' ? [one.value] : []));
  if (photos.length < taken.length) ToastUtils.show(`${taken.length - photos.length} 张行程照片没有带过来，请重新添加`);
  return photos;
}

/** Reporting what one has done today on a task, perhaps one that a card or a stop of the way has named. */
export default function PGReportingWorkAdd() {
  const { selectedTaskItem, item, StartTime, EndTime } = useScreen<'PGReportingWorkAdd'>().params;
  // The task of a stop goes before one passed directly, which is used where there is no stop or
  // `taskOfStop` finds nothing. An empty memo becomes undefined.
  const initial: TodayDraft = {
    ...emptyReport,
    StartTime,
    EndTime,
    selectedTaskItem: (item && taskOfStop(item)) ?? selectedTaskItem,
    memo: item?.memo || undefined,
  };
  return (
    <RecordForm<TodayDraft>
      initial={item?.imgList?.length ? async () => ({ ...initial, urlPictures: await photosOf(item) }) : initial}
      groups={groups}
      check={quantityFault}
      onChange={noteTime}
      submitText="提交报工"
      send={(draft) => PGApiService.AddWorkData(todayReport(draft))}
      done={{
        toast: '报工成功',
        emit: PGEventNames.WORK_ADDED,
        // Cut to the day the report counts for, so that the list opens where the new record
        // stands.
        list: (draft) => void push('PGReportingWorkMyRecordsList', { day: countsAt(draft).slice(0, 10) }),
      }}
    />
  );
}
