/*
 * Drives the visit form, the visit list and the visit API against the sandbox company, then reads
 * the stored records through `visits(company())` to see what really arrived. The first test
 * creates a visit, the second changes one while its form is open, and the third compares what an
 * employee and an administrator may do with others' records. `press`, `type` and `addPhoto` wait
 * for their element, so the steps need no waiting of their own.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { NavigationService } from '@/navigation/NavigationService';
import { fakeAlbum, sampleCard } from '@/test/album';
import { company, openScreen, signIn } from '@/test/sandbox';
import { object2FormData } from '@/utils/ComUtils';
import { visits } from '../../../../server/sandbox/attendance/customerVisits';
import { CustomerVisitApi } from './api';

const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
/**
 * The pattern is tied to the start of the label only, so a label may go on after the name. The
 * change event sets the whole value at once.
 */
const type = async (name: string, value: string) =>
  fireEvent.change(await screen.findByRole('textbox', { name: new RegExp(`^${name}`) }), { target: { value } });
const addPhoto = async () => {
  await press('添加照片');
  fireEvent.click(await screen.findByText('从相册选择'));
};

it('a visit whose photo is refused keeps everything, and is saved once the photo is gone', async () => {
  // The order counts: the text file must become photo 1, which is deleted below, and the card must
  // be what remains.
  fakeAlbum(new File(['?'], 'notes.txt', { type: 'text/plain' }), sampleCard('business-license'));
  await openScreen('KQCustomerVisitReminder');
  for (const name of ['姓名', '获取方式', '联系方式', '客户特征', '客户需求', '备注']) await type(name, `新${name}`);
  await addPhoto();
  await addPhoto();
  await press('保存拜访');
  await screen.findByText('请选择下次联系时间');
  await press(/^下次/);
  await press('选定');
  await press('保存拜访');
  await screen.findByText(/notes.txt.*无法识别/);
  // Still three: a save whose photo is refused must not leave a record behind.
  expect(visits(company()).all).toHaveLength(3);
  await press('删除照片 1');
  await press('保存拜访');
  await waitFor(() => expect(NavigationService.currentRoute()).not.toBe('KQCustomerVisitReminder'));
  const [added] = visits(company()).all;
  expect(added).toMatchObject({ name: '新姓名', remark: '新备注', writer: company().people[0]!.userGuid });
  expect(added!.imgurls).toEqual([expect.stringContaining('business-license')]);
});

it('a changed visit stands in the list, with the photos that it had and what another phone has changed', async () => {
  const { userGuid } = company().people[0]!;
  // Only the writer may change a visit, as the last test shows, so the record is first given to
  // the person who edits it.
  const { id } = visits(company()).change('1', { writer: userGuid });
  const { imgurls } = visits(company()).get(id);
  await openScreen('KQCustomerVisitorsList');
  await press(/恒越机电/);
  await press('编辑');
  await type('姓名', '顾明明');
  // The form is already open and holds the old remark. Saving must send the new name without
  // putting that old remark back.
  visits(company()).change(id, { remark: '带上报价单' });
  await press('保存拜访');
  await screen.findByRole('button', { name: /^顾?顾明明/ });
  expect(NavigationService.currentRoute()).toBe('KQCustomerVisitorsList');
  expect(visits(company()).get(id)).toMatchObject({ name: '顾明明', remark: '带上报价单', imgurls });
});

it.each([
  ['employee', 0, false],
  ['administrator', 3, true],
] as const)('the %s finds %i visits of others, and changes none', async (who, count, mayRead) => {
  await signIn(who);
  const quiet = { showLoading: false, showError: false };
  expect(await CustomerVisitApi.GetCustomerInfoList({ StartTime: null, EndTime: null }, quiet)).toHaveLength(count);
  // Not awaited here, but the next line attaches its expectation at once, so the employee's
  // rejection is handled.
  const one = CustomerVisitApi.GetCustomerInfo({ guid: '1' }, quiet);
  await (mayRead ? expect(one).resolves.toMatchObject({ createUserName: '陈志远' }) : expect(one).rejects.toThrow());
  // Each field gets a value, so that the refusal comes from the ownership rule and not from an
  // empty field.
  const fields = 'Name AccessWay ContactWay StartTime EndTime CustomerCharacteristics customerDemand Remark';
  const form = object2FormData({ Id: '1', ...Object.fromEntries(fields.split(' ').map((name) => [name, '?'])) });
  await expect(CustomerVisitApi.CreateOrUpdateCustomerInfo(form, quiet)).rejects.toThrow('自己的');
});
