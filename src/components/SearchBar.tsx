import { Search } from 'lucide-react';
import type { ComponentProps } from 'react';
import { translate } from '@/translations';
import { TextInput } from './TextInput';
import { reloadShown } from './useReloads';

interface SearchBarProps extends Omit<ComponentProps<typeof TextInput>, 'label'> {
  /** The keyboard's search key. What the screen shows is loaded again, also for the same words. */
  onSubmitEditing?: () => void;
}

/** One line to search with. It reports typing and the search key; what that finds is the screen's to do. */
export const SearchBar = ({ onSubmitEditing, placeholder, ...rest }: SearchBarProps) => (
  <form
    role="search"
    className="flex flex-none px-3 pb-2"
    onSubmit={(event) => {
      event.preventDefault();
      onSubmitEditing?.();
      void reloadShown();
    }}
  >
    <TextInput
      {...rest}
      type="search"
      enterKeyHint="search"
      icon={Search}
      label={placeholder || translate('attendance.search_keywords_placehoder')}
      className="type-15 min-h-11 flex-1 bg-card px-3 shadow-card"
    />
  </form>
);
