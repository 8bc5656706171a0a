import { afterEach, expect, it } from 'vitest';
import en from './en';
import featuresEn from './features/en';
import featuresJa from './features/ja';
import featuresZh from './features/zh';
import { currentLocale, dayInWords, featureTexts, translate, updateI18n } from './index';
import ja from './ja';
import zh from './zh';

afterEach(() => updateI18n(['zh-CN']).then(featureTexts));

it('has every text in all three languages, with the same placeholders', () => {
  const shape = (table: Record<string, string>) =>
    Object.entries(table).map(
      ([key, text]) => `${key} ${text.match(/\{\{\w+\}\}/g)?.sort() ?? ''}${text ? '' : 'empty'}`,
    );
  expect(shape(en)).toEqual(shape(zh));
  expect(shape(ja)).toEqual(shape(zh));
  expect(shape(featuresEn)).toEqual(shape(featuresZh));
  expect(shape(featuresJa)).toEqual(shape(featuresZh));
});

it('keeps the texts that no first screen shows out of the first table', () => {
  const isEarly = (key: string) => /^(platform|attendance)\./.test(key);
  expect(Object.keys(zh).filter((key) => !isEarly(key))).toEqual([]);
  expect(Object.keys(featuresZh).filter(isEarly)).toEqual([]);
});

it.each([
  [['zh-Hans-CN', 'en-US'], 'zh-Hans-CN', zh],
  [['zh-CN'], 'zh-CN', zh],
  [['zh-TW'], 'zh-CN', zh],
  [['fr-FR', 'ja-JP'], 'ja', ja],
  [['fr-FR'], 'en', en],
  [[], 'en', en],
])('a phone that prefers %j reads %s', async (preferred, locale, table) => {
  await updateI18n(preferred);
  expect(currentLocale()).toBe(locale);
  expect(translate('platform.loading')).toBe(table['platform.loading']);
});

it.each([
  ['platform.some_new_text', undefined, 'Some_new_text'],
  ['我负责的工单', undefined, '我负责的工单'],
  ['velkor', undefined, 'velkor'],
  ['合同 v1.2.pdf', undefined, '合同 v1.2.pdf'],
  ['', undefined, ''],
  ['food.total_meal_times', { orderCount: 3 }, '已订餐 3 份'],
  ['food.total_of_nothing', { orderCount: 3 }, '[missing "food.total_of_nothing" translation]'],
])('translates %j with %j to %j', (key, options, text) => {
  expect(translate(key, options)).toBe(text);
});

it.each(['zh-CN', 'en', 'ja'])('says a day as the phone itself would, in %s', async (language) => {
  await updateI18n([language]);
  const { format } = new Intl.DateTimeFormat(language, { month: 'long', day: 'numeric', weekday: 'long' });
  for (let day = 1; day <= 365; day++) expect(dayInWords(new Date(2027, 0, day))).toBe(format(new Date(2027, 0, day)));
});
