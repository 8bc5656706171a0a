/*
 * Turns a stage of the position search into a Plate: a turning busy sign while the search goes on,
 * a warm one with an optional retry key once it has failed. PunchKey chooses the stage and hands
 * its small punch key in as children, which both plates show.
 */
import { LoaderCircle, MapPinOff } from 'lucide-react';
import type { ReactNode } from 'react';
import { NorBtn } from '@/components/NorBtn';
import { translate } from '@/translations';
import { Plate } from './Plate';

/**
 * The order within a pair matters: the first key becomes the plate's title, the second its smaller
 * text.
 */
const texts = {
  locating: ['attendance.locate_ing_tips', 'attendance.first_location_wait_tips'],
  refining: ['attendance.location_found_tips', 'attendance.confirming_attendance_range_tips'],
  failed: ['attendance.location_failed_tips', 'attendance.location_retry_tips'],
} as const;

interface LocationStatusBannerProps {
  stage?: keyof typeof texts;
  /**
   * Left out by PunchKey when its key has a label of its own, since such a key looks for the
   * position with every press.
   */
  onRetry?: () => unknown;
  /** What else can be done. */
  children?: ReactNode;
}

/** How far the search for the position has come, with another try when it failed. */
export const LocationStatusBanner = ({ stage = 'locating', onRetry, children }: LocationStatusBannerProps) => {
  const [title, text] = (texts[stage] ?? texts.locating).map((key) => translate(key));
  if (stage !== 'failed')
    return (
      <Plate icon={LoaderCircle} tone="busy" title={title} text={text} turning>
        {children}
      </Plate>
    );
  return (
    <Plate icon={MapPinOff} tone="warm" title={title} text={text}>
      {onRetry && (
        <NorBtn
          look="light"
          text={translate('attendance.retry_location')}
          onPress={onRetry}
          className="flex-[1_0_auto]"
        />
      )}
      {children}
    </Plate>
  );
};
