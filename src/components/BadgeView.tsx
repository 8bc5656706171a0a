/** A count in red; three dots above 99, nothing for 0. */
export const BadgeView = ({ badge, className = '' }: { badge?: number; className?: string }) =>
  badge && badge > 0 ? (
    <span
      className={`inline-grid h-[calc(18px*var(--grow))] min-w-[calc(18px*var(--grow))] place-items-center rounded-full bg-alert px-1 text-[calc(12px*var(--grow))] leading-none font-semibold whitespace-nowrap text-white ${className}`}
    >
      {badge > 99 ? '···' : badge}
    </span>
  ) : null;
