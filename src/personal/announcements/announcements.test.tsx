/*
 * Works the list and the form as a person would and then checks the screen or the sandbox's own
 * records. Each test opens a screen in a given role. Results are waited for, since loading, saving
 * and deleting finish after the press.
 */
import { screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { describe, expect, it } from 'vitest';
import { company, openScreen } from '@/test/sandbox';
import { announcements } from '../../../server/sandbox/personal';

/**
 * Takes the last match, because each managed row has a delete button of the same name. The
 * deletion test counts on this: the announcement it names must be in the last row.
 */
const press = async (name: string) => userEvent.click((await screen.findAllByRole('button', { name })).at(-1)!);
const write = async (label: string, text: string) =>
  userEvent.type(await screen.findByRole('textbox', { name: label }), text);

describe('announcements', () => {
  it.each([
    ['somebody with the right, coming from a home', 'administrator', true, true],
    ['the same, coming from the personal centre', 'administrator', undefined, false],
    ['somebody without the right', 'employee', true, false],
  ] as const)('can be published by %s: %s', async (_, who, isShowPublishBtn, may) => {
    await openScreen('AnnouncementList', { isShowPublishBtn }, who);
    // Waits for a row first; before the list has come, a missing button would prove nothing.
    await screen.findByText('国庆放假安排');
    expect(!!screen.queryByRole('button', { name: '发布公告' })).toBe(may);
  });

  it('need a title, and then stand in the list for everybody', async () => {
    await openScreen('SendAnnouncement', undefined, 'administrator');
    await write('正文', '18:00 后请关闭电脑。');
    await write('标题', '  ');
    await press('发布');
    await screen.findByText('请填写公告标题');
    await write('标题', '停电检修');
    await press('发布');
    // The check trims but the form sends what was typed, so the two spaces entered earlier stay in
    // front of the title. The untouched switch gives sortNo 1.
    await waitFor(() => expect(announcements(company()).all[0]).toMatchObject({ title: '  停电检修', sortNo: 1 }));
  });

  it('keep what a change leaves alone', async () => {
    const [item] = announcements(company()).all;
    await openScreen('SendAnnouncement', { item }, 'administrator');
    // This announcement starts out pinned, so the press takes the pin off and the save should
    // carry sortNo 1.
    await userEvent.click(await screen.findByRole('switch'));
    // A colleague has corrected it meanwhile.
    item!.title = '国庆放假八天';
    await press('发布');
    // The form was filled before the colleague's correction, yet the corrected title must survive:
    // only the touched switch may change the record.
    await waitFor(() => expect(announcements(company()).get('1')).toMatchObject({ title: '国庆放假八天', sortNo: 1 }));
  });

  it('are gone for good only after a question', async () => {
    await openScreen('AnnouncementList', { isShowPublishBtn: true }, 'administrator');
    await screen.findByText('年度体检开始预约');
    await press('删除');
    await press('先不删除');
    // Looks in the records and not on the screen, to show that the no sent no deletion.
    expect(announcements(company()).find('4')).toBeTruthy();
    await press('删除');
    await press('删除公告');
    await waitFor(() => expect(screen.queryByText('年度体检开始预约')).toBeNull());
  });
});
