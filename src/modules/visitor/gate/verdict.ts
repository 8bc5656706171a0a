import type { GateVerdict } from '../api';

/**
 * What the guard has to do: let the visitors in, photograph identity cards first, or turn them back. Cards are missing
 * unless the server says that none is.
 */
export function verdictOf(item?: GateVerdict | null): 'pass' | 'cards' | 'refused' {
  if (!item) return 'pass';
  if (item.visitorRecordMembers !== null) return 'cards';
  return item.isPass === false ? 'refused' : 'pass';
}
