/*
 * Checks that approvers are found in the raw JSON text of changes and matched to known people.
 */
import { expect, it } from 'vitest';
import { thresholdApproverIds } from './loadThresholds';

it('asks for the limits of those whom a change names, however their ids are written', () => {
  const change = (afterJson: string, settingType = 'THRESHOLD') => ({
    id: '1',
    settingType,
    operation: 'CREATE',
    settingId: '1',
    afterJson,
  });
  // The first id is 2^53 + 1, which a JavaScript number would round to ...992, so it is only found
  // if read as text.
  const persons = ['9007199254740993', 'ab-c1', 'left'].map((id) => ({ id, name: id }));
  const changes = [
    change('{"approverId":9007199254740993}'),
    change('{"singleLimit":1,"approverId" : "AB-C1"}'),
    change('{"approverId":null}'),
    change('{"approverId":"gone"}'),
    change('{"approverId":"left"}', 'DELEGATE'),
  ];
  // One's own id leads although no change names it. 'AB-C1' comes back in the spelling of
  // `persons`, null and 'gone' match nobody, and 'left' is known but named only by a DELEGATE
  // change.
  expect(thresholdApproverIds(changes, 'me', persons)).toEqual(['me', '9007199254740993', 'ab-c1']);
});
