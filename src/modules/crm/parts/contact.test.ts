/*
 * Checks that a known contact's emptied position is sent as null, in its code and its name alike.
 */
import { expect, it } from 'vitest';
import { contactBody } from './contact';

it('empties the position of a contact that is known, too', () => {
  const emptied = null as unknown as undefined;
  expect(contactBody({ contactId: 'p1', contactName: '顾明远', position: emptied })).toMatchObject({
    positionDictCode: null,
    positionDictName: null,
  });
});
