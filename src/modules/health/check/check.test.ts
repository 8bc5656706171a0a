/*
 * Plays the rules of ./check from a table. Each row lists steps that enter applies to unchecked
 * one after another, followed by the symptoms and temperature to be sent and, where saving must be
 * held back, the key of the text that says why.
 */
import { expect, it } from 'vitest';
import { asSent, type Check, missingIn, toggleHealthy, toggleSymptom, typeTemperature, unchecked } from './check';

const symptoms = [
  { id: '1', value: '发热' },
  { id: '2', value: '咳嗽' },
  { id: '3', value: '乏力' },
];

/** Numbers tick a symptom, "ok" presses the healthy mark, and texts are typed key by key. */
const enter = (...steps: (number | string)[]) =>
  steps.reduce<Check>((check, step) => {
    if (step === 'ok') return toggleHealthy(check);
    if (typeof step === 'number') return toggleSymptom(check, String(step));
    // A refused keystroke keeps the Check before it, as the form does: for "36.5.1" both "36.5."
    // and "36.5.1" are no numbers, so 36.5 remains.
    return [...step].reduce((now, _, place) => typeTemperature(now, step.slice(0, place + 1), symptoms) ?? now, check);
  }, unchecked);

it.each<[steps: (number | string)[], sent: string | null, temperature: string | null, missing?: string]>([
  [[], null, null],
  [['37.3'], '1', '37.3'],
  [['37.29'], null, '37.29'],
  [[2, '38.2'], '2,1', '38.2'],
  [[2, '36.5'], '2', '36.5'],
  [[2, 1, '36.5'], '2', '36.5'],
  [[2, '36.5', '38'], '2,1', '38'],
  [[2, 'ok', '38'], '1', '38'],
  [['36.5.1'], null, '36.5'],
  [['38', 'ok'], null, '38'],
  [[3, 1, '39'], '3,1', '39'],
  [[3], '3', null, 'health.input_temperature_placehodler'],
  [[3, 3], null, null, 'health.select_health_status'],
  [['ok'], null, null, 'health.select_health_status'],
])('%j', (steps, symptom, temperature, missing) => {
  const check = enter(...steps);
  expect(missingIn(check)).toBe(missing);
  // isSymptom is true for the healthy: no symptom is sent and nothing is missing.
  expect(asSent(check)).toEqual({ symptom, temperature, memo: null, isSymptom: !symptom && !missing });
});
