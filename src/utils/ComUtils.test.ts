import { expect, it } from 'vitest';
import { compareVersion, FormatFileSize, flatObject, object2FormData, passwordFault } from './ComUtils';

it.each([
  ['2.0', '2.0', 0],
  ['1.9', '1.10', -1],
  ['1.0.0', '1', 0],
  ['1.0.1', '1', 1],
  ['1.2', '1.2.0.1', -1],
  ['1.2.x', '1.2.3', -1],
])('version %s beside %s: %i', (a, b, result) => {
  expect(compareVersion(a, b)).toBe(result);
});

const file = new File(['x'], 'x.png');
it.each([
  [{ days: [1, 2] }, { 'days[]': 2 }],
  [
    { goodFriends: [{ OperatorId: 'a', Name: 'A' }] },
    { 'goodFriends[0][OperatorId]': 'a', 'goodFriends[0][Name]': 'A' },
  ],
  [{ leader: { id: '1', team: { id: '2' } } }, { 'leader[id]': '1', 'leader[team][id]': '2' }],
  [{ startTime: new Date(2027, 2, 5, 9, 7, 3) }, { startTime: '2027-03-05 09:07:03' }],
  [{ files: [file] }, { 'files[0]': file }],
  [{ none: [], nothing: {} }, {}],
])('%o reaches the server as the fields %o', (record, fields) => {
  expect(Object.fromEntries(flatObject(record).map(({ key, value }) => [key, value]))).toEqual(fields);
});

it('sends null as an empty text, and nothing for what is absent', () => {
  expect([...object2FormData({ a: null, b: undefined, c: 0, d: false })]).toEqual([
    ['a', ''],
    ['c', '0'],
    ['d', 'false'],
  ]);
});

it.each([
  ['ABCDEFG1!', '密码必须包含小写字母'],
  ['abcdefgh', '密码必须包含大写字母'],
  ['Abcdefgh!', '密码必须包含数字'],
  ['Abcdefg1', '密码必须包含特殊字符'],
  ['Abcdef_1', '密码必须包含特殊字符'],
  ['Abcde1!', '密码长度必须大于等于 8 位'],
  ['Abcdef1 ', undefined],
  ['Abcdef1\\', undefined],
])('the password %j lacks: %s', (password, fault) => {
  expect(passwordFault(password)).toBe(fault);
});

it.each([
  [999, '999 B'],
  [1000, '1.0 KB'],
  [999_999, '1000.0 KB'],
  [2_500_000, '2.5 MB'],
])('%i bytes read as %s', (size, text) => {
  expect(FormatFileSize(size)).toBe(text);
});
