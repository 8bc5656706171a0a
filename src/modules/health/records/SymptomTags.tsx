import { Status } from '@/components/Status';
import { translate } from '@/translations';
import type { ConfirmConditionRecord } from '../api';
import { FEVER } from '../check/check';

export const isWell = ({ symptom }: ConfirmConditionRecord) => symptom == null;

/** What a check found: one mark for each symptom, the fever in red, or the one that says healthy. */
export const SymptomTags = (record: ConfirmConditionRecord) => (
  <span className="flex flex-wrap gap-1.5">
    {isWell(record) ? (
      <Status tone="done">{translate('health.body_health')}</Status>
    ) : (
      record.symptomList?.map(({ id, value }) => (
        <Status key={id} tone={id === FEVER ? 'refused' : 'waiting'}>
          {value}
        </Status>
      ))
    )}
  </span>
);
