/*
 * Reports work that has no order yet, in one of two shapes: several people on one task, or one
 * person on several tasks. `hasSeveral` tells the shapes apart and switches the groups, the checks
 * and the way of sending, while `isMixed` spots the combination that isn't allowed. `takeTasks`
 * and `takePeople` turn such a mix down as it is picked, and `check` tests for it again before
 * sending. Several tasks go out in one request each, a single task in one request for all its
 * people.
 */
import type { Field, FieldGroup } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { ask, askText, wordsSent } from '@/components/overlay/dialogs';
import { PGEventNames } from '@/events/pg';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import { PGApiService } from '../api';
import { proTypes, wordOf } from '../parts/codes';
import { approverField, isRegular, jobTypeField, nameField, temporaryFields } from '../parts/order';
import { quantityKind } from '../parts/quantity';
import { headCountFault, peopleField, reportersOf, type Worker } from '../parts/team';
import { emptyTeamReport, idleWorker, workersGroup } from '../parts/teamReport';
import { type DirectDraft, directReport, fillAll, hasSeveral, isMixed, MODE, type TaskWork, withTasks } from './direct';
import { openReports } from './openReports';
import { contentFields, natureField } from './reportFields';
import { sendEach } from './sendEach';
import { spanFault, spanFields } from './spanFields';

/** A press on a name takes over that person's quantity for everybody. */
async function fillLike({ realName, workNumberOrTime }: Worker, people: Worker[]) {
  // Without a figure there is nothing to copy, so it ends in a toast before any question is asked.
  if (!workNumberOrTime) return void ToastUtils.show(told`${realName}未填报工数`, 1);
  const agreed = await ask(told`按${realName}的报工数填给所有人`, {
    fact: `每人 ${workNumberOrTime}`,
    yes: '一键填报',
    no: '先不填',
  });
  // A no gives undefined, as a missing figure does, in place of a new list of people.
  return agreed ? fillAll(people, workNumberOrTime) : undefined;
}

async function askNumber(people: Worker[]) {
  // Stops before the dialog, since a number would have nobody to go to.
  if (!people.length) return void ToastUtils.show('请先添加人员', 1);
  const number = await askText('给所有人填同一个报工数', {
    keyboard: 'decimal',
    max: 10,
    required: '未填报工数',
    yes: '一键填报',
    no: '先不填',
  });
  wordsSent(number);
  return number;
}

/** What would mix people and tasks is refused, and the form stays as it was. */
const keepMode = (changed: Partial<DirectDraft>, draft: DirectDraft): Partial<DirectDraft> | undefined => {
  // The change is laid over the draft first, because the draft still holds the old lists. With two
  // people and one task in it, picking a second task makes the mix.
  if (!isMixed({ ...draft, ...changed })) return undefined;
  ToastUtils.show(MODE, 1);
  // Both lists come from the old draft. Returning nothing would leave the refused pick in the
  // form.
  const { groupPropleList, selectedTaskArr } = draft;
  return { groupPropleList, selectedTaskArr };
};
/**
 * Undefined from `keepMode` means that the pick is allowed, and only then does `withTasks` work
 * out what else changes with the tasks.
 */
const takeTasks = (selectedTaskArr: TaskWork[], draft: DirectDraft) =>
  keepMode({ selectedTaskArr }, draft) ?? withTasks(selectedTaskArr, draft);
/**
 * Nothing else hangs on the people, so an allowed pick adds an empty change.
 */
const takePeople = (groupPropleList: Worker[], draft: DirectDraft) => keepMode({ groupPropleList }, draft) ?? {};

const one = (draft: DirectDraft) => !hasSeveral(draft);

/**
 * Tasks are edited in two places, the picker and the rows with a quantity for each task, and
 * people in two groups of which one shows at a time. Each place has to name its `also`, or a mix
 * could get in there.
 */
