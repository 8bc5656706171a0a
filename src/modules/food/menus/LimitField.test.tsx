/*
 * Types into LimitField under a small parent that holds the limit, and checks which text the field
 * keeps.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { expect, it } from 'vitest';
import { LimitField } from './LimitField';
import { portionsOf } from './menuDraft';

it.each([
  ['.5', '4.5'],
  ['5', '45'],
  ['{Backspace}', ''],
])('typing %s behind a published 4 makes %s', async (keys, typed) => {
  const published = { id: '1', name: '红烧肉', limit: 4 };
  // What says as much as is published counts as no change.
  const Menu = () => {
    const [limit, setLimit] = useState<string>();
    // After "4." the portions are still 4, so the parent passes the published dish again. The
    // field must keep the dot itself, or the next 5 would make 45. An emptied field does count as
    // a change and stays empty.
    const isChanged = limit !== undefined && portionsOf({ ...published, limit }) !== 4;
    return <LimitField dish={isChanged ? { ...published, limit } : published} onLimit={setLimit} />;
  };
  render(<Menu />);
  const field = screen.getByRole('textbox') as HTMLInputElement;
  await userEvent.type(field, keys);
  expect(field.value).toBe(typed);
});
