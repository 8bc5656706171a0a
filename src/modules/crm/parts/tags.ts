import type { Tag, TagGroup } from '../records';

/**
 * What is chosen after a press on a tag. Tags of one name count as the same, whatever their group; of a group that allows
 * only one, another takes its place.
 */
export function toggleTag(chosen: readonly Tag[], tag: Tag, group?: Pick<TagGroup, 'tagList' | 'isMultiple'>): Tag[] {
  const others = chosen.filter(({ name }) => name !== tag.name);
  if (others.length < chosen.length) return others;
  const only = group?.isMultiple === false ? group.tagList : [];
  const place = chosen.findIndex(({ id }) => only.some((each) => each.id === id));
  return place < 0 ? [...chosen, tag] : chosen.with(place, tag);
}
