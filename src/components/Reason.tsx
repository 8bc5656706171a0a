import { CircleAlert } from 'lucide-react';
import type { ReactNode } from 'react';

/** Why something isn't accepted, where it stands or over the key that was pressed. */
export const Reason = ({ children, className = '' }: { children: ReactNode; className?: string }) => (
  <p role="alert" className={`type-15 flex gap-1.5 font-semibold text-alert ${className}`}>
    <span className="flex h-[1lh] items-center">
      <CircleAlert className="box-16" strokeWidth={2.2} />
    </span>
    {children}
  </p>
);
