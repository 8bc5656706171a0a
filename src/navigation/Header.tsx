import { ChevronLeft } from 'lucide-react';
import { translate } from '@/translations';
import type { HeaderOptions } from './useScreen';

const Button = ({ label, icon: Icon, onPress, disabled }: NonNullable<HeaderOptions['left']>) => (
  <button
    type="button"
    aria-label={label}
    disabled={disabled}
    onClick={onPress}
    className="type-15 flex min-h-11 min-w-11 items-center justify-center px-2 text-link active:opacity-40 disabled:text-mute"
  >
    {Icon ? <Icon className="box-24 text-ink" /> : label}
  </button>
);

/** The head of a screen: the way back, the title, and the buttons that the screen sets with `useHeader`. */
export const Header = ({ title, insteadOfTitle, left, right, onBack }: HeaderOptions & { onBack?: () => void }) => {
  const words = translate(insteadOfTitle ?? title ?? '');
  return (
    <header className="flex min-h-12 flex-none flex-wrap items-center justify-end pt-[env(safe-area-inset-top)] pr-2">
      {left ? (
        <Button onPress={onBack} {...left} />
      ) : onBack ? (
        <Button label={translate('platform.back')} icon={ChevronLeft} onPress={onBack} />
      ) : (
        <span className="w-4" />
      )}
      {/* A day in it doesn't wrap in its middle. Large letters keep clear of what follows, and push the buttons below. */}
      <h1
        className={`type-17 my-[calc(4px*(var(--font-scale)-1))] line-clamp-2 flex-1 basis-[4em] px-1 font-semibold wrap-anywhere ${/\d日/.test(words) ? 'break-keep' : ''}`}
      >
        {words}
      </h1>
      <span className="flex flex-wrap justify-end">
        {[right].flat().map((button) => button && <Button key={button.label} {...button} />)}
      </span>
    </header>
  );
};
