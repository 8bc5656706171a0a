/*
 * Drives the visitor screens as a user would, against a sandbox company whose records the tests
 * read and change directly. A test usually prepares a record or a spy, opens a screen, presses
 * buttons by their visible names, and then checks the screen, the record or both. `rightBefore`
 * slips a change in ahead of a named request, which stands for a colleague acting in between.
 * Since answers come later, results are awaited with `findBy` or `waitFor` before anything is
 * checked that depends on them.
 */
import { act, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { ApiException } from '@/api/ApiException';
import { ThirdApiService } from '@/api/ThirdApiService';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { NavigationService, push } from '@/navigation/NavigationService';
import { fakeAlbum, sampleCard } from '@/test/album';
import { listenTo } from '@/test/listenTo';
import { company, openScreen, rightBefore } from '@/test/sandbox';
import { attributes, config, interviewees, invitations, visits } from '../../../server/sandbox/visitor/records';
import { FKApiService, type Invitation } from './api';
import { GateApi } from './gate/api';
import { SettingsApi } from './settings/api';

/**
 * Waits until at least one button has the name and takes the first, so lists with the same button
 * on several cards don't fail. Where the card matters, the button is looked up within it.
 */
const press = async (name: string | RegExp) => userEvent.click((await screen.findAllByRole('button', { name }))[0]!);
const open = async (...args: Parameters<typeof openScreen>) => {
  await openScreen(...args);
};
/**
 * What the field holds at this moment; it doesn't wait, so a changing value is read inside
 * `waitFor`.
 */
const value = (label: string) => (screen.getByLabelText(label) as HTMLInputElement).value;

it('a card fills in its own visitor: what could not be read, or is late, stays away', async () => {
  const answered = vi.fn();
  // Will hold the function that answers the delayed reading. The empty one merely gives it a type
  // and a value until then.
  let late = (_: object) => {};
  // Three pictures for three photographs: one that isn't a card, then the same card twice.
  fakeAlbum(new File(['a cat'], 'cat.jpg'), sampleCard('id-card-front'), sampleCard('id-card-front'));
  await open('FKAddInfoVisitor', listenTo('FKAddInfoVisitor', answered));
  const photograph = async () => {
    await press('拍摄身份证人像面');
    await userEvent.click(await screen.findByText('从相册选择'));
  };
  await userEvent.type(await screen.findByLabelText(/^姓名/), '别人');
  await photograph();
  await screen.findByText('识别失败，请再次尝试');
  // The failed reading has emptied the typed name.
  await waitFor(() => expect(value('姓名 *')).toBe(''));
  // `mockReturnValueOnce` holds back one reading, that of the second photograph. The third goes to
  // the real service and overtakes it.
  vi.spyOn(ThirdApiService, 'ocrIdcard').mockReturnValueOnce(new Promise((done) => (late = done)));
  await photograph();
  await photograph();
  await waitFor(() => expect(value('姓名 *')).toBe('林晓梅'));
  screen.getByText('姓名已按身份证改为“林晓梅”，原来填的是“别人”');
  // The overtaken reading answers last and with another name. The visitor checked at the end must
  // still be the one from the newer photo.
  await act(async () => late({ name: '别人', num: '1' }));
  await press('保存');
  // The first save is stopped because the card gives no phone number.
  await screen.findByText('请输入手机');
  await userEvent.type(screen.getByLabelText(/^手机/), '13900000001');
  await press('保存');
  await waitFor(() => expect(answered).toHaveBeenCalledOnce());
  const [visitor] = answered.mock.calls[0]!;
  expect(visitor).toMatchObject({ userName: '林晓梅', idCard: '320505199003090000', sort: 1 });
  // The photo was stored as a file too, and the visitor refers to it.
  expect(company().file(visitor.idCardImg)?.name).toBe('id-card-front.svg');
});

it('where nobody reads cards, what was typed stays beside the photo', async () => {
  fakeAlbum(sampleCard('id-card-front'));
  // Kept from before the stub, so that requests other than the card reading still reach the
  // sandbox.
  const real = fetch;
  const none = { error: { code: 'GATEWAY_REFUSED', message: '贵公司尚未开通这项服务' } };
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) =>
    url.includes('ocr_idcard') ? Response.json(none, { status: 501 }) : real(url, init),
  );
  await open('FKAddInfoVisitor');
  await userEvent.type(await screen.findByLabelText(/^姓名/), '顾明远');
  await press('拍摄身份证人像面');
  await userEvent.click(await screen.findByText('从相册选择'));
  await screen.findByText(/^贵公司没有开通证件识别/);
  expect(value('姓名 *')).toBe('顾明远');
});

