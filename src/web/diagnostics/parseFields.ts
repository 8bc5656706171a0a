/** The form's fields and the words that announce them, the preferred one first. */
const keywords = [
  ['title', ['标题', '主题', '题目']],
  ['content', ['内容']],
  ['remark', ['备注', '补充', '说明']],
] as const;

export type SpokenForm = Record<(typeof keywords)[number][0], string>;

const separators = '[,，:：。;；、\\s]+';
const ends = new RegExp(`^${separators}|${separators}$`, 'g');

/** Splits a spoken text into the form's fields: each runs from its keyword to the next field's. */
export function parseFields(text: string): Partial<SpokenForm> {
  const found = keywords
    .flatMap(([field, words]) => {
      const word = words.find((each) => text.includes(each));
      return word ? { field, at: text.indexOf(word), from: text.indexOf(word) + word.length } : [];
    })
    .sort((a, b) => a.at - b.at);
  const values = found.map(({ field, from }, index) => [
    field,
    text.slice(from, found[index + 1]?.at).replace(ends, ''),
  ]);
  return Object.fromEntries(values.filter(([, value]) => value));
}
