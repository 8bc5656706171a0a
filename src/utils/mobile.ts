/** A mobile number without the blanks and hyphens of an address book; any other text stays as it is. */
export const mobile = (typed: string) => /^(?:\+?86)?(1[3-9]\d{9})$/.exec(typed.replace(/[\s-]/g, ''))?.[1] ?? typed;