it('an invitation that somebody else has decided shows its new state and takes no second verdict', async () => {
  await open('FKWXInvitationRecordDetail', { item: { id: '1' }, isAudit: true }, 'leader');
  // The screen already offers the verdict when the state becomes 3, so the press acts on what is
  // out of date.
  rightBefore('AuditInvitationRecord', () => {
    invitations(company()).get('1').state = 3;
  });
  await press('通过');
  await screen.findByText('这份邀请已拒绝，不能再审批');
  await waitFor(() => expect(screen.queryByRole('button', { name: '通过' })).toBeNull());
  // Still 3: the late approval didn't overwrite the refusal.
  expect(invitations(company()).get('1').state).toBe(3);
});

it('whoever passes an invitation with one press lets in only those who stood there', async () => {
  const invitation = invitations(company()).get('1');
  await open('FKVisitorAuditList', undefined, 'leader');
  await screen.findAllByRole('button', { name: '一键通过' });
  const [visitor] = invitation.members;
  // The list is on the screen by now, so it shows the old members. A new array is assigned, with a
  // copy of the first visitor under another name.
  invitation.members = [...invitation.members, { ...visitor!, userName: '陌生人', sort: 1 }];
  // The visitor's button and the approval button have the same parent, which leads to the right
  // card among several.
  const card = screen.getByRole('button', { name: new RegExp(`^${visitor!.userName}`) }).parentElement!;
  const pass = within(card).getByRole('button', { name: '一键通过' });
  await userEvent.click(pass);
  // The first press changes nothing but the view: the state stays 1 and the card now counts the
  // stranger. The second press, made with the new number in sight, brings the state to 2.
  await screen.findByText('内容刚刚改过，请看过再处理');
  await screen.findByText(`等${invitation.members.length}人`);
  expect(invitation.state).toBe(1);
  await userEvent.click(pass);
  await waitFor(() => expect(invitation.state).toBe(2));
});

it('an invitation can be decided where only the list tells its state', async () => {
  // The real function is kept, because the spy calls it and then takes `auditStatus` out of its
  // answer. The state can then come just from the row that was pressed in the list.
  const answer = FKApiService.GetInvitationRecordInfo;
  vi.spyOn(FKApiService, 'GetInvitationRecordInfo').mockImplementation(async (...asked) => {
    const { invitationRecord, ...rest } = (await answer(...asked))!;
    const { auditStatus: _, ...record } = invitationRecord;
    return { ...rest, invitationRecord: record } as Invitation;
  });
  await open('FKVisitorAuditList', undefined, 'leader');
  await press(/^顾明远/);
  await press('拒绝');
  await waitFor(() => expect(invitations(company()).get('1').state).toBe(3));
});

it('what the server refuses stays in the form, with its words', async () => {
  await open('FKAddInvitationRecordWX', { item: { id: '1' }, type: 1 });
  await screen.findByText('顾明远');
  // The invitation runs out between opening the form and saving it, so the refusal comes from the
  // server.
  rightBefore('EditInvitationRecord', () => {
    invitations(company()).get('1').endTime = '2020-01-01 10:00';
  });
  await press('保存');
  await screen.findByText('邀请已过期，不能再修改');
  // The visitor is still there after the refusal, so nothing has to be typed again.
  expect(screen.getByText('顾明远')).toBeTruthy();
});

it('the same visitors are invited again with one press, as a visit of their own', async () => {
  const [earlier] = invitations(company()).all.filter(({ type }) => type === 1);
  // Gives the earlier visitor an id, so that its absence in the new invitation shows that the copy
  // is a visitor of its own.
  Object.assign(earlier!.members[0]!, { id: 'old' });
  await open('FKAddInvitationRecordWX');
  await press(new RegExp(earlier!.company));
  await screen.findByText(earlier!.members[0]!.userName);
  await press('保存');
  await screen.findByText('新建邀请成功');
  // The new invitation stands first among the records.
  const [again] = invitations(company()).all;
  expect(again).toMatchObject({ company: earlier!.company, intervieweeId: earlier!.intervieweeId, state: 1 });
  expect(again!.members).toHaveLength(earlier!.members.length);
  expect(again!.members[0]).not.toHaveProperty('id');
});

