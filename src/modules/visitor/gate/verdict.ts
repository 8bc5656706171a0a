import { many } from '@/utils/many';
import type { GateVerdict, VisitorRecordMember } from '../api';
import { isKnown } from '../parts/Visitors';

/**
 * What the guard has to do: let the visitors in, photograph identity cards first, or turn them back. Cards are missing
 * unless the server says that none is.
 */
export function verdictOf(item?: GateVerdict | null): 'pass' | 'cards' | 'refused' {
  if (!item) return 'pass';
  if (item.visitorRecordMembers !== null) return 'cards';
  return item.isPass === false ? 'refused' : 'pass';
}

/** The visitors whose identity cards can be added right away: those of whom the server said which entry is theirs. */
export const cardsToAdd = (members?: GateVerdict['visitorRecordMembers']) =>
  many(members).filter(
    (member): member is VisitorRecordMember => !!member.id && !!member.visitorRecordGuid && !isKnown(member),
  );
