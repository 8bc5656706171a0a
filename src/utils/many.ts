/** What may be several: some back ends send a single one as it is, and none of them as nothing or as an empty text. */
export const many = <Entry>(entries: Entry | Entry[] | null | undefined): Entry[] =>
  Array.isArray(entries) ? entries : entries === null || entries === undefined || entries === '' ? [] : [entries];