it('a new invitation proposes only what the company still offers', async () => {
  const [earlier] = invitations(company()).all.filter(({ type }) => type === 1);
  // The category that the earlier invitation uses is removed, so its code points to nothing that
  // can still be chosen.
  const gone = attributes(company()).all.find(({ code }) => code === earlier!.visitorsTypeCode)!;
  attributes(company()).remove(gone.id);
  await open('FKAddInvitationRecordWX');
  await press(new RegExp(earlier!.company));
  await screen.findByText(earlier!.members[0]!.userName);
  await press('保存');
  // The old category wasn't taken over, so the form asks for one, and its bare code isn't shown
  // either.
  await screen.findAllByText('请选择访客类别');
  expect(screen.queryByText(gone.code)).toBeNull();
});

it('nobody fills in an invitation that would be refused', async () => {
  // Switched off before the screen opens, which then shows the reason and no save button.
  config(company()).isWeiXinInvitation = false;
  await open('FKAddInvitationRecordWX');
  await screen.findByText('微信邀请已停用');
  expect(screen.queryByRole('button', { name: '保存' })).toBeNull();
});

it('the switches show what the server has taken', async () => {
  await open('FKVisitorSetting', undefined, 'administrator');
  const poster = await screen.findByRole('switch', { name: '启用邀请海报' });
  // Another administrator has turned another one meanwhile.
  config(company()).isOnSiteRegistration = false;
  await userEvent.click(poster);
  await waitFor(() => expect(config(company()).isPosterInvitation).toBe(false));
  // The poster switch is off, the colleague's change has survived, and the end of the hours, which
  // wasn't sent, is as it was.
  expect(config(company())).toMatchObject({ isWeiXinInvitation: true, isOnSiteRegistration: false, endTime: '23:59' });
});

it('reception hours last', async () => {
  // Equal times would make a span of no length; the form refuses them on saving, although the user
  // has changed nothing.
  Object.assign(config(company()), { startTime: '08:00', endTime: '08:00' });
  await open('FKReceptionTimeInfo', undefined, 'administrator');
  await press('保存');
  await screen.findByText('结束时间不能与开始时间相同');
});

it('the gate is asked about a code again when it was not reached; a refused one opens no verdict', async () => {
  await open('FKSecurityGuardValidationScan', undefined, 'administrator');
  // Enters the same code each time, so that the three readings differ just in what is already
  // known about it.
  const read = async () => {
    await press('手动输入');
    await userEvent.type(await screen.findByRole('textbox'), 'ABCDEFGHJK');
    await press('查找');
  };
  const asked = vi.spyOn(GateApi, 'CheckVisitorRecordDoorer');
  // The first question fails on the network. The second reaches the sandbox, which doesn't know
  // the code. The third reading asks nothing, hence two calls for three readings.
  asked.mockRejectedValueOnce(new ApiException(ApiException.ERROR_NETWORK, '没有网络'));
  await read();
  await screen.findByText('没有网络');
  await read();
  await screen.findByText(/^没有找到这个访客码/);
  await read();
  expect(asked).toHaveBeenCalledTimes(2);
  expect(screen.queryByText('接待等级')).toBeNull();
});

/** A photo of the sample card, for the visitor whose form is open. */
async function photographCard() {
  fakeAlbum(sampleCard('id-card-front'));
  await press('拍摄身份证人像面');
  await userEvent.click(await screen.findByText('从相册选择'));
  await waitFor(() => expect(value('姓名 *')).toBe('林晓梅'));
}

it('the last identity card that was missing lets the visitors in, and puts nothing else back', async () => {
  // The record gets a copy of `item`, so the later change to its phone number doesn't reach the
  // form that was opened with `item`.
  const visit = visits(company()).get('1');
  const item = { ...visit.members[0]!, idCardImg: '' };
  Object.assign(visit, { passed: false, members: [{ ...item }] });
  await open('FKSupplementInfoVisitor', { item }, 'administrator');
  await photographCard();
  // Another guard corrects the number meanwhile.
  visit.members[0]!.phoneNumber = '13900000009';
  await press('保存');
  await waitFor(() => expect(visit.passed).toBe(true));
  // The name comes from the card and the number from the other guard: the form didn't send its old
  // number back over the new one.
  expect(visit.members[0]).toMatchObject({ userName: '林晓梅', phoneNumber: '13900000009' });
});

