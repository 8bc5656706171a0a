/** Words around what a back end tells, whose missing parts stay away: told`删除${name}`. */
export const told = (words: TemplateStringsArray, ...parts: unknown[]) =>
  String.raw({ raw: words }, ...parts.map((part) => part ?? '')).trim();
