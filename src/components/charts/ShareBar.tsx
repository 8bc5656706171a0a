import type { Share } from './Ring';

interface ShareBarProps {
  shares: Share[];
  /** What the full width stands for; without it the shares fill the bar. */
  whole?: number;
  className?: string;
}

/** Shares side by side in one bar; a single one shows progress. */
export const ShareBar = ({ shares, whole = 0, className = 'h-1.5' }: ShareBarProps) => {
  const sum = shares.reduce((total, { value }) => total + value, 0);
  const full = Math.max(whole, sum, 1);
  return (
    <div
      role="img"
      aria-label={shares.map(({ label, value }) => `${label} ${value}`).join('，')}
      className={`flex overflow-hidden rounded-full bg-fill ${className}`}
    >
      {shares.map(({ value, colour }, place) => (
        <span key={place} className={`bg-current ${colour}`} style={{ width: `${(value / full) * 100}%` }} />
      ))}
    </div>
  );
};