const groups: FieldGroup<DirectDraft>[] = [
  { title: '工作时间', boxes: true, fields: spanFields },
  {
    fields: [
      jobTypeField([0, 1]),
      {
        name: 'selectedTaskArr',
        label: '产品任务',
        required: '请选择任务',
        when: isRegular,
        also: takeTasks,
        ...pickedOn('PGProTaskTreeList', {
          params: ({ selectedTaskArr }: DirectDraft) => ({ isMutil: true, selectedTaskMap: selectedTaskArr }),
          // One task shows its name, three show as 3 项.
          text: (tasks) => (tasks.length > 1 ? `${tasks.length} 项` : tasks[0]?.proName),
        }),
      },
      ...temporaryFields,
      { ...nameField, when: one } as typeof nameField,
      natureField(),
    ],
  },
  {
    title: '各任务报工',
    when: hasSeveral,
    fields: [
      {
        name: 'selectedTaskArr',
        label: '各任务报工',
        kind: 'rows',
        also: takeTasks,
        line: ({ proName, proType }) => ({ title: proName, note: wordOf(proTypes, proType) }),
        columns: [
          { name: 'workNumberOrTime', label: '报工', kind: ({ proType }) => quantityKind(proType), required: true },
        ],
      },
    ],
  },
  {
    ...workersGroup<DirectDraft>({
      people: { also: takePeople, press: fillLike },
      over: [
        {
          name: 'fillNumber',
          label: '一键填报',
          kind: 'link',
          placeholder: '所有人填同一个数',
          // With `isAve` one quantity is shared among all, so there is no figure for each person
          // to fill in.
          when: ({ isAve }) => !isAve,
          // Stays empty even after a fill, so that the placeholder remains; the figure is to be
          // read in the people's own lines.
          text: () => undefined,
          open: async ({ groupPropleList }, set) => {
            const number = await askNumber(groupPropleList);
            // Without a number nothing is set, and the people keep their figures.
            if (number) set(number);
          },
          // This is where the number takes effect: it replaces the figures of everybody in the
          // list.
          also: (number, { groupPropleList }) => ({ groupPropleList: fillAll(groupPropleList, number) }),
        },
      ],
    }),
    when: one,
  },
  { title: '工作人员', when: hasSeveral, fields: [{ ...peopleField, also: takePeople } as Field<DirectDraft>] },
  { title: '报工内容', fields: contentFields() as Field<DirectDraft>[] },
  { fields: [approverField] },
];

/**
 * Spreading `false` adds nothing, so with several tasks the head count and idle workers aren't
 * looked at. The quantities then belong to the tasks, whose rows require them.
 */
const check = (draft: DirectDraft) => ({
  ...spanFault(draft),
  ...(isMixed(draft) && { groupPropleList: MODE }),
  ...(one(draft) && { ...headCountFault(draft), ...idleWorker(draft) }),
});

/** Reporting work that was never handed out: of several people on one task, or of one person on several. */
export default function PGReportingWorkAddDirectly() {
  return (
    <RecordForm<DirectDraft>
      initial={{ ...emptyTeamReport, jobType: 0, urlPictures: [] }}
      groups={groups}
      check={check}
      submitText="提交报工"
      sendParts={(draft, patch) =>
        hasSeveral(draft)
          ? sendEach(draft.selectedTaskArr, {
              name: ({ proName }) => proName,
              // The second argument narrows the report to one task; people, times and content come
              // from the shared draft.
              send: (task) => PGApiService.DispatchWorkData(directReport(draft, task)),
              // Goes through `withTasks`, as a pick does, so that whatever depends on the tasks
              // follows the shorter or changed list.
              keep: (rest) => patch(withTasks(rest, draft)),
            })
          : PGApiService.DispatchWorkData(directReport(draft))
      }
      done={{
        toast: '报工成功',
        emit: PGEventNames.WORK_ADDED,
        // This form passes no `onChange` that would note when it was filled in, so the list opens
        // by the end of the span.
        list: (draft) => openReports(reportersOf(draft), draft.endWorkDate),
      }}
    />
  );
}
