import { Search, X } from 'lucide-react';
import { type InputHTMLAttributes, useState } from 'react';
import { translate } from '@/translations';

interface SearchBarProps extends Omit<InputHTMLAttributes<HTMLInputElement>, 'onChange' | 'value'> {
  value: string;
  onChangeText?: (text: string) => void;
  /** The keyboard's search key. */
  onSubmitEditing?: () => void;
  /** The button behind the field, labelled "search"; without it there is none. */
  onCancel?: () => void;
}

/** One line to search with. It reports typing and the search key; what that finds is the screen's to do. */
export const SearchBar = ({ value, onChangeText, onSubmitEditing, onCancel, placeholder, ...rest }: SearchBarProps) => {
  const [focused, setFocused] = useState(false);
  const hint = placeholder || translate('attendance.search_keywords_placehoder');
  return (
    <form
      role="search"
      className="flex flex-none items-center gap-1 px-3 pb-2"
      onSubmit={(event) => {
        event.preventDefault();
        onSubmitEditing?.();
      }}
    >
      <span className="flex min-h-11 min-w-0 flex-1 items-center gap-2 rounded-m bg-card px-3 shadow-card">
        <Search className="box-20 text-mute" strokeWidth={1.9} />
        <input
          {...rest}
          type="search"
          enterKeyHint="search"
          aria-label={hint}
          placeholder={hint}
          value={value}
          onChange={(event) => onChangeText?.(event.target.value)}
          onFocus={(event) => {
            setFocused(true);
            rest.onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            rest.onBlur?.(event);
          }}
          className="type-15 min-w-0 flex-1 bg-transparent py-2 outline-none [&::-webkit-search-cancel-button]:hidden"
        />
        {focused && value && (
          <button
            type="button"
            aria-label="清空"
            onPointerDown={(event) => event.preventDefault()}
            onClick={() => onChangeText?.('')}
            className="-mr-2 grid min-h-11 min-w-8 place-items-center"
          >
            <X className="box-16 text-mute" strokeWidth={1.9} />
          </button>
        )}
      </span>
      {onCancel && (
        <button type="button" onClick={onCancel} className="type-15 min-h-11 px-2 text-link">
          {translate('attendance.search_title')}
        </button>
      )}
    </form>
  );
};
