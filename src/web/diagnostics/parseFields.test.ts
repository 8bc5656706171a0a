/*
 * Checks the splitting of a sentence into fields, whatever their order.
 */
import { expect, it } from 'vitest';
import { parseFields } from './parseFields';

// In "内容：主题演讲" the keyword "主题" ends the content, which is left empty and dropped.
it.each([
  ['标题：周会，内容：讨论进度', { title: '周会', content: '讨论进度' }],
  ['内容：讨论进度，标题：周会', { title: '周会', content: '讨论进度' }],
  ['说明一下，备注：带电脑', { remark: '带电脑' }],
  ['内容：主题演讲', { title: '演讲' }],
  ['标题 。、 内容，', {}],
  ['明天开会', {}],
])('%s', (text, fields) => {
  expect(parseFields(text)).toEqual(fields);
});
