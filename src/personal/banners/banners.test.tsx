/*
 * Tests the banner code from its pure helpers up to the two pages. The first tables check
 * bannerFault and lines without a page, and the next test parses the SVG to see that typed signs
 * survive. The last two tests put banners straight into the sandbox company's store, open a page
 * as administrator and press its buttons.
 */
import { screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { describe, expect, it } from 'vitest';
import { company, openScreen } from '@/test/sandbox';
import { banners } from '../../../server/sandbox/personal';
import { bannerFault } from './EnterpriseAddBannerInfo';
import { bannerPicture, lines, templateTitleArr } from './templates';

/**
 * Spread into the drafts below, where a later key wins: title ' ' replaces this one to show that
 * blanks don't count as a title.
 */
const words = { title: '安全月', content: '' };

describe('banners', () => {
  it.each([
    [{ ...words, tabIndex: 0 }, '请选择模板'],
    [{ ...words, tabIndex: 0, template: '旧模板' }, '请选择模板'],
    [{ ...words, tabIndex: 0, template: '新春', title: ' ' }, '请填写标题'],
    [{ ...words, tabIndex: 0, template: '新春' }, undefined],
    [{ ...words, tabIndex: 1, template: '新春' }, '请先从相册选择图片'],
    [{ title: '', content: '', tabIndex: 1, photo: { url: 'a.jpg' } }, undefined],
  ] as const)('%j lacks %s', (draft, fault) => {
    // A fault is either plain words or an object with a title, so both are brought down to the
    // words before comparing.
    const said = bannerFault(draft);
    expect(typeof said === 'object' ? said.title : said).toBe(fault);
  });

  it.each([
    ['安全月', ['安全月']],
    ['高温天气，注意防暑', ['高温天气', '，注意防', '暑']],
    ['2027 abc', ['2027 ab', 'c']],
    ['一二三四五六七八九十一二三四五', ['一二三四', '五六七八', '九十一…']],
    ['', []],
  ])('breaks %j into lines', (text, broken) => {
    // In '2027 abc' seven narrow letters take 7 × 0.56 = 3.92 of the 4, and the eighth would make
    // 4.48, so "c" moves down.
    expect(lines(text, 4, 3)).toEqual(broken);
  });

  it('show words as they were typed', () => {
    const picture = bannerPicture(templateTitleArr[0]!.data[0]!, 'A&B <i>');
    expect(new DOMParser().parseFromString(picture, 'text/html').querySelector('text')?.textContent).toBe('A&B <i>');
  });

  /** So many banners of the album, after the samples. */
  const addPhotos = (...titles: string[]) => {
    // The added banners share this one stored file.
    const imageUrl = company().putFile('p/fair.jpg', new File(['photo'], 'fair.jpg', { type: 'image/jpeg' }));
    const { all } = banners(company());
    for (const title of titles) all.push({ id: title, title, content: title, tabIndex: 1, imageUrl });
  };

  it('can be five at most', async () => {
    // Three more make the 5/5 expected below, so this test relies on the sandbox starting with two
    // samples.
    addPhotos('一', '二', '三');
    await openScreen('EnterpriseBannerManagement', undefined, 'administrator');
    expect(await screen.findByRole('button', { name: /添加封面（5\/5）/ })).toHaveProperty('disabled', true);
    await userEvent.click(screen.getAllByRole('button', { name: '删除' })[0]!);
    expect(await screen.findByRole('button', { name: /添加封面（4\/5）/ })).toHaveProperty('disabled', false);
  });

  it('keep their photo when only the words change', async () => {
    addPhotos('一');
    // This is the stored object itself, while the page gets a copy, so its title changes by saving
    // and not by typing.
    const item = banners(company()).get('一');
    const before = item.imageUrl;
    await openScreen('EnterpriseAddBannerInfo', { item: { ...item } }, 'administrator');
    await userEvent.type(await screen.findByRole('textbox', { name: '标题' }), '月');
    await userEvent.click(screen.getByRole('button', { name: '保存' }));
    await waitFor(() => expect(item.title).toBe('一月'));
    // A new path with the same content shows that the photo was sent again.
    expect(item.imageUrl).not.toBe(before);
    expect(await company().file(item.imageUrl)?.text()).toBe('photo');
  });
});
