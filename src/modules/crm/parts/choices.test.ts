import { expect, it } from 'vitest';
import type { Field } from '@/components/form/fields';
import { type Chosen, chosenField, departments } from './choices';

it('a chosen field keeps its name, so that a misspelt one is refused by the types', () => {
  const fields: Field<{ department?: Chosen }>[] = [
    chosenField('department', departments),
    // @ts-expect-error the record has no such field
    chosenField('departmnet', departments),
  ];
  expect(fields.map(({ label }) => label)).toEqual(['部门', '部门']);
});
