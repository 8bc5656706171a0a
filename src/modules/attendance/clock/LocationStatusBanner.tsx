import { LoaderCircle } from 'lucide-react';
import { translate } from '@/translations';

const texts = {
  locating: ['attendance.locate_ing_tips', 'attendance.first_location_wait_tips'],
  refining: ['attendance.location_found_tips', 'attendance.confirming_attendance_range_tips'],
  failed: ['attendance.location_failed_tips', 'attendance.location_retry_tips'],
} as const;

interface LocationStatusBannerProps {
  stage?: keyof typeof texts;
  onRetry?: () => void;
}

/** How far the search for the position has come, with another try when it failed. */
export const LocationStatusBanner = ({ stage = 'locating', onRetry }: LocationStatusBannerProps) => {
  const [title, detail] = (texts[stage] ?? texts.locating).map((key) => translate(key));
  const failed = stage === 'failed';
  return (
    <div
      aria-live="polite"
      {...(!failed && { role: 'progressbar', 'aria-label': `${title}，${detail}` })}
      className="flex min-h-16 flex-none flex-wrap items-center gap-x-3 gap-y-1 bg-picked px-4 py-2"
    >
      {!failed && <LoaderCircle className="box-20 animate-spin text-select" strokeWidth={1.9} />}
      <span className="flex-1 basis-[9em]">
        <strong className="type-15 block font-semibold text-link">{title}</strong>
        <span className="type-13 text-soft">{detail}</span>
      </span>
      {failed && onRetry && (
        <button type="button" onClick={onRetry} className="type-15 min-h-11 min-w-16 font-semibold text-link">
          {translate('attendance.retry_location')}
        </button>
      )}
    </div>
  );
};
