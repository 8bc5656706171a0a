import type { LineFault } from '@/components/form/faults';
import type { PickedPerson } from '@/utils/people';
import type { LiaisonReply } from './api';

/** A reply while it is written. Whoever does the work is one thing there, and two fields on the way. */
export interface ReplyDraft extends Partial<LiaisonReply> {
  person?: PickedPerson;
}

/** Replies of a sheet name their type in a field of its own. */
export const toDraft = ({ demandTypeValue, ...reply }: LiaisonReply): ReplyDraft => ({
  ...reply,
  demandTypeValue,
  demandType: demandTypeValue ?? reply.demandType,
  person: reply.assignToId ? { id: reply.assignToId, realName: reply.assignToName } : undefined,
});

/** Hours such as "08" go out as figures are written. */
export const toReply = ({ person, workTime, ...reply }: ReplyDraft) =>
  ({
    ...reply,
    workTime: String(workTime).replace(/^0+(?=\d)/, ''),
    assignToId: person!.id,
    assignToName: person!.realName,
  }) as LiaisonReply;

/** What two answers have to agree on to be the same one. */
const contentOf = (replies: readonly ReplyDraft[]) =>
  JSON.stringify(
    replies.map(({ demandName, demandType, replyComments, workTimeString, workTime, person }) => [
      demandName,
      demandType,
      replyComments,
      workTimeString,
      Number(workTime),
      person?.id,
    ]),
  );

/** Whether sending `replies` would undo what a colleague wrote since `known` was read. */
export const undoes = (replies: ReplyDraft[], known: ReplyDraft[], now: ReplyDraft[]) =>
  ![known, replies].map(contentOf).includes(contentOf(now));

/** What each reply needs, in the order in which it is asked for. */
const needs: [name: keyof ReplyDraft, text: string][] = [
  ['demandName', '请输入问题名称'],
  ['demandType', '请选择问题类型'],
  ['replyComments', '请输入答复意见'],
  ['workTimeString', '请输入预计工期'],
  ['person', '请选择指派人员'],
  ['workTime', '请输入预计工时'],
];

/** The first thing that is missing in the replies. No hours at all count as missing; the type 0 is a type. */
export function missingIn(replies: readonly ReplyDraft[]): LineFault | undefined {
  for (const [line, reply] of replies.entries()) {
    const missing = needs.find(([name]) => {
      const value = name === 'person' ? reply.person?.realName : reply[name];
      return value === undefined || value === null || value === '' || (name === 'workTime' && Number(value) === 0);
    });
    if (missing) return { line, cell: missing[0], text: `技术答复-${line + 1}${missing[1]}` };
  }
}
