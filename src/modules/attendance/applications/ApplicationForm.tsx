import type { ApplicationRecord, ApplicationRule } from '@/api/kqRecords';
import { me } from '@/api/me';
import type { FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import type { Kind } from './application';
import { type ApplicationDraft, draftOf, emptyDraft, formOf, periodOf, ruleDraft, ruleOf } from './draft';
import { type Faults, guarantorsNeeded } from './faults';

type Period = { operatorGuid: string; startTime: string; endTime: string };

/** What makes one kind of application different from another. */
export interface ApplicationFormKind {
  kind: Kind;
  /** Asks who approves, who is told, and how many have to vouch. */
  rule: (person: { operatorGuid: string }) => Promise<ApplicationRule | null>;
  /** The length of a period: the server's count, or one's own. */
  count: (period: Period) => Promise<number>;
  add: (form: FormData) => Promise<unknown>;
  /** Where a new application begins. */
  preset: () => Partial<ApplicationDraft> | Promise<Partial<ApplicationDraft>>;
  /** The kind's own cards; those who vouch, approve and are told follow by themselves. */
  groups: FieldGroup<ApplicationDraft>[];
  fault: (draft: ApplicationDraft) => Faults;
  /** The fields that are sent. */
  fields: (draft: ApplicationDraft) => object;
  success: string;
}

/** The form of every attendance application: new, or with the record of an earlier one as its beginning. */
export function ApplicationForm({ of, item }: { of: ApplicationFormKind; item?: ApplicationRecord }) {
  const count = async (draft: ApplicationDraft) => {
    const period = periodOf(draft);
    return period ? of.count({ operatorGuid: draft.operatorGuid, ...period }) : draft.timeLength;
  };
  const open = async (): Promise<ApplicationDraft> => {
    const { userGuid: operatorGuid } = await me();
    const [rule, preset] = await Promise.all([ruleOf(of.rule({ operatorGuid })), of.preset()]);
    const draft = { ...emptyDraft, operatorGuid, ...preset, ...ruleDraft(rule) };
    if (item) return { ...draft, ...draftOf(of.kind, item) };
    // The server counts once more when it takes the application: a failed count keeps nobody from the form.
    return { ...draft, timeLength: await count(draft).catch(() => 0) };
  };
  return (
    <RecordForm<ApplicationDraft>
      initial={open}
      groups={[...of.groups, ...peopleGroups]}
      check={of.fault}
      onChange={(draft, patch, changed) => {
        if (!['date', 'startTime', 'endTime'].includes(changed)) return;
        // A failed count leaves the last one; the server counts once more when it takes the application.
        return count(draft).then((timeLength) => patch({ timeLength }));
      }}
      submitText="提交申请"
      send={(draft) => of.add(formOf(of.fields(draft), draft.pictures))}
      done={{
        list: () => void push('ApplyList', { tab: of.kind }),
        ...(item ? { toast: 'platform.modify_success', close: 2 } : { toast: of.success }),
      }}
    />
  );
}

/** A day and two times of it, with the hours between them; `also` is what the day decides. */
export const hoursGroup = (
  title: string,
  sum: string,
  also?: (date: string, before: ApplicationDraft) => Partial<ApplicationDraft>,
): FieldGroup<ApplicationDraft> => ({
  title,
  boxes: true,
  fields: [
    { name: 'date', label: '日期', kind: 'date', required: true, also },
    { name: 'startTime', label: '开始', kind: 'time', required: true },
    {
      name: 'endTime',
      label: '结束',
      kind: 'time',
      required: true,
      blocked: ({ startTime }) => (startTime ? undefined : 'attendance.select_start_time_first_tips'),
    },
    {
      name: 'timeLength',
      label: sum,
      kind: 'custom',
      draw: ({ timeLength }) => <Sum label={sum} value={timeLength} unit="小时" />,
    },
  ],
});

/** Why, with the pictures that show it. */
export const reasonGroup = (label: string): FieldGroup<ApplicationDraft> => ({
  title: label,
  fields: [
    { name: 'reason', label, kind: 'memo', required: true, max: 200 },
    { name: 'pictures', label: '', kind: 'photos' },
  ],
});

const guarantorGroup = (required: boolean): FieldGroup<ApplicationDraft> => ({
  title: '担保人',
  note: ({ rule }) => `${required ? `至少${guarantorsNeeded(rule)}位` : '选填'}，担保后才会送审`,
  when: ({ rule }) => !!rule.needSupport === required,
  fields: [{ name: 'goodFriends', label: '担保人', kind: 'people', many: true, required }],
});

const peopleGroups: FieldGroup<ApplicationDraft>[] = [
  guarantorGroup(true),
  guarantorGroup(false),
  {
    title: '审批人',
    note: '按顺序审批',
    when: ({ approvers }) => approvers.length,
    fields: [
      { name: 'approvers', label: '审批人', kind: 'people', many: true, ordered: true, readOnly: true },
      {
        name: 'copied',
        label: '抄送人',
        kind: 'people',
        many: true,
        readOnly: true,
        when: ({ copied }) => copied.length,
      },
    ],
  },
];

/** The sum under the times. */
export const Sum = ({ label, note, value, unit }: { label: string; note?: string; value: number; unit: string }) => (
  <p className="type-15 flex flex-wrap items-baseline gap-x-2">
    {label}
    <span className="type-13 flex-1 text-soft">{note}</span>
    {value < 0 ? (
      <span className="text-alert">结束早于开始</span>
    ) : (
      <span>
        <span className="type-22 font-semibold">{value}</span> {unit}
      </span>
    )}
  </p>
);
