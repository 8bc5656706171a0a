import type { OperatorDayConditionConfirm, SymptomOption } from '../api';

type Symptom = SymptomOption['id'];

/** What is entered about the person at the gate. Whoever is healthy has no symptoms. */
export interface Check {
  healthy: boolean;
  /** The ids of the symptoms, in the order of choosing. */
  chosen: Symptom[];
  temperature: string;
  memo: string;
}

export const unchecked: Check = { healthy: true, chosen: [], temperature: '', memo: '' };

/** The symptom that a high temperature chooses by itself. */
export const FEVER = '1';
const FEVER_FROM = 37.3;

export const toggleHealthy = (check: Check): Check => ({
  ...check,
  healthy: !check.healthy,
  chosen: [],
});

export const toggleSymptom = (check: Check, id: Symptom): Check => ({
  ...check,
  healthy: false,
  chosen: check.chosen.includes(id) ? check.chosen.filter((each) => each !== id) : [...check.chosen, id],
});

/**
 * Takes a typed temperature, which says whether the person has a fever and nothing about other symptoms; nothing when it is
 * no number.
 */
export function typeTemperature(check: Check, typed: string, symptoms: readonly SymptomOption[]): Check | undefined {
  const temperature = typed.replace(/[^\d.]/g, '');
  if (Number.isNaN(Number(temperature))) return undefined;
  const isFever = Number(temperature) >= FEVER_FROM;
  const others = check.chosen.filter((id) => id !== FEVER);
  if (!isFever) return { ...check, temperature, healthy: !others.length, chosen: others };
  const isKnown = check.chosen.includes(FEVER) || !symptoms.some(({ id }) => id === FEVER);
  return { ...check, temperature, healthy: false, chosen: isKnown ? check.chosen : [...others, FEVER] };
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
