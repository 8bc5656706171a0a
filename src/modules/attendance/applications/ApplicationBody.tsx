/*
 * Turns one application into cards: the facts first, then sign-ins, guarantors, approval steps,
 * companions and people copied in, where there are some. The same body serves different kinds, so
 * `kind` decides which facts and titles appear, while `state` decides the stamp and under which
 * label `auditReason` shows. `stepsOf` rebuilds the approval flow from the stored steps, and
 * `Files` draws pictures both for the application and for its guarantors.
 */
import type { AttachedSign, AuditStep, GuarantorEntry, StoredFile } from '@/api/kqRecords';
import { type ApprovalStep, ApprovalSteps } from '@/components/ApprovalSteps';
import { Card } from '@/components/Card';
import { Face } from '@/components/Face';
import { Facts } from '@/components/FormRow';
import { PhotoStrip } from '@/components/form/PhotoStrip';
import { People } from '@/components/People';
import { PersonLine } from '@/components/PersonLine';
import { Status, type Tone } from '@/components/Status';
import { Tile } from '@/components/Tile';
import { wholeDays } from '@/components/wholeDays';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { momentWords } from '@/utils/momentWords';
import {
  type Application,
  asPeople,
  headline,
  isSeen,
  kinds,
  lengthWords,
  overtimeWords,
  periodWords,
  signPlaces,
  signWords,
  states,
} from './application';

/**
 * All that an application says, for whoever looks at it: the applicant, an approver, a guarantor. What it doesn't have
 * stays away.
 */
export const ApplicationBody = ({ application }: { application: Application }) => {
  // These defaults step in for undefined, not for null; `guarantors` is read apart with `??`,
  // which covers both.
  const {
    kind,
    operatorName,
    image,
    state,
    detail,
    signs = [],
    copied = [],
    together = [],
    pictures = [],
  } = application;
  // `states` pairs a translation key with a tone, in that order, the reverse of `words` below.
  const stamp = state && states[state];
  const status = stamp && <Status tone={stamp[1]}>{translate(stamp[0])}</Status>;
  const steps = stepsOf(application);
  const guarantors = application.guarantors ?? [];
  // `detail` is the overtime type for OverWork and the place for other kinds, but Proposal shows
  // no row for it. `auditReason` appears under 审批意见 after a refusal and under 作废原因 while an
  // invalidation waits; in other states it stays out.
  return (
    <>
      <Card>
        {(operatorName || status) && (
          <div className="mb-3">
            {operatorName ? (
              <PersonLine name={operatorName} url={image} sign={<Tile icon={kinds[kind].icon} hue="time" size={20} />}>
                {status}
              </PersonLine>
            ) : (
              status
            )}
          </div>
        )}
        <h2 className="type-28 mb-3 font-semibold break-words">{headline(application)}</h2>
        <Facts
          rows={[
            kind === 'OverWork' && ['类型', overtimeWords(detail)],
            !['Proposal', 'OverWork'].includes(kind) && ['地点', detail],
            ...momentRows(application),
            ['时长', kind === 'DayRecord' ? undefined : lengthWords(kind, application)],
            ['事由', application.reason],
            ['备注', application.memo],
            ['审批意见', state === 'Nopass' ? application.auditReason : undefined],
            ['作废原因', state === 'WaitingInvalid' ? application.auditReason : undefined],
          ]}
        />
        {pictures.length > 0 && (
          <div className="mt-3">
            <Files files={pictures} label="图片" />
          </div>
        )}
      </Card>
      {signs.length > 0 && (
        <Card title="关联签到">
          <SignList signs={signs} />
        </Card>
      )}
      {guarantors.length > 0 && (
        <Card title="担保人">
          <ul className="flex flex-col gap-4">
            {guarantors.map((guarantor, place) => (
              <Guarantor key={guarantor.operatorGuid ?? place} {...guarantor} />
            ))}
          </ul>
        </Card>
      )}
      {steps.length > 0 && (
        <Card title="审批进度">
          <ApprovalSteps steps={steps} />
        </Card>
      )}
      {together.length > 0 && (
        <Card title={kind === 'OverWork' ? '加班人员' : '同行人员'}>
          <People people={asPeople(together)} />
        </Card>
      )}
      {copied.length > 0 && (
        <Card title="抄送人">
          <People people={asPeople(copied)} />
        </Card>
      )}
    </>
  );
};

