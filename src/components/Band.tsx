import { ChevronLeft } from 'lucide-react';
import type { ReactNode } from 'react';
import { translate } from '@/translations';
import { IconKey } from './IconKey';

interface BandProps {
  title: string;
  onBack: () => void;
  children?: ReactNode;
}

/**
 * The dark head of a workbench, in place of the usual one, which the screen hides: `useHeader({ hidden: true })`. What is
 * dark below overlaps it: on half pixels a pale line would show between them.
 */
export const Band = ({ title, onBack, children }: BandProps) => (
  <header className="wide sides-0 -mb-px flex-none bg-ink pt-[env(safe-area-inset-top)] text-white">
    <div className="flex min-h-12 items-center">
      <IconKey icon={ChevronLeft} label={translate('platform.back')} onPress={onBack} />
      <h1 className="type-17 px-1 font-semibold">{title}</h1>
    </div>
    {children}
  </header>
);
