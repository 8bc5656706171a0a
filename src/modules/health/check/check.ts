import type { OperatorDayConditionConfirm, SymptomOption } from '../api';

type Symptom = SymptomOption['id'];

/** What is entered about the person at the gate. Whoever is healthy has no symptoms. */
export interface Check {
  healthy: boolean;
  /** The ids of the symptoms, in the order of choosing. */
  chosen: Symptom[];
  /** The symptoms that a normal temperature has cleared. A fever brings them back: "38" begins with a 3. */
  cleared: Symptom[];
  temperature: string;
  memo: string;
}

export const unchecked: Check = { healthy: true, chosen: [], cleared: [], temperature: '', memo: '' };

/** The symptom that a high temperature chooses by itself. */
export const FEVER = '1';
const FEVER_FROM = 37.3;

export const toggleHealthy = (check: Check): Check => ({
  ...check,
  healthy: !check.healthy,
  chosen: [],
  cleared: [],
});

export const toggleSymptom = (check: Check, id: Symptom): Check => ({
  ...check,
  healthy: false,
  chosen: check.chosen.includes(id) ? check.chosen.filter((each) => each !== id) : [...check.chosen, id],
  cleared: [],
});

/** Takes a typed temperature, and what it says of the person; nothing when it is no number. */
export function typeTemperature(check: Check, typed: string, symptoms: readonly SymptomOption[]): Check | undefined {
  const temperature = typed.replace(/[^\d.]/g, '');
  if (Number.isNaN(Number(temperature))) return undefined;
  const { chosen, cleared } = check;
  if (Number(temperature) < FEVER_FROM)
    return { ...check, temperature, healthy: true, chosen: [], cleared: chosen.length ? chosen : cleared };
  const known = chosen.length ? chosen : cleared;
  const fever = symptoms.some(({ id }) => id === FEVER) && !known.includes(FEVER) ? [FEVER] : [];
  return { ...check, temperature, healthy: false, chosen: [...known, ...fever], cleared: [] };
}

/** What is missing before it can be saved, as the key of a text. */
export function missingIn({ healthy, chosen, temperature }: Check): string | undefined {
  if (healthy) return undefined;
  if (!chosen.length) return 'health.select_health_status';
  return temperature ? undefined : 'health.input_temperature_placehodler';
}

export const asSent = ({ healthy, chosen, temperature, memo }: Check) =>
  ({
    memo: memo || null,
    temperature: temperature || null,
    symptom: chosen.join(',') || null,
    isSymptom: healthy,
  }) satisfies Partial<OperatorDayConditionConfirm>;
