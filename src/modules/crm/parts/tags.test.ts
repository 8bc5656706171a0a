/*
 * Runs `toggleTag` through adding, removing and replacing, and compares the resulting ids in their
 * order.
 */
import { expect, it } from 'vitest';
import { toggleTag } from './tags';

// A stored record tells no more of its tags.
const tag = (id: string, name = id) => ({ id, name });
const tagList = [tag('a1'), tag('a2')];
/**
 * Allows one tag at a time: with `a1` and `b1` chosen, a press on `a2` gives `a2`, `b1`, because
 * the new tag takes the old one's index.
 */
const one = { id: 'g1', tagList, isMultiple: false };
const many = { tagList: [tag('b1'), tag('b2')], isMultiple: true };

it.each([
  ['adds', ['b1'], 'b2', many, ['b1', 'b2']],
  ['adds where the group doesn’t say', ['a1'], 'a2', { tagList }, ['a1', 'a2']],
  ['takes away', ['b1', 'b2'], 'b1', many, ['b2']],
  ['replaces in its place where only one is allowed', ['a1', 'b1'], 'a2', one, ['a2', 'b1']],
  ['leaves such a group without a tag', ['a1', 'b1'], 'a1', one, ['b1']],
  ['adds to a filter whatever the group allows', ['a1'], 'a2', undefined, ['a1', 'a2']],
])('%s', (_, chosen, pressed, group, after) => {
  expect(
    toggleTag(
      chosen.map((id) => tag(id)),
      tag(pressed),
      group,
    ).map(({ id }) => id),
  ).toEqual(after);
});

// The ids `a1` and `b2` differ, so only the shared name can remove the first tag.
it('takes tags of one name for the same', () => {
  expect(toggleTag([tag('a1', '重点'), tag('b1', '急')], tag('b2', '重点'), many).map(({ id }) => id)).toEqual(['b1']);
});
