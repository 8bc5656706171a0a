/*
 * Draws the cards for attendance applications and for applications to return to work. An
 * attendance row is first brought into the common application shape, from which the heading and
 * the lines are then built; the other kind reads its own fields directly. Both take their status
 * from the same lookup and end in a `RecordCard`.
 */
import { QrCode, Undo2 } from 'lucide-react';
import type { ApplicationState } from '@/api/KQConstants';
import { Face } from '@/components/Face';
import { IconKey } from '@/components/IconKey';
import { RecordCard } from '@/components/RecordCard';
import type { Tone } from '@/components/Status';
import { Tile } from '@/components/Tile';
import { wholeDays } from '@/components/wholeDays';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { momentWords } from '@/utils/momentWords';
import { isTold } from '@/utils/money';
import { type Application, headline, isKind, kinds, overtimeWords, periodWords, states } from './application';

/**
 * The table holds the translation key first and the tone second; the card wants the tone first, so
 * the pair is turned round here. A missing or unknown state gives undefined, and the card then
 * gets no status.
 */
export const statusOf = (state?: string | null) => {
  const stamp = state ? states[state] : undefined;
  return stamp && ([stamp[1], translate(stamp[0])] as const);
};

interface WorkOrderItemProps {
  /** A row of an approver's or a guarantor's list, or one's own application. */
  item: {
    type?: string;
    operatorName?: string;
    typeName?: string;
    /** The leave type, the kind of overtime, or the place. */
    memoName?: string;
    startTime?: string | null;
    endTime?: string | null;
    timeLength?: number;
    reason?: string;
    auditStatus?: ApplicationState;
    auditReason?: string | null;
    createTime?: string;
  };
  title?: string;
  /** One's own: the kind's sign stands in place of the face. */
  own?: boolean;
  /** In place of the record's own state, such as that of a guarantee. */
  status?: readonly [Tone, string];
  /** Below its own lines, such as what a press asks for first. */
  note?: string;
  onPress?: () => void;
  onCode?: () => void;
}

/** One attendance application of any kind. */
export const WorkOrderItem = ({ item, title, own, status, note, onPress, onCode }: WorkOrderItemProps) => {
  // A missing or unknown type is treated as leave, so the lookup of the icon below always finds an
  // entry.
  const kind = isKind(item.type) ? item.type : 'Proposal';
  // The row calls it `memoName`, while the heading and the lines read `detail`.
  const application = { ...item, kind, detail: item.memoName };
  const tile = <Tile icon={kinds[kind].icon} hue="time" size={own ? 36 : 20} />;
  const name = item.operatorName ?? '';
  // Only another person's field sign-in has the name put before its headline. A given title
  // replaces all of this, and the label of the code button follows whichever heading was chosen.
  const heading = title ?? (kind === 'OutSign' && !own ? name : '') + headline(application);
  const lines = linesOf(application);
  // The approver's words are shown for a refusal only, even if another state carries some. Pushing
  // is harmless, since `linesOf` builds a new array on each call.
  if (item.auditStatus === 'Nopass' && item.auditReason) lines.push(`审批意见：${item.auditReason}`);
  if (note) lines.push(note);
  return (
    <RecordCard
      sign={own ? tile : <Face name={name}>{tile}</Face>}
      title={heading}
      status={status ?? statusOf(item.auditStatus)}
      text={lines.map((line) => (
        <span key={line} className="block">
          {wholeDays(line)}
        </span>
      ))}
      who={own ? undefined : [name, item.typeName].filter(Boolean).join(' · ')}
      when={momentWords(item.createTime)}
      onPress={onPress}
      corner={
        onCode && (
          <IconKey small icon={QrCode} label={`${heading}的当面审批码`} onPress={onCode} className="text-soft" />
        )
      }
    />
  );
};