/**
 * A day record gets its date from `startTime` alone: 2027-03-09 22:00 to 2027-03-10 06:00 is dated
 * the 9th, with 上班 22:00 and 下班 06:00. Other kinds get a single row for the period.
 */
function momentRows(application: Application): (readonly [string, string])[] {
  const { kind, startTime, endTime } = application;
  if (kind !== 'DayRecord') return [['时间', periodWords(application)]];
  // The check matters because `dayjs(undefined)` is the present moment, so a missing clock time
  // would show the current time.
  const clock = (time?: string | null) => (time ? dayjs(time).format('HH:mm') : '');
  return [
    ['日期', startTime ? DateUtils.dayWords(startTime) : ''],
    ['上班', clock(startTime)],
    ['下班', clock(endTime)],
  ];
}

/**
 * Statuses outside these four, and steps without one, get no tone and an empty word.
 */
const words: Partial<Record<string, readonly [state: Tone, word: string]>> = {
  Passed: ['done', 'attendance.have_agreed'],
  Nopass: ['refused', 'attendance.not_agreed'],
  Waiting: ['waiting', 'attendance.wait_approval_segment'],
  WaitingInvalid: ['waiting', 'attendance.invalid_pending_approval'],
};

/** The flow begins with the applicant; without an approver there is none to show. */
function stepsOf({ steps: all = [], operatorName = '', createTime, image, state }: Application): ApprovalStep[] {
  if (!all.length) return [];
  const isOpen = ({ auditStatus }: AuditStep) => auditStatus === 'Waiting';
  // Once it is refused or taken back, nobody's turn comes any more.
  const isClosed = state === 'Nopass' || state === 'Invalid';
  // Dropping the open steps comes before the walk below, so `place` counts in the shortened list:
  // a refused flow of Passed, Nopass, Waiting keeps its first two.
  const steps = isClosed ? all.filter((step) => !isOpen(step)) : all;
  const apply = translate('attendance.auditUserName_apply');
  // The applicant's entry is made from the application itself, put in front of the stored steps,
  // and counts as done from the start.
  return [
    { name: operatorName, image, state: 'done', word: apply, when: momentWords(createTime) },
    ...steps.map((step, place): ApprovalStep => {
      const [tone, word = ''] = words[step.auditStatus ?? ''] ?? [];
      // Somebody before it hasn't answered yet.
      const isLater = state === 'Guarantee' || steps.slice(0, place).some(isOpen);
      // With Passed, Waiting, Waiting the first step is done, the second waiting, and the third
      // gets no state because an open one stands before it; its word stays. While the application
      // is in Guarantee, no step gets a state.
      return {
        name: step.auditUserName,
        image: step.image,
        state: isLater ? undefined : tone,
        word: translate(word),
        when: momentWords(step.auditDate),
        opinion: step.auditIdea,
      };
    }),
  ];
}

/**
 * `isSeen` picks the files before they become photos; `memo` ends up as the photo's type.
 */
const Files = ({ files, label }: { files: StoredFile[]; label: string }) => (
  <PhotoStrip
    label={label}
    photos={files.filter(isSeen).map(({ filePath, memo }) => ({ url: filePath, type: memo }))}
  />
);

/** The field sign-ins that belong to an application. */
export const SignList = ({ signs }: { signs: Omit<AttachedSign, 'guid'>[] }) => (
  <ul className="flex flex-col gap-2">
    {signs.map((sign, place) => (
      <li key={place} className="rounded-m bg-page px-3 py-2">
        <span className="type-15 block break-words">{signPlaces(sign)}</span>
        <span className="type-13 block text-soft">{wholeDays(signWords(sign))}</span>
      </li>
    ))}
  </ul>
);

/**
 * `!!` keeps a length of 0 from being drawn as the text "0", which React does with numbers. An
 * empty remark reads as 尚未担保, whether or not there are files.
 */
const Guarantor = ({ operatorName, operatorHead, remark, fileList, guarantTime }: GuarantorEntry) => (
  <li className="flex gap-3">
    <Face name={operatorName} url={operatorHead} size={32} />
    <div className="min-w-0 flex-1">
      <span className="type-13 block text-soft">{operatorName}</span>
      <span className="type-15 block break-words">{remark || '尚未担保'}</span>
      {!!fileList?.length && (
        <div className="my-2">
          <Files files={fileList} label={`${operatorName ?? '担保人'}的担保材料`} />
        </div>
      )}
      {guarantTime && <time className="type-13 text-mute">{momentWords(guarantTime)}</time>}
    </div>
  </li>
);
