/*
 * Gives forms and filters a row that shows the chosen tags and opens a sheet to change them.
 * `tagField` makes the row, whose `open` waits for `pickTags`, which shows `TagSheet`. The sheet
 * keeps its own selection, so the draft changes only after the key at the bottom has answered;
 * closing the sheet answers nothing.
 */
import { useState } from 'react';
import { Bones, RetryRow } from '@/components/EmptyView';
import type { NamedField } from '@/components/form/fields';
import { NorBtn } from '@/components/NorBtn';
import { type OverlayProps, show } from '@/components/overlay/overlay';
import { Sheet } from '@/components/overlay/Sheet';
import { useLoad } from '@/components/useLoad';
import { CrmApi } from '../api';
import type { Tag } from '../records';
import { toggleTag } from './tags';

interface TagOptions {
  title?: string;
  value?: Tag[];
  /** Any number of every group, as in a filter. */
  free?: boolean;
}

/** Lets the user choose tags, group by group. */
const pickTags = (options: TagOptions = {}) => show<Tag[]>((props) => <TagSheet {...options} {...props} />);

const TagSheet = ({ visible, answer, title = '选择标签', value = [], free }: TagOptions & OverlayProps<Tag[]>) => {
  // The groups load apart from the selection: until they are there the sheet shows bones, or after
  // a failure a row to try again.
  const { data: groups, failed, loading, reload } = useLoad(() => CrmApi.tagGroupList());
  // Starts from the draft's tags. One that no loaded group lists has no button, yet it counts in
  // the footer's number.
  const [chosen, setChosen] = useState(value);
  return (
    <Sheet
      visible={visible}
      title={title}
      onClose={() => answer()}
      footer={<NorBtn text={`选好了 ${chosen.length}`} onPress={() => answer(chosen)} className="min-h-12" />}
    >
      <div className="flex flex-col gap-4 px-4 pb-2">
        {groups?.map((group) => (
          <section key={group.id ?? group.groupName}>
            <h3 className="type-13 text-soft">
              {group.groupName}
              {!free && (group.isMultiple === false ? '（单选）' : '（多选）')}
            </h3>
            <div className="mt-1 flex flex-wrap gap-2">
              {group.tagList?.map((tag) => {
                // Tags are matched by name, not by id, so a tag of the same name in two groups
                // shows as chosen in both.
                const isChosen = chosen.some(({ name }) => name === tag.name);
                return (
                  <button
                    key={tag.id}
                    type="button"
                    aria-pressed={isChosen}
                    onClick={() => setChosen(toggleTag(chosen, tag, free ? undefined : group))}
                    className={`type-15 min-h-11 rounded-m px-4 ${isChosen ? 'bg-picked font-semibold text-link ring-2 ring-select' : 'bg-page'}`}
                  >
                    {tag.name}
                  </button>
                );
              })}
            </div>
          </section>
        ))}
        {!groups && (failed && !loading ? <RetryRow error={failed} onRetry={reload} /> : <Bones count={3} />)}
      </div>
    </Sheet>
  );
};

/** The row of a form or of a filter that holds tags. */
export const tagField = <Name extends string>(
  name: Name,
  { free, label = '标签' }: { free?: boolean; label?: string } = {},
): NamedField<Name, 'link'> => ({
  name,
  label,
  kind: 'link',
  // An empty list joins to an empty string, which becomes undefined, so it reads the same as no
  // list.
  text: (draft) => (draft[name] as Tag[] | undefined)?.map((tag) => tag.name).join('、') || undefined,
  async open(draft, set) {
    const picked = await pickTags({ title: `选择${label}`, value: draft[name], free });
    // An empty array is truthy: taking away every tag is stored, and only giving up leaves the
    // draft as it was.
    if (picked) set(picked);
  },
});
