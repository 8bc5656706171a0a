/*
 * Turns the codes and times of applications into what lists, cards and the approval path show.
 * states speaks for an application as a whole, stepStates for a single step, and their words
 * differ in kind: those in states are finished text, those in stepStates are keys that stepsOf
 * translates. Both maps are partial, so whoever reads them must cope with an unknown code.
 */
import type { ApprovalStep } from '@/components/ApprovalSteps';
import type { Tone } from '@/components/Status';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { momentWords } from '@/utils/momentWords';
import type { Application, AuditStep, FullApplication } from '../api';
import { PASSED, REFUSED, WAITING } from '../states';

/** Where an application stands. Any other code says nothing. */
export const states: Partial<Record<number, readonly [tone: Tone, word: string]>> = {
  [WAITING]: ['waiting', '待审批'],
  [PASSED]: ['done', '已通过'],
  [REFUSED]: ['refused', '不通过'],
  3: ['waiting', '作废待审批'],
  4: ['withdrawn', '已作废'],
};

/**
 * "12:00:00" becomes "12:00"; a missing time becomes "--", so a range keeps its shape.
 */
const hours = (time?: string) => time?.slice(0, 5) ?? '--';
export const hoursWords = ({ dinnerStartTime, dinnerEndTime }: Application) =>
  `${hours(dinnerStartTime)} ~ ${hours(dinnerEndTime)}`;
/** "3月9日 周二 12:00 ~ 13:30". */
export const timeWords = (application: Application) =>
  [DateUtils.dayWords(application.dinnerDate), DateUtils.weekday(application.dinnerDate), hoursWords(application)]
    .filter(Boolean)
    .join(' ');

const stepStates: Partial<Record<number, readonly [tone: Tone, word: string]>> = {
  0: ['waiting', 'attendance.wait_approval_segment'],
  1: ['done', 'attendance.have_agreed'],
  2: ['refused', 'attendance.not_agreed'],
  3: ['waiting', 'attendance.invalid_pending_approval'],
};
/**
 * Looks at the code and not at the tone: a step with code 3 has the waiting tone too, but doesn't
 * hold back those after it.
 */
const waits = ({ auditStatus }: AuditStep) => auditStatus === WAITING;

/** The path of an approval; the applicant's own step stands first. */
export function stepsOf(application: FullApplication): ApprovalStep[] {
  const steps = application.cafeteriaApplicationAuditDetailOutputs ?? [];
  return [
    {
      name: application.operatorName,
      image: application.operatorImgUrl,
      state: 'done',
      word: translate('attendance.auditUserName_apply'),
      when: momentWords(application.createTime),
    },
    ...steps.map((step, place): ApprovalStep => {
      const [state, word = ''] = stepStates[step.auditStatus] ?? [];
      // For codes 0, 1, 0 the last step finds the 0 before it and counts as later, while the first
      // has nobody before it and is the one waited for. A decided step keeps its tone wherever it
      // stands.
      const isLater = state === 'waiting' && steps.slice(0, place).some(waits);
      return {
        name: step.auditUserName,
        image: step.imageUrl,
        // Before it is somebody's turn, nobody waits for them.
        state: isLater ? undefined : state,
        word: translate(word),
        when: momentWords(step.auditDate),
        opinion: step.auditIdea,
      };
    }),
  ];
}
