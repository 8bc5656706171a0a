/*
 * Shows one attendance anomaly as a person line, with department and dates as the note and the
 * kind and number of days beside it.
 */
import { PersonLine } from '@/components/PersonLine';
import { getAvatarUrl } from '../../parts/avatar';
import type { Anomaly } from './api';

/** Somebody who was missing, late or gone early, and how often. */
export const AnomalyRow = ({ anomaly }: { anomaly: Anomaly }) => {
  const { faceImgUrl, personName = '', statusType, department, days, dateRange } = anomaly;
  // An empty department or date range is left out together with its separator; unknown days read
  // "--", while 0 stays 0.
  return (
    <PersonLine
      name={personName}
      url={getAvatarUrl(faceImgUrl)}
      note={[department, dateRange].filter(Boolean).join(' · ')}
    >
      <span className="type-15">
        {statusType} <b className="font-semibold">{days ?? '--'}天</b>
      </span>
    </PersonLine>
  );
};
