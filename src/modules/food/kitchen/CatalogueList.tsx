/*
 * Shows the items of a catalogue by category, with buttons to add, edit and remove. ByCategory
 * supplies the rows as props for the list screen, and this component adds the look of a row, the
 * title and the footer. Editing and adding both go through onEdit, while removal runs as a deed of
 * the row.
 */
import { Plus } from 'lucide-react';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import type { RowDeed } from '@/components/list/tab';
import { NorBtn } from '@/components/NorBtn';
import { translate } from '@/translations';
import type { CatalogueItem } from '../api';
import { ByCategory, type Catalogue } from './catalogue';

interface CatalogueListProps<Item extends CatalogueItem> {
  catalogue: Catalogue<Item>;
  /**
   * Shown as it is, so the caller translates it.
   */
  title: string;
  /**
   * A translation key, unlike the title: it is translated here.
   */
  addText: string;
  /** Opens the form, for a new one without an item. */
  onEdit: (item?: Item) => unknown;
  /**
   * Takes a list of ids, though a row only ever sends its own.
   */
  remove: (ids: { args: string[] }) => Promise<unknown>;
  /** Beside the name. */
  note: (item: Item) => string;
}

/** A catalogue to keep up to date. */
export function CatalogueList<Item extends CatalogueItem>(props: CatalogueListProps<Item>) {
  // The row and the footer share onEdit: with an item it edits that one, without any it starts a
  // new one.
  const { catalogue, title, addText, onEdit, remove, note } = props;
  const { Picture } = catalogue;
  // The list hands each row its own deed, which turns a description of sending and toast into the
  // handler for the button.
  const row = (item: Item, deed: RowDeed<Item>) => (
    <div className="flex flex-wrap items-center gap-x-3 gap-y-1 px-3 py-2">
      <Picture url={item.imgUrl} />
      <span className="min-w-0 flex-1 basis-[6em]">
        <span className="type-15 line-clamp-3 font-semibold wrap-anywhere">{item.name}</span>
        <span className="type-13 block text-soft">{note(item)}</span>
      </span>
      <span className="ml-auto flex gap-2">
        <NorBtn text={translate('platform.edit')} look="plain" className="px-3!" opens={() => onEdit(item)} />
        <NorBtn
          text={translate('platform.remove')}
          look="danger"
          className="px-3!"
          onPress={deed({
            // Wraps the single id in the list that remove expects: '5' becomes { args: ['5'] }.
            send: ({ id }) => remove({ args: [id] }),
            toast: 'food.delete_success',
          })}
        />
      </span>
    </div>
  );
  // The rows are spread first, so the props written after them win where both name the same one.
  return (
    <ByCategory catalogue={catalogue}>
      {(rows) => (
        <ListScreen<Item>
          {...rows}
          joined
          head={{ title }}
          row={row}
          empty={<EmptyView title="这个分类还是空的" />}
          footer={
            <NorBtn
              text={translate(addText)}
              icon={<Plus className="box-20" />}
              className="flex-1"
              opens={() => onEdit()}
            />
          }
        />
      )}
    </ByCategory>
  );
}
