/** Whether a number as others may read it, "138****6007", can be this one. */
export function mayBe(shown: string | number | null | undefined, phone = '') {
  const parts = String(shown ?? '').split(/[*•x]+/i);
  return parts.length > 1 ? phone.startsWith(parts[0]!) && phone.endsWith(parts.at(-1)!) : parts[0] === phone;
}
