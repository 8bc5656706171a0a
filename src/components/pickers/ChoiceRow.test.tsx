/*
 * Renders an unchecked row of three kinds and looks for its hidden mark, which must be there
 * unless the row is disabled.
 */
import { render } from '@testing-library/react';
import { expect, it } from 'vitest';
import { ChoiceRow } from './ChoiceRow';

it.each([
  ['one of several', {}, true],
  ['several', { many: true }, true],
  ['one that can’t be chosen', { disabled: true }, false],
])('an empty mark says that a row can be chosen: %s', (_, kind, marked) => {
  const { container } = render(
    <ChoiceRow {...kind} checked={false} onPress={() => {}}>
      公司用车
    </ChoiceRow>,
  );
  expect(!!container.querySelector('[aria-hidden]')).toBe(marked);
});
