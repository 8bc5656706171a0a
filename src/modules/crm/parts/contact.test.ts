import { expect, it } from 'vitest';
import { contactBody, phonesIn } from './contact';

it.each([
  ['13862145501 / 0512-66201188', ['13862145501', '0512-66201188']],
  ['138 1290 6007、(0512) 6620 1188', ['138 1290 6007', '(0512) 6620 1188']],
  ['13862145501 0512-66201188', ['13862145501', '0512-66201188']],
  ['+86 138 1290 6007', ['+86 138 1290 6007']],
  ['手机13862145501（周二）', ['13862145501']],
  ['0512-66201188转8016', ['0512-66201188转8016']],
  ['0086 138 1290 6007', ['0086 138 1290 6007']],
  ['138.1290.6007', ['138.1290.6007']],
  ['１３８１２９０６００７', ['13812906007']],
  ['内线 8016', ['8016']],
  [13812906007, ['13812906007']],
  ['无', []],
])('finds the numbers in "%s"', (text, numbers) => expect(phonesIn(text)).toEqual(numbers));

it('empties the position of a contact that is known, too', () => {
  const emptied = null as unknown as undefined;
  expect(contactBody({ contactId: 'p1', contactName: '顾明远', position: emptied })).toMatchObject({
    positionDictCode: null,
    positionDictName: null,
  });
});
