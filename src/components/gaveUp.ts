/** What sending answers when the person has thought better of it: nothing went out, and nothing follows. */
export const GAVE_UP = new Error('gave up');
