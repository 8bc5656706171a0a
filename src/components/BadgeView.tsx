/** A count in red; three dots above 99, nothing for 0. */
export const BadgeView = ({ badge, className = '' }: { badge?: number; className?: string }) =>
  badge && badge > 0 ? (
    <span
      className={`inline-grid h-[18px] min-w-[18px] place-items-center rounded-full bg-alert px-1 text-[12px] leading-none font-semibold text-white ${className}`}
    >
      {badge > 99 ? '···' : badge}
    </span>
  ) : null;
