import { Status } from '@/components/Status';
import { translate } from '@/translations';
import type { ConfirmConditionRecord } from '../api';
import { FEVER } from '../check/check';

/** What a check found: one mark for each symptom, the fever in red, or the one that says healthy. */
export const SymptomTags = ({ symptom, symptomList }: Pick<ConfirmConditionRecord, 'symptom' | 'symptomList'>) => (
  <span className="flex flex-wrap gap-1.5">
    {symptom === null ? (
      <Status tone="done">{translate('health.body_health')}</Status>
    ) : (
      symptomList?.map(({ id, value }) => (
        <Status key={id} tone={id === FEVER ? 'refused' : 'waiting'}>
          {value}
        </Status>
      ))
    )}
  </span>
);