it('the verdict lists whose card is missing, wherever one was added, and after the last one the guard scans again', async () => {
  const visit = visits(company()).get('1');
  visit.members = visit.members.slice(0, 2).map((member) => ({ ...member, idCardImg: '' }));
  // These are the record's own members, while the screen gets copies below. A change to `second`
  // is thus unknown to the screen until it reads again.
  const [first, second] = visit.members;
  await open('FKSecurityGuardValidationScan', undefined, 'administrator');
  const item = { visitorRecordMembers: visit.members.map((member) => ({ ...member })), isPass: false };
  // Navigating from outside a user event changes React state, so it is wrapped in `act`.
  act(() => void push('FKSecurityGuardValidationResult', { item }));
  await press(new RegExp(`^${first!.userName}`));
  await photographCard();
  await press('保存');
  await screen.findByText('林晓梅的信息已保存');
  // The first visitor has a card now and leaves the list; the second is still missing one and
  // stays.
  await waitFor(() => expect(screen.queryByRole('button', { name: /^林晓梅/ })).toBeNull());
  expect(screen.getByRole('button', { name: new RegExp(`^${second!.userName}`) })).toBeTruthy();
  // Another guard takes the other one's.
  second!.idCardImg = 'photo';
  // This event makes the open screen catch up. With no card missing any more, it gives way to the
  // scanner.
  act(() => emit(AppEventNames.CATCH_UP));
  await waitFor(() => expect(NavigationService.currentRoute()).toBe('FKSecurityGuardValidationScan'));
});

it('a new interviewee comes from the departments', async () => {
  await open('FKIntervieweeSetting', undefined, 'administrator');
  const before = interviewees(company()).all.length;
  await press('添加新的被访人');
  await userEvent.click(await screen.findByRole('radio', { name: /质量部/ }));
  await userEvent.click(await screen.findByRole('checkbox', { name: /何俊/ }));
  await press(/^选定/);
  // He was one already: the company keeps him once.
  await screen.findByText('被访人员');
  // The number is the same as before, although the choice was sent and the list came back.
  expect(interviewees(company()).all).toHaveLength(before);
});

it('a reception that has begun on another phone offers no second beginning', async () => {
  const visit = visits(company()).get('1');
  // Makes the visit one that hasn't begun, so the list offers to begin it. The other phone then
  // begins it just ahead of this one's request.
  visit.begun = undefined;
  await open('FKVisitorReceptionRoom', undefined, 'administrator');
  await userEvent.click(await screen.findByRole('tab', { name: /^部门接待/ }));
  rightBefore('BeginReceive', () => {
    visit.begun = visit.createTime;
  });
  await press('开始接待');
  await screen.findByText('接待已经开始了');
  await waitFor(() => expect(screen.queryByRole('button', { name: '开始接待' })).toBeNull());
});

it('another reception level isn’t lost without a word', async () => {
  const { id: visitorRecordGuid, receptionId: id } = visits(company()).get('1');
  await open('FKVisitorReceptionDetail', { item: { id, visitorRecordGuid } }, 'administrator');
  await press(/^接待等级/);
  // An unchecked radio is a level other than the present one, so choosing it leaves a change to
  // lose.
  const [other] = await screen.findAllByRole('radio', { checked: false });
  // Turns off user-event's check of the `pointer-events` style for this click.
  await userEvent.click(other!, { pointerEventsCheck: 0 });
  // Both ways out ask first: finishing is called off to go on editing, and going back leaves the
  // screen once the change is given up.
  await press('完成接待');
  await press('继续编辑');
  await press('返回');
  await press('放弃内容');
  await waitFor(() => expect(NavigationService.currentRoute()).not.toBe('FKVisitorReceptionDetail'));
});

it('a reception ends with its receipt, on the list', async () => {
  await open('FKVisitorReceptionRoom', undefined, 'administrator');
  await userEvent.click(await screen.findByRole('tab', { name: /^部门接待/ }));
  await press(/^顾明远/);
  await press('完成接待');
  // The first attempt has no text and is refused; the second, with the receipt filled in, goes
  // through.
  await press('提交');
  await screen.findByText('请填写接待回执');
  await userEvent.type(screen.getByRole('textbox'), '参观了二厂');
  await press('提交');
  await waitFor(() => expect(visits(company()).get('1').receipt?.context).toBe('参观了二厂'));
  await waitFor(() => expect(screen.queryByText('接待中')).toBeNull());
  expect(screen.getByRole('tab', { name: /^部门接待/ })).toBeTruthy();
});

it('whoever turns a switch and leaves before the others are known has turned none', async () => {
  // Without a replacement the spy just records calls, so a save would still happen and be noticed.
  const saved = vi.spyOn(SettingsApi, 'EditSysConfig');
  await open('FKVisitorSetting', undefined, 'administrator');
  const key = await screen.findByRole('switch', { name: '启用邀请海报' });
  // Leaves the screen after the switch is pressed but before the configuration is read again,
  // which is when the values of the other switches aren't known yet.
  rightBefore('GetSysConfig', () => act(async () => NavigationService.goBack()));
  await userEvent.click(key);
  await screen.findByText('刚才的操作还没有提交');
  expect(saved).not.toHaveBeenCalled();
});