/** What a card says of its application, line by line. */
function linesOf(application: Application): string[] {
  // Make-up punches and field sign-ins get labelled lines in which a gap is named as not filled
  // in. The remaining kinds are put into a single sentence, where gaps are simply dropped.
  const { kind, detail, startTime, endTime, reason } = application;
  // An empty value is caught before formatting, so a day with only one punch still shows both
  // lines.
  const clock = (value?: string | null) => (value ? DateUtils.format(value, 'HH:mm') : '未填写');
  if (kind === 'DayRecord')
    return [
      `补卡日期：${startTime ? DateUtils.dayWords(startTime) : '未填写'}`,
      `上班时间：${clock(startTime)}`,
      `下班时间：${clock(endTime)}`,
      `申请理由：${reason || '未填写'}`,
    ];
  if (kind === 'OutSign')
    return [
      `补签地点：${detail || '未填写'}`,
      `补签时间：${DateUtils.timeWords(startTime) ?? '未填写'}`,
      `申请理由：${reason || '未填写'}`,
    ];
  // Overtime has its detail put into words and leave omits it; other kinds show it as it is.
  const about = kind === 'OverWork' ? overtimeWords(detail) : kind === 'Proposal' ? '' : detail;
  // Filtering comes before joining, so a missing part leaves no stray comma: with no detail, the
  // line is just the period and the reason.
  return [[about, periodWords(application), reason].filter(Boolean).join('，')];
}

interface WorkReturnAuditItemProps {
  realName?: string;
  createTime?: string;
  returnWorkDate?: string;
  /** 1 for a local return. */
  returnWorkType?: number;
  addressApp?: string;
  returnTransport?: string;
  isOtherSymptom?: boolean;
  isFamilySymptom?: boolean;
  auditStatus?: string;
  onPress?: () => void;
}

/**
 * A missing answer is drawn like a no, in the good colour.
 */
const Symptom = ({ has, yes, no }: { has?: boolean; yes: string; no: string }) => (
  <span
    className={`type-13 rounded-s px-2 py-0.5 font-semibold ${has ? 'bg-alert-pale text-alert' : 'bg-good-pale text-good'}`}
  >
    {translate(has ? yes : no)}
  </span>
);

/** One application to return to work. */
export const WorkReturnAuditItem = (props: WorkReturnAuditItemProps) => {
  const { realName, createTime, returnWorkDate, returnWorkType, addressApp, returnTransport } = props;
  // With no transport the brackets vanish too; with neither part the text is empty.
  const from = [addressApp, returnTransport && `（${returnTransport}）`].filter(Boolean).join('');
  // Where someone comes from and the kind of return appear only if the kind is told. It goes
  // through `Number` before the comparison, so a "1" that arrives as text also counts as local.
  return (
    <RecordCard
      sign={
        <Face name={realName}>
          <Tile icon={Undo2} hue="people" size={20} />
        </Face>
      }
      title={translate('health.someone_return_work', { realName })}
      status={statusOf(props.auditStatus)}
      when={momentWords(createTime)}
      onPress={props.onPress}
      text={
        <>
          <span className="flex flex-wrap gap-x-3">
            <span className="flex-auto">
              {wholeDays(
                `${translate('health.arrive_time')}：${returnWorkDate ? DateUtils.dayWords(returnWorkDate) : '未填写'}`,
              )}
            </span>
            {isTold(returnWorkType) && from}
          </span>
          {isTold(returnWorkType) && (
            <span className="block">
              {translate('health.return_work_type')}：
              {translate(Number(returnWorkType) === 1 ? 'health.local_return_work' : 'health.non_local_return_work')}
            </span>
          )}
          <span className="flex flex-wrap items-center gap-2">
            {translate('health.family_members_condition')}：
            <Symptom
              has={props.isOtherSymptom}
              yes="health.health_is_other_symptom_short"
              no="health.health_is_not_other_symptom_short"
            />
            <Symptom
              has={props.isFamilySymptom}
              yes="health.health_is_family_symptom_short"
              no="health.health_is_not_family_symptom_short"
            />
          </span>
        </>
      }
    />
  );
};
